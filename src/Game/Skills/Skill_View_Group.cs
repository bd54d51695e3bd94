using Nightward.Engine;

namespace Nightward.Game;

/// A group of the skill tree: the skills of one gun, or those that belong to none. Its number stands after the @ of its name.
public sealed class Skill_View_Group : Component
{
    [NotAuthored] public readonly List<Widget_btn_Skill> SkillBtn_List = [];

    /// Finds the buttons that stand right below it.
    public void Read()
    {
        SkillBtn_List.Clear();
        int number = Info.GetSceneObjectNametoNum(Object.Name);
        for (int i = 0; i < Object.ChildCount; i++)
        {
            if (Object.Child(i).Get<Widget_btn_Skill>() is not { } button) continue;
            button.GroupNum = number;
            button.Init();
            SkillBtn_List.Add(button);
        }
    }
}
