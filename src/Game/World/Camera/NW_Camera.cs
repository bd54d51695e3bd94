using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The side view of a stage: rides at the height of the gunner's floor, shakes, and shifts its frame for scripted moments.</summary>
[Runs(Late = RunsAttribute.Cameras)]
public sealed partial class NW_Camera : Component
{
    /// <summary>Any higher over the gunner, and he would land behind the controls.</summary>
    const float MostAbove = 0.25f;
    /// <summary>Any lower, and a lift would carry him out of the picture. The rig makes that up at this speed at most.</summary>
    const float MostBelow = 0.85f, CatchUp = 2.5f;

    /// <summary>The rig, the mount inside it that shakes, and the camera proper.</summary>
    public SceneObject Tm = null!;
    public SceneObject tm_ShakeCamera = null!, tm_Camer = null!;
    public SceneObject? go_fx_Rain;
    public Blur? sc_Blur;

    /// <summary>How the way back to the gunner passes in time.</summary>
    public Curve? AttachCurve;

    public float OldHeight, NewHeight;
    public int FloorNum;
    public bool MoveY;
    public float MoveY_Time, SmoothY;
    public bool bStop, bAttach;
    public float AttachTime, AttachSpeed = 1;
    public Vector3 AttachStartPos;
    public Vector3 v3_CameraReset_Pos = new(0.38f, 0.56f, -20);
    public int MoveFloor;
    public float MoveSpeed;
    public float PosOffSetX, PosOffSetY, PosOffSetX_Min, PosOffSetY_Min, PosOffSetX_Max, PosOffSetY_Max;
    public float CameraOffSet_Time, CameraOffSet_TimeMul;
    public bool bCamera_PosOffSet;

    public void Init(Vector3 _pos)
    {
        bAttach = false;
        Tm.Position = _pos;
        SmoothY = OldHeight = NewHeight = _pos.Y;
        tm_Camer.LocalPosition = v3_CameraReset_Pos;
        if (tm_Camer.Get<FightFocus>() is { } focus) focus.Init();
        if (go_fx_Rain) go_fx_Rain.On = true;
        bCamera_PosOffSet = false;
        PosOffSetX = PosOffSetY = 0;
        bStop = false;
    }

    /// <summary>The floor to ride on.</summary>
    public void CameraUpdate(int _floorNum, float _speed)
    {
        if (!Manager.Instance.isGamePlay()) return;
        MoveFloor = _floorNum;
        MoveSpeed = _speed;
    }

    public void SetCameraPos(Vector3 _pos) => Tm.Position = _pos;

    /// <summary>Glides back to the gunner from wherever it is.</summary>
    public void OnAttach(float _speed)
    {
        bStop = false;
        bAttach = true;
        AttachTime = 0;
        AttachStartPos = Tm.Position;
        AttachSpeed = _speed;
        glideFrom = null;
    }

    public void CameraMoveStop() => bStop = true;
    [Agreed] public void CameraMoveStart() => bStop = false;
    public bool isCameraMoveStop() => bStop;

    public void OnCameraOffSet(float _x, float _y, float _time)
    {
        (PosOffSetX_Min, PosOffSetY_Min) = (PosOffSetX, PosOffSetY);
        (PosOffSetX_Max, PosOffSetY_Max) = (_x, _y);
        CameraOffSet_Time = 0;
        CameraOffSet_TimeMul = 1 / _time;
        bCamera_PosOffSet = true;
    }

    public void Hide_Rain()
    {
        if (go_fx_Rain) go_fx_Rain.On = false;
    }

    public override void LateStep()
    {
        run_OffSet();
        run_CameraShake();
        run_Move(MoveFloor, MoveSpeed);
        run_Blur();
    }

    void run_OffSet()
    {
        if (!bCamera_PosOffSet) return;
        CameraOffSet_Time += Clock.Delta * CameraOffSet_TimeMul;
        // it rests where the last frame before the goal has put it, and without a duration stays where it was
        bCamera_PosOffSet = CameraOffSet_Time < 1;
        if (!bCamera_PosOffSet) return;
        PosOffSetX = Blend.Lerp(PosOffSetX_Min, PosOffSetX_Max, CameraOffSet_Time);
        PosOffSetY = Blend.Lerp(PosOffSetY_Min, PosOffSetY_Max, CameraOffSet_Time);
    }

    Vector2? glideFrom;   // from the gunner's picture to where the glide began

    /// <summary>A lift passes floors faster than the rig glides, so there it goes with the gunner himself.</summary>
    bool riding;

    void run_Move(int floor, float speed)
    {
        if (!Manager.Instance.isGamePlay()) return;
        bool rides = Manager.Instance.sc_Player && Manager.Instance.sc_Player.isLink();
        if (rides != riding || !rides && floor != FloorNum)
        {
            MoveY = true;
            OldHeight = Tm.Position.Y;
            NewHeight = floor * Info.FloorHeight;
            FloorNum = floor;
            MoveY_Time = 0;
            riding = rides;
        }
        var place = new Vector3(Manager.Instance.GetPlayerPosX() + PosOffSetX, GetPosY() + PosOffSetY, 0);
        if (bAttach) place += Glide(place);
        Tm.Position = place;
    }

    Vector3 Glide(Vector3 place)
    {
        glideFrom ??= new(AttachStartPos.X - place.X, AttachStartPos.Y - place.Y);
        AttachTime += Clock.Delta * AttachSpeed;
        if (AttachTime >= 1) bAttach = false;
        float done = Math.Min(AttachTime, 1);
        done = AttachCurve?.At(done) ?? Blend.Soft(done);
        return new(glideFrom.Value * (1 - done), 0);
    }

    /// <summary>The floor's height and a little of the gunner's own above it.</summary>
    float GetPosY()
    {
        SmoothY += (Manager.Instance.GetPlayerPos().Y - SmoothY) * (1 - MathF.Pow(0.9f, 60 * Clock.Delta));
        float height = riding ? SmoothY : NewHeight + (SmoothY - NewHeight) * 0.3f;
        if (MoveY)
        {
            MoveY_Time += Clock.Delta;
            if (MoveY_Time >= 1) MoveY = false;
            height = Blend.Lerp(OldHeight, height, MoveY_Time);
        }
        // he falls and is lifted faster than the rig glides
        float gunner = Manager.Instance.GetPlayerPos().Y, lowest = Math.Min(gunner - MostBelow, Tm.Position.Y - PosOffSetY + CatchUp * Clock.Delta);
        return Math.Max(Math.Clamp(height, lowest, gunner + MostAbove), 0);
    }
}
