using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// A skill of the tree, with its level and the lines to the skills that it opens.
public sealed partial class Widget_btn_Skill : Component
{
    public enum TYPE { Lock, None, Select, Power }

    const float FullLevel = 10, SelectedSize = 1.1f, HalfBox = 31;

    static readonly Color white = new(0.85f, 0.9f, 1), gray = new(0.25f, 0.29f, 0.4f), rare = new(1, 0.45f, 0.75f), shut = new(1, 1, 1, 0.35f),
        openBox = new(0.56f, 0.63f, 0.8f), shutBox = new(0.24f, 0.27f, 0.39f);

    public Skill_Manager.SKILL SkillType;
    /// One of the skills that every gun has for itself.
    public bool SkillNum_AddGroupNum;
    /// The skills that open when this one has a level.
    public Widget_btn_Skill[] sc_Widget_btn_Skill_Target = [];
    /// One line for each of them.
    public Sprite[] sc_LineRenderer = [];
    public SceneObject go_MeshUi_Select = null!, go_Alarm = null!;
    public Sprite img_Icon = null!, img_UpStateAmount = null!;
    public Label Label_Lv = null!;

    [NotAuthored] public int SkillType_Int, GroupNum;
    [NotAuthored] public TYPE Type = TYPE.None;
    [NotAuthored] public Delegate_void_SetObj<Widget_btn_Skill>? Event_Select;

    bool Learnt => Skill_Manager.GetSkill_Lv(SkillType_Int) > 0;

    public void Init() => SkillType_Int = (int)SkillType + (SkillNum_AddGroupNum ? GroupNum : 0);

    public override void Shown()
    {
        if (Skill_Manager.GetSkill_MeshUi(SkillType, GroupNum) is { } picture) img_Icon.Image = picture.Get<Sprite>()!.Image;
        if (!Skill_Manager.Instance.Skill_StarType_Nor[SkillType_Int]) img_UpStateAmount.Tint = rare;
        ui_LvText_Update();
        ui_LevelState_Update();
        DrawLines();
    }

    public int GetSkillType() => SkillType_Int;
    public TYPE GetState() => Type;

    public void SetSelectEvent(Delegate_void_SetObj<Widget_btn_Skill> _event) => Event_Select = _event;

    public void btn_SelectSkill() => Event_Select?.Invoke(this);

    public void ui_LvText_Update()
    {
        int level = Skill_Manager.GetTotalLv(SkillType_Int);
        Label_Lv.Object.On = level > 0;
        Label_Lv.Text = Num.Text(level);
    }

    public void ui_LevelState_Update() => img_UpStateAmount.Fill = Math.Clamp(Skill_Manager.GetSkill_Lv(SkillType_Int) / FullLevel, 0, 1);

    /// A skill with a level hands its state on to those that hang under it.
    public void SetState(TYPE type)
    {
        bool first = Skill_Manager.GetFirseOpen(SkillType);
        Type = first ? TYPE.None : type;
        if (first) ShowOpen(true);
        bool learnt = Learnt;
        foreach (var target in sc_Widget_btn_Skill_Target)
        {
            if (learnt) target.Type = Type;
            target.ShowOpen(learnt);
        }
    }

    /// The lines are bright when they lead on.
    public void ColorWhite(bool state)
    {
        var color = state && Learnt ? white : gray;
        foreach (var line in sc_LineRenderer) line.Tint = color;
    }

    public void SizeUp(bool state)
    {
        Object.LocalScale = state ? new(SelectedSize, SelectedSize, 1) : Vector3.One;
        go_MeshUi_Select.On = state;
    }

    void ShowOpen(bool open)
    {
        Get<Button>()!.Tint = open ? openBox : shutBox;
        img_Icon.Tint = open ? Color.White : shut;
    }

    /// From the edge of this box to that of the other.
    void DrawLines()
    {
        for (int i = 0; i < sc_LineRenderer.Length; i++)
        {
            var line = sc_LineRenderer[i];
            line.Object.On = i < sc_Widget_btn_Skill_Target.Length;
            if (!line.Object.On) continue;
            Vector3 way = Object.ToLocal(sc_Widget_btn_Skill_Target[i].Object.Position);
            float edge = HalfBox / MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y));
            line.Object.LocalPosition = way / 2;
            line.Object.LocalRotation = Turn.Degrees(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
            line.Width = way.Length() * (1 - 2 * edge);
        }
    }
}
