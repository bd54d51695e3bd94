using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A camera rig that a pointer drags over a world, glides on when it is let go, and moves to a chosen place by itself.</summary>
public sealed partial class TouchCamera : Component
{
    const string GroundTag = "TouchHit";
    const float WheelStep = 0.1f;

    /// <summary>Where the two fingers were in the last step, in pixels.</summary>
    [NotAuthored] public Vector2?[] oldTouchPositions = new Vector2?[2];
    [NotAuthored] public Vector2 oldTouchVector;
    [NotAuthored] public float oldTouchDistance;
    [NotAuthored] public bool bCameraMove;
    /// <summary>Two fingers, or the wheel, make the picture larger and smaller.</summary>
    public bool ScreenSize;
    public Vector2 ScreenSizeMin_Max = Vector2.One;
    [NotAuthored] public Vector3 CameraMovePos;
    [NotAuthored] public float CameraMove_Time;
    /// <summary>Drags are measured through the first, the second one changes its size.</summary>
    public Camera? sc_Camera, MyCam;
    public float Speed = 2;
    /// <summary>Panels that make way during a drag.</summary>
    public Menu_TweenPos[] sc_Menu_TweenPos = [];
    [NotAuthored] public SceneObject Tm = null!;
    [NotAuthored] public bool bMoveSpring;
    [NotAuthored] public float MoveSpringTime;
    /// <summary>The last step of the drag: the glide starts with it.</summary>
    [NotAuthored] public Vector3 SpringStartValue;
    [NotAuthored] public bool bMoveLock;
    /// <summary>Least and greatest local position.</summary>
    public Vector2 Move_LimitX, Move_LimitY, Move_LimitZ;

    readonly List<Pointer> fingers = [];

    public override void Created()
    {
        Tm = Object;
        if (!MyCam) MyCam = Get<Camera>();
    }

    public override void Step()
    {
        run_Touch();
        run_CameraMove();
        run_MoveSpring();
    }

    public void OnCameraMove(Vector3 pos)
    {
        StopMoveSpring();
        CameraMove_Time = 0;
        CameraMovePos = pos;
        bCameraMove = true;
    }

    public void OnCameraMove(float x, float y, float z) => OnCameraMove(new(x, y, z));

    // no release will be seen that could bring the panels back
    public override void Hidden() => ui_TweenOff();

    public void SetMoveLock(bool state)
    {
        bMoveLock = state;
        if (state) ui_TweenOff();
    }

    public void StopMoveSpring()
    {
        bMoveSpring = false;
        MoveSpringTime = 0;
    }

    [Agreed] public void SetMoveSpringStartValue(Vector3 _value) => SpringStartValue = _value;

    public void OnMoveSpring()
    {
        if (bCameraMove) return;
        bMoveSpring = true;
        MoveSpringTime = 0;
    }

    /// <summary>Ends a timed move where the camera is.</summary>
    public void StopCameraMove()
    {
        if (!bCameraMove) return;
        bCameraMove = false;
        ForgetFingers();
    }

    /// <summary>Ends a timed move where it was going.</summary>
    public void FinishCameraMove()
    {
        if (!bCameraMove) return;
        Tm.Position = CameraMovePos;
        MoveLimit_Check();
        StopCameraMove();
    }

    public void ui_TweenOn() => Slide(Menu_TweenPos.TWEENDIR.End);
    public void ui_TweenOff() => Slide(Menu_TweenPos.TWEENDIR.Start);

    void Slide(Menu_TweenPos.TWEENDIR dir)
    {
        foreach (var panel in sc_Menu_TweenPos) panel.OnTween(dir, 0);
    }

    public void MoveLimit_Check()
    {
        Vector3 p = Tm.LocalPosition;
        Tm.LocalPosition = new(Limit(p.X, Move_LimitX), Limit(p.Y, Move_LimitY), Limit(p.Z, Move_LimitZ));
    }

    static float Limit(float value, Vector2 limit) => MathF.Min(MathF.Max(value, limit.X), limit.Y);

    void run_Touch()
    {
        if (bMoveLock) return;
        fingers.Clear();
        bool let = false;
        foreach (var pointer in Input.Pointers)
        {
            if (pointer.Taken) continue;
            // a touch that drags nothing has nothing to glide on with
            if (pointer.WentDown) SpringStartValue = Vector3.Zero;
            if (pointer.IsHeld) fingers.Add(pointer);
            let |= pointer.WentUp;
        }
        if (fingers.Count == 1 && bCameraMove) return;
        if (fingers.Count == 1) Drag(fingers[0].Position);
        else if (fingers.Count == 2) Pinch(fingers[0].Position, fingers[1].Position);
        else ForgetFingers();
        if (ScreenSize && Input.Wheel != 0 && MyCam) SetSize(MyCam.Size * (1 - Input.Wheel * WheelStep));
        if (!let) return;
        OnMoveSpring();
        ui_TweenOff();
    }

    void Drag(Vector2 finger)
    {
        if (!sc_Camera) return;
        sc_Camera.ScreenRay(finger, out var start, out var direction);
        if (!Rays.Cast(start, direction, sc_Camera.Far, Layers.All, out var hit) || hit.Tag != GroundTag) return;
        StopMoveSpring();
        ui_TweenOn();
        if (oldTouchPositions[0] is { } old)
        {
            Vector3 way = new((old - finger) * (sc_Camera.Size / Screen.Height), 0);
            SpringStartValue = Vector3.Transform(way, Tm.Rotation) * Speed;
            Tm.LocalPosition += SpringStartValue;
            MoveLimit_Check();
        }
        oldTouchPositions[0] = finger;
    }

    void Pinch(Vector2 first, Vector2 second)
    {
        if (!ScreenSize || !MyCam) return;
        Vector2 between = first - second;
        float distance = between.Length();
        if (oldTouchPositions[1] is not null) SetSize(distance != 0 && oldTouchDistance != 0 ? MyCam.Size * oldTouchDistance / distance : MyCam.Size);
        (oldTouchPositions[0], oldTouchPositions[1]) = (first, second);
        (oldTouchVector, oldTouchDistance) = (between, distance);
    }

    void SetSize(float size) => MyCam!.Size = Limit(size, ScreenSizeMin_Max);

    void ForgetFingers() => oldTouchPositions[0] = oldTouchPositions[1] = null;

    /// <summary>Half of the way is made in the first frames.</summary>
    void run_CameraMove()
    {
        if (!bCameraMove) return;
        CameraMove_Time += Clock.Delta * 2;
        Tm.Position = Blend.Lerp(Tm.Position, CameraMovePos, CameraMove_Time);
        MoveLimit_Check();
        if (CameraMove_Time > 1) FinishCameraMove();
    }

    void run_MoveSpring()
    {
        if (!bMoveSpring) return;
        MoveSpringTime += Clock.RealDelta;
        Tm.LocalPosition += Blend.Lerp(SpringStartValue, Vector3.Zero, MoveSpringTime);
        MoveLimit_Check();
        if (MoveSpringTime > 1) StopMoveSpring();
    }
}
