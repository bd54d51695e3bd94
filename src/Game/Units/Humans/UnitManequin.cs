using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A figure that shows move and that can follow and look at the gunner.</summary>
public sealed class UnitManequin : Component
{
    public enum OPTION { Follow_Pc, LookAt_Pc }

    public ShowPlay sc_ShowPlay = null!;
    public List<OPTION> Option = [];
    /// <summary>What is moved: the figure itself unless told otherwise.</summary>
    public SceneObject? Tm;
    public float FollowDist = 1, MoveSpeed = 1.5f;
    public Info_ShowInfo? Show_Move, Show_Idle;
    public bool bFollow, bLookAt;
    public SceneObject? tm_LookAt;
    public Vector3 LookAtOffset_Pos;

    [NotAuthored] public UNITACTION Action;
    [NotAuthored] public bool bMoveLerp;
    [NotAuthored] public float MoveLerpTime, MoveLerpMul;
    [NotAuthored] public Vector3 MoveLerp_StartPos, MoveLerp_EndPos;

    public override void Shown()
    {
        if (!Tm) Tm = Object;
        Init();
    }

    public override void Hidden() => Init();

    public override void Step()
    {
        run_MoveLerp();
        run_Follow();
        if (bLookAt && tm_LookAt) Object.Rotation = Info.LookAt_AxisX(Object.Position + LookAtOffset_Pos, tm_LookAt.Position);
    }

    public void Init()
    {
        bMoveLerp = false;
        Option_Check();
    }

    public void Option_Check()
    {
        bFollow = bLookAt = false;
        foreach (OPTION option in Option)
        {
            if (option == OPTION.LookAt_Pc) OnLookAt(Manager.Instance.Gunner.Tm);
            else OnFollow_Pc();
        }
    }

    public void OnFollow_Pc() => bFollow = true;

    public void OnLookAt(SceneObject _tm)
    {
        bLookAt = true;
        tm_LookAt = _tm;
    }

    /// <summary>Straight on by the offset.</summary>
    public void OnMoveLerp(Vector3 _offset, float _moveTime)
    {
        bMoveLerp = true;
        MoveLerpTime = 0;
        MoveLerpMul = 1 / _moveTime;
        MoveLerp_StartPos = Tm!.Position;
        MoveLerp_EndPos = MoveLerp_StartPos + _offset;
    }

    void run_MoveLerp()
    {
        if (!bMoveLerp) return;
        MoveLerpTime += Clock.Delta * MoveLerpMul;
        Object.Position = Blend.Lerp(MoveLerp_StartPos, MoveLerp_EndPos, MoveLerpTime);
        if (MoveLerpTime > 1) bMoveLerp = false;
    }

    void run_Follow()
    {
        if (!bFollow || !Tm) return;
        Vector3 place = Tm.Position;
        float goal = Manager.Instance.GetPlayerPosX();
        if (MathF.Abs(goal - place.X) <= FollowDist)
        {
            Follow_MoveStop();
            return;
        }
        bool right = goal > place.X;
        place.X += (right ? 1 : -1) * MoveSpeed * Clock.Delta;
        Tm.Position = place;
        if (Action != UNITACTION.run) Play(UNITACTION.run, Show_Move);
        Tm.Rotation = Info.GetRotationDir(right ? DIR.Right : DIR.Left);
    }

    public void Follow_MoveStop()
    {
        if (Action != UNITACTION.idle) Play(UNITACTION.idle, Show_Idle);
    }

    void Play(UNITACTION action, Info_ShowInfo? show)
    {
        Action = action;
        sc_ShowPlay.OnShowPlay(show);
    }
}
