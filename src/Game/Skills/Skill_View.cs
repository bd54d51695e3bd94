using Nightward.Engine;

namespace Nightward.Game;

/// The window with the skill tree.
public sealed partial class Skill_View : Component
{
    /// The buttons of the tree, group by group.
    public List<Widget_btn_Skill> sc_Widget_btn_Skill_List = [];

    public void ui_Skill_Bouns_Update() { }
    public void tuto_SkillBag() { }
    public bool Get_Alarm_SkillView() => false;
}
