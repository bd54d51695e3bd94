using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A box that the gunner pushes along its lane.</summary>
public sealed partial class PushObj : Component
{
    const float StopperDepth = 0.03f, StopperBack = 0.1f, Reach = 10;

    /// <summary>Whoever stands at the end of its lane doesn't hide it.</summary>
    static readonly int stoppers = Layers.Mask("Default", "BG");

    /// <summary>Its body.</summary>
    public Box CollBox = null!;
    /// <summary>From its own place to its left and to its right edge.</summary>
    [NotAuthored] public Vector2 CollBoxPos;
    public float IconShowDist = 1.5f, Speed = 0.3f;
    public SceneObject tm_Ui_IconPos = null!;
    [NotAuthored] public bool bTriggerClimb;
    /// <summary>The wall that can be climbed on it and goes with it.</summary>
    public Trigger_climb? sc_trigger_Climb;
    [NotAuthored] public int IconNum = -1;
    /// <summary>It stands fast until its key is 1.</summary>
    public bool EventKeyActive;
    public int ActiveTure_EventKey;
    public bool MoveState = true;

    public SceneObject Tm => Object;

    public override void Created() => Area_Init();

    public override void Shown()
    {
        MoveState = true;
        bTriggerClimb = sc_trigger_Climb;
    }

    public override void Hidden() => IconHide();

    public override void FixedStep() => run_EventKey_Check();

    public override void LateStep()
    {
        if (MoveState) PlayerCheck();
    }

    public void Area_Init()
    {
        float half = CollBox.Size.X * 0.5f, center = CollBox.Center.X;
        CollBoxPos = new(half - center, half + center);
    }

    public void run_EventKey_Check()
    {
        if (!EventKeyActive) return;
        MoveState = Manager.Instance.GetEventKey(ActiveTure_EventKey) == 1;
        if (!MoveState) IconHide();
    }

    public void PlayerCheck()
    {
        if (NearIcon.IsCameraWithin(IconShowDist, Tm.Position.X)) NearIcon.Show(IconList.TYPE.Push, tm_Ui_IconPos.Position, ref IconNum);
        else IconHide();
    }

    public void IconHide() => NearIcon.Hide(IconList.TYPE.Push, ref IconNum);

    /// <summary>Pushes the box and gives the speed at which the pusher may move. One who doesn't touch it yet comes closer twice as fast.</summary>
    public float MoveCheck(DIR _dir)
    {
        if (!MoveState) return 0;
        ClimbPos_Update();
        if (_dir is not (DIR.Left or DIR.Right)) return Speed;
        int way = _dir == DIR.Right ? 1 : -1;
        float x = Tm.Position.X, front = way > 0 ? CollBoxPos.Y : CollBoxPos.X, back = way > 0 ? CollBoxPos.X : CollBoxPos.Y;
        var from = Tm.Position - new Vector3(way * StopperBack, StopperDepth, 0);
        if (Rays.Cast(from, new(way, 0, 0), Reach, stoppers, out var hit)
            && hit.Tag == "BG_COLL_PUSH" && (hit.Point.X - x) * way <= front) return 0;
        var player = Manager.Instance.Gunner;
        if ((player.Tm.Position.X - x) * way <= -back - player.Size.X * 0.5f) return 2 * Speed;
        Move(_dir, Speed);
        return Speed;
    }

    public void Move(DIR _dir, float _speed) => Tm.Position += new Vector3(Info.GetRayDirToInt(_dir, false) * _speed * Clock.Delta, 0, 0);

    public void ClimbPos_Update()
    {
        if (bTriggerClimb) sc_trigger_Climb!.Length_Init();
    }
}
