using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Scenery that a pushed box breaks bit by bit: its clip goes as far as the box has come.</summary>
public sealed partial class DistObj_AniPlay : Component
{
    public enum CHECKTYPE { PushObj }

    const float SearchDelay = 0.5f;

    public CHECKTYPE CheckType;
    /// <summary>`Right` for a box that comes from the left.</summary>
    public DIR Dir = DIR.Right;
    /// <summary>Where the damage begins, and where it is complete.</summary>
    public SceneObject[] tm_DamageLength = [];
    /// <summary>Blocks the way and gives way with the damage.</summary>
    public SceneObject? tm_Wall;
    /// <summary>The boxes that are watched, and from the place of each to the point that counts.</summary>
    [NotAuthored] public List<SceneObject> CheckObj_List = [];
    [NotAuthored] public List<float> PoseOffsetX = [];
    public ClipPlayer sc_Animation = null!;
    public string AniName_Idle = "idle01", AniName_Action = "action01";
    [NotAuthored] public float AniLengthToTimeMul, DamagePosMul;
    /// <summary>The damage that shows.</summary>
    [NotAuthored] public float CheckPosX;
    public ShowPlay? sc_ShowPlay;
    public Info_ShowInfo? show_Death;
    /// <summary>Once broken, it is gone when its part of the stage is shown again.</summary>
    public bool DeathHide;
    [NotAuthored] public bool bInit, bDeath;

    public override void Shown()
    {
        if (bDeath)
        {
            if (DeathHide)
            {
                Object.On = false;
                return;
            }
            PlayDeath();
        }
        bInit = false;
        CheckPosX = 0;
        float length = tm_DamageLength[1].Position.X - tm_DamageLength[0].Position.X;
        if (Dir is DIR.Left or DIR.Right) DamagePosMul = 1 / ((Dir == DIR.Left ? -length : length) + 0.001f);
        AniLengthToTimeMul = sc_Animation.Length(AniName_Action);
        if (bDeath) sc_Animation.Sample(AniName_Action, AniLengthToTimeMul);
        else sc_Animation.Play(AniName_Idle);
        CheckObj_List.Clear();
        PoseOffsetX.Clear();
        if (tm_Wall) tm_Wall.Position = tm_DamageLength[bDeath ? 1 : 0].Position;
        Later(SearchDelay, Search_Obj);
    }

    public void Search_Obj()
    {
        bInit = true;
        if (CheckType != CHECKTYPE.PushObj) return;
        int floor = Info.GetFloorNum(Object.Position.Y);
        float end = tm_DamageLength[1].Position.X;
        CheckObj_List.Clear();
        PoseOffsetX.Clear();
        foreach (var box in World.All<PushObj>())
        {
            // one that stands beyond it belongs to another riddle and never came through
            bool beyond = Dir == DIR.Left ? box.Tm.Position.X < end : box.Tm.Position.X > end;
            if (beyond || Info.GetFloorNum(box.Tm.Position.Y) != floor) continue;
            float half = box.CollBox.Size.X * 0.5f, center = box.CollBox.Center.X;
            CheckObj_List.Add(box.Tm);
            PoseOffsetX.Add(Object.Position.X < box.Tm.Position.X ? half - center : half + center);
        }
    }

    public override void Step()
    {
        if (bInit && !bDeath && CheckObj_List.Count > 0) run_ObjDist_Check();
    }

    public void run_ObjDist_Check()
    {
        float damage = -1;
        for (int i = 0; i < CheckObj_List.Count; i++)
            if (CheckObj_List[i]) damage = MathF.Max(damage, GetDamagePos(CheckObj_List[i].Position.X + PoseOffsetX[i]));
        if (damage <= 0 || damage == CheckPosX) return;
        CheckPosX = damage;
        SetTargetPos(damage);
        if (tm_Wall) tm_Wall.Position = Blend.Lerp(tm_DamageLength[0].Position, tm_DamageLength[1].Position, damage);
    }

    /// <summary>How far a point has come into the stretch: 1 at its end, -1 before it.</summary>
    public float GetDamagePos(float _posX)
    {
        float way = (_posX - tm_DamageLength[0].Position.X) * (Dir == DIR.Left ? -1 : 1);
        return Dir is not (DIR.Left or DIR.Right) ? 0 : way < 0 ? -1 : way * DamagePosMul;
    }

    public void SetTargetPos(float _posX)
    {
        sc_Animation.Sample(AniName_Action, AniLengthToTimeMul * _posX);
        if (_posX >= 1) Death();
    }

    public void Death()
    {
        bDeath = true;
        PlayDeath();
    }

    void PlayDeath()
    {
        if (show_Death != null && sc_ShowPlay) sc_ShowPlay.OnShowPlay(show_Death);
    }
}
