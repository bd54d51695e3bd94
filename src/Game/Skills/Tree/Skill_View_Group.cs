using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A group of the skill tree: the skills of one gun, or those that belong to none. Its number stands after the @ of its name.</summary>
public sealed class Skill_View_Group : Component
{
    public Label? Label_Title;

    [NotAuthored] public readonly List<Widget_btn_Skill> SkillBtn_List = [];

    public int Number => Info.GetSceneObjectNametoNum(Object.Name);
    public string Title => Label_Title ? Label_Title.Text : "";

    /// <summary>Of all its skills, with what the worn items add.</summary>
    public int TotalLv => SkillBtn_List.Sum(button => button.Level);

    /// <summary>Finds the buttons that stand right below it.</summary>
    public void Read()
    {
        SkillBtn_List.Clear();
        for (int i = 0; i < Object.ChildCount; i++)
        {
            if (Object.Child(i).Get<Widget_btn_Skill>() is not { } button) continue;
            button.GroupNum = Number;
            button.Init();
            SkillBtn_List.Add(button);
        }
    }
}
