using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shakes and the blur count real time, so slow motion doesn't stretch them.</summary>
public sealed partial class NW_Camera
{
    static readonly (float Amplitude, float Seconds)[] shakes = [(0.02f, 0.3f), (0.03f, 0.3f), (0.1f, 0.3f), (0.3f, 0.5f)];

    public bool bCameraShake;
    public float fCameraShakeValue, fCameraShakeEndTime, fCameraShakeCurrentTime;
    public bool bBlur;
    public float BlurTime;

    public void OnCameraShake(EnumList.CAMERASHAKE _power, bool _reStart)
    {
        if ((uint)_power >= (uint)shakes.Length) return;
        var (amplitude, seconds) = shakes[(int)_power];
        OnCameraShake(amplitude, seconds, _reStart);
    }

    /// <summary>While one shake runs, another only begins when it may replace it.</summary>
    public void OnCameraShake(float _value, float _time, bool _reStart)
    {
        if (bCameraShake && !_reStart) return;
        bCameraShake = true;
        fCameraShakeValue = _value;
        fCameraShakeEndTime = fCameraShakeCurrentTime = _time;
    }

    public void OnCameraShake(float _value, float _time) => OnCameraShake(_value, _time, false);

    void run_CameraShake()
    {
        if (!bCameraShake) return;
        fCameraShakeCurrentTime -= Clock.RealDelta;
        if (fCameraShakeCurrentTime < 0)
        {
            bCameraShake = false;
            tm_ShakeCamera.LocalPosition = Vector3.Zero;
            return;
        }
        tm_ShakeCamera.LocalPosition = Rng.InSphere() * (fCameraShakeValue * fCameraShakeCurrentTime / fCameraShakeEndTime);
    }

    /// <summary>Blurs the stage within a second, until it is hidden again.</summary>
    public void OnBlur()
    {
        if (sc_Blur) sc_Blur.Enabled = true;
        BlurTime = 0;
        bBlur = true;
    }

    public void HideBlur()
    {
        bBlur = false;
        BlurTime = 0;
        if (!sc_Blur) return;
        sc_Blur.Enabled = false;
        sc_Blur.Size = 0;
    }

    void run_Blur()
    {
        if (!bBlur) return;
        BlurTime += Clock.RealDelta;
        if (BlurTime > 1) bBlur = false;
        else if (sc_Blur) sc_Blur.Size = BlurTime * 2;
    }
}
