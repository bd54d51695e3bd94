using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shakes an object about its rest at the local zero point, in real time. The owner steps it every frame.</summary>
public sealed class ObjectShake
{
    public bool bCameraShake;
    public float fCameraShakeValue, fCameraShakeEndTime, fCameraShakeCurrentTime;
    public SceneObject? tm_Shake;

    public void OnCameraShake(EnumList.CAMERASHAKE _power, bool _reStart, SceneObject _tm)
    {
        Target(_tm);
        switch (_power)
        {
            case EnumList.CAMERASHAKE.weak: OnCameraShake(0.01f, 0.3f, _reStart); break;
            case EnumList.CAMERASHAKE.middle: OnCameraShake(0.03f, 0.3f, _reStart); break;
            case EnumList.CAMERASHAKE.strong: OnCameraShake(0.06f, 0.5f, _reStart); break;
            case EnumList.CAMERASHAKE.verystrong: OnCameraShake(0.1f, 0.1f, _reStart); break;
        }
    }

    /// <summary>In pixels of the interface.</summary>
    public void OnCameraShake_UI(EnumList.CAMERASHAKE _power, bool _reStart, SceneObject _tm)
    {
        Target(_tm);
        switch (_power)
        {
            case EnumList.CAMERASHAKE.weak: OnCameraShake(2, 0.3f, _reStart); break;
            case EnumList.CAMERASHAKE.middle: OnCameraShake(5, 0.3f, _reStart); break;
            case EnumList.CAMERASHAKE.strong: OnCameraShake(10, 0.5f, _reStart); break;
            case EnumList.CAMERASHAKE.verystrong: OnCameraShake(20, 1, _reStart); break;
        }
    }

    public void OnCameraShake(float _value, float _time, bool _reStart, SceneObject _tm)
    {
        Target(_tm);
        OnCameraShake(_value, _time, _reStart);
    }

    /// <summary>A running shake goes on unless it is to be restarted.</summary>
    public void OnCameraShake(float _value, float _time, bool _reStart = false)
    {
        if (bCameraShake && !_reStart) return;
        bCameraShake = true;
        fCameraShakeValue = _value;
        fCameraShakeEndTime = fCameraShakeCurrentTime = _time;
    }

    public void run_CameraShake()
    {
        if (!bCameraShake) return;
        fCameraShakeCurrentTime -= Clock.RealDelta;
        if (fCameraShakeCurrentTime < 0)
        {
            bCameraShake = false;
            Rest();
        }
        else if (tm_Shake) tm_Shake.LocalPosition = Rng.InSphere() * (fCameraShakeValue * fCameraShakeCurrentTime / fCameraShakeEndTime);
    }

    /// <summary>Whatever shook until now is put back to its place.</summary>
    void Target(SceneObject target)
    {
        if (bCameraShake && tm_Shake != target) Rest();
        tm_Shake = target;
    }

    void Rest()
    {
        if (tm_Shake) tm_Shake.LocalPosition = default;
    }
}
