using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A skill of the tree, with its level and the lines to the skills that it opens.</summary>
public sealed class Widget_btn_Skill : Component
{
    public enum TYPE { Lock, None, Select, Power }

    const float FullLevel = 10, SelectedSize = 1.1f, LearnedTrack = 0.6f, Track = 0.22f;

    /// <summary>Of a shut skill's picture: all of them are alike, and can be read.</summary>
    static readonly Color shut = new(0.66f, 0.62f, 0.8f);
    static readonly Color rare = new(0.8f, 0.42f, 1);

    public Skill_Manager.SKILL SkillType;
    /// <summary>One of the skills that every gun has for itself.</summary>
    public bool SkillNum_AddGroupNum;
    /// <summary>The skills that open when this one has a level.</summary>
    public Widget_btn_Skill[] sc_Widget_btn_Skill_Target = [];
    /// <summary>One line for each of them.</summary>
    public Sprite[] sc_LineRenderer = [];
    /// <summary>How far behind its middle a line ends; below 0 it ends before.</summary>
    public float CircleSize = 1;
    /// <summary>Larger where a branch begins.</summary>
    public float Size = 1;
    public SceneObject go_MeshUi_Select = null!, go_GroupCircle = null!, go_PowerUp = null!, go_Next = null!, go_Alarm = null!, go_Lv = null!, go_Learned = null!;
    /// <summary>Open and locked.</summary>
    public SceneObject[] go_MeshUi_Bg = null!;
    public Sprite img_Icon = null!, img_Track = null!, img_UpStateAmount = null!;
    public Label Label_Lv = null!;

    Color own = Color.White;

    [NotAuthored] public int SkillType_Int, GroupNum;
    [NotAuthored] public TYPE Type = TYPE.None;
    [NotAuthored] public Delegate_void_SetObj<Widget_btn_Skill>? Event_Select, Event_Reach;

    public int Bought => SkillType_Int < 0 ? 0 : Skill_Manager.GetSkill_Lv(SkillType_Int);
    /// <summary>With what the worn items add.</summary>
    public int Level => SkillType_Int < 0 ? 0 : Skill_Manager.GetTotalLv(SkillType_Int);
    public bool IsOpen => GetState() != TYPE.Lock;

    public void Init() => SkillType_Int = (int)SkillType + (SkillNum_AddGroupNum ? GroupNum : 0);

    public override void Created() => Object.LocalScale = new(Size);

    public override void Shown()
    {
        if (Skill_Manager.GetSkill_MeshUi(SkillType, GroupNum) is { } picture) (img_Icon.Image, own) = (picture.Get<Sprite>()!.Image, picture.Get<Sprite>()!.Tint);
        if (SkillType_Int >= 0 && !Skill_Manager.Instance.Skill_StarType_Nor[SkillType_Int])
            (img_UpStateAmount.Tint, img_Track.Tint) = (rare, rare.WithAlpha(img_Track.Alpha));
        Dress();
        run_DrawLine();
    }

    [Agreed] public int GetSkillType() => SkillType_Int;
    public TYPE GetState() => Type;

    public void SetSelectEvent(Delegate_void_SetObj<Widget_btn_Skill> _event) => Event_Select = _event;

    public void btn_SelectSkill() => Event_Select?.Invoke(this);

    public void btn_ReachSkill() => Event_Reach?.Invoke(this);

    public void ui_LvText_Update()
    {
        go_Lv.On = Level > 0;
        Label_Lv.Text = Level > 0 ? Num.Text(Level) : "";
    }

    public void ui_LevelState_Update() => img_UpStateAmount.Fill = Math.Clamp(Bought / FullLevel, 0, 1);

    /// <summary>A skill with a level hands its state on to those that hang under it.</summary>
    public void SetState(TYPE type)
    {
        Take(type);
        if (Bought <= 0) return;
        foreach (var target in sc_Widget_btn_Skill_Target) target.Take(Type);
    }

    void Take(TYPE type)
    {
        Type = Skill_Manager.GetFirseOpen(SkillType) ? TYPE.None : type;
        Info.SceneObjectArray_Active(IsOpen ? 0 : 1, go_MeshUi_Bg);
        img_Track.Object.On = IsOpen;
        Dress();
    }

    /// <summary>What he has learned shines.</summary>
    void Dress()
    {
        go_Learned.On = Bought > 0;
        img_Track.Alpha = Bought > 0 ? LearnedTrack : Track;
        img_Icon.Tint = IsOpen ? own : shut;
    }

    /// <summary>The lines are bright when they lead on.</summary>
    public void ColorWhite(bool state)
    {
        foreach (var line in sc_LineRenderer) line.Tint = state && Bought > 0 ? TreeLine.Mtl_Line : TreeLine.Mtl_Line_Gray;
    }

    public void SizeUp(bool state)
    {
        if (go_MeshUi_Select.On == state) return;
        Object.LocalScale = new(state ? Size * SelectedSize : Size);
        go_MeshUi_Select.On = state;
        run_DrawLine();
    }

    public void SetPowerUp(bool state) => go_PowerUp.On = state;

    public void GroupCircle_Active(bool state) => go_GroupCircle.On = state;

    /// <summary>Where a line from this point of the group ends.</summary>
    public Vector3 GetLineEndPoint(Vector3 point)
    {
        Vector3 away = Object.LocalPosition - point;
        return Object.LocalPosition + (away == Vector3.Zero ? away : Vector3.Normalize(away)) * CircleSize * Object.LocalScale.X;
    }

    void run_DrawLine()
    {
        for (int i = 0; i < sc_LineRenderer.Length; i++)
        {
            sc_LineRenderer[i].Object.On = i < sc_Widget_btn_Skill_Target.Length;
            if (!sc_LineRenderer[i].Object.On) continue;
            var target = sc_Widget_btn_Skill_Target[i];
            TreeLine.Stretch(sc_LineRenderer[i], GetLineEndPoint(target.Object.LocalPosition), target.GetLineEndPoint(Object.LocalPosition));
        }
    }
}
