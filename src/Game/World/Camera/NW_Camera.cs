using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// The side view of a stage: rides at the height of the gunner's floor, shakes, and shifts its frame for scripted moments.
[Runs(Late = RunsAttribute.Cameras)]
public sealed class NW_Camera : Component
{
    /// The rig, the mount inside it that shakes, and the camera proper.
    public SceneObject Tm = null!;
    public SceneObject tm_ShakeCamera = null!, tm_Camer = null!;
    public SceneObject? Link, go_fx_Rain;
    public Blur? sc_Blur;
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
    public bool bCameraShake;
    public float fCameraShakeValue, fCameraShakeEndTime, fCameraShakeCurrentTime;
    public bool bBlur;
    public float BlurTime;
    public float PosOffSetX, PosOffSetY, PosOffSetX_Min, PosOffSetY_Min, PosOffSetX_Max, PosOffSetY_Max;
    public float CameraOffSet_Time, CameraOffSet_TimeMul;
    public bool bCamera_PosOffSet;

    public void Init(Vector3 _pos) => throw new NotImplementedException();
    public void CameraUpdate(int _floorNum, float _speed) => throw new NotImplementedException();
    public void SetCameraPos(Vector3 _pos) => throw new NotImplementedException();
    public void OnAttach(float _speed) => throw new NotImplementedException();
    public void CameraMoveStop() => bStop = true;
    public void CameraMoveStart() => bStop = false;
    public bool isCameraMoveStop() => bStop;
    public void OnCameraShake(EnumList.CAMERASHAKE _power, bool _reStart) => throw new NotImplementedException();
    public void OnCameraShake(float _value, float _time, bool _reStart) => throw new NotImplementedException();
    public void OnCameraShake(float _value, float _time) => OnCameraShake(_value, _time, false);
    public void OnCameraOffSet(float _x, float _y, float _time) => throw new NotImplementedException();
    public void OnBlur() => throw new NotImplementedException();
    public void HideBlur() => throw new NotImplementedException();
    public void Hide_Rain() => throw new NotImplementedException();
}
