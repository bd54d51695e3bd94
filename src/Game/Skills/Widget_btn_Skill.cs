using Nightward.Engine;

namespace Nightward.Game;

/// A skill of the tree.
public sealed partial class Widget_btn_Skill : Component
{
    public enum TYPE { Lock, None, Select, Power }

    public Skill_Manager.SKILL SkillType;
    public int SkillType_Int;

    public void Init() { }
}
