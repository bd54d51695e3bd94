using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Slow motion and standstill. The ramps run in real time, so they go on while the game is slowed or stopped.</summary>
public sealed partial class Manager
{
    const float RampStep = 0.1f;

    public Sequence? co_TimeScale;
    public bool bTimeScale;
    public float TimeScale_StartValue, TimeScale_EndValue, TimeScale_TimeMul, TimeScale_Time;

    /// <summary>What stops the time in front of the player. Nothing else sets `Clock.Held`, so nothing can set time going behind one of them.</summary>
    [Flags]
    public enum TimeHolder { Pause = 1, Bag = 2, Error = 4 }

    TimeHolder timeHolders;

    /// <summary>Time stands still, and no ramp moves it.</summary>
    public void HoldTime(TimeHolder by = TimeHolder.Pause) => Clock.Held = (timeHolders |= by) != 0;

    /// <summary>When the last one lets go, time goes on at the speed that it had, and so do the ramps.</summary>
    public void ReleaseTime(TimeHolder by = TimeHolder.Pause) => Clock.Held = (timeHolders &= ~by) != 0;

    /// <summary>Full speed, whatever slowed the time.</summary>
    public void TimeScale_Init()
    {
        Stop(co_TimeScale);
        bTimeScale = false;
        Clock.Scale = 1;
    }

    /// <summary>In steps every tenth of a second: up to 1, or with a negative step down to 0.</summary>
    public void OnTimeScale(float _addValue)
    {
        Stop(co_TimeScale);
        co_TimeScale = Run(IE_TimeScale(_addValue > 0 ? 1 : 0, _addValue, RampStep));
    }

    /// <summary>Evenly from one value to another.</summary>
    public void OnTimeScale(float _start, float _end, float _duration)
    {
        bTimeScale = true;
        TimeScale_StartValue = _start;
        TimeScale_EndValue = _end;
        TimeScale_Time = 0;
        TimeScale_TimeMul = 1 / _duration;
    }

    public void run_TimeScale()
    {
        if (!bTimeScale || Clock.Held) return;
        TimeScale_Time += Clock.RealDelta * TimeScale_TimeMul;
        if (TimeScale_Time < 1) Clock.Scale = Blend.Lerp(TimeScale_StartValue, TimeScale_EndValue, TimeScale_Time);
        else
        {
            bTimeScale = false;
            Clock.Scale = TimeScale_EndValue;
        }
    }

    public void OnStopTimeScale() => Stop(co_TimeScale);

    [Agreed]
    public void OnDeleyTimeScale(float _delay, float _timeScale)
    {
        Stop(co_TimeScale);
        co_TimeScale = Run(IE_DeleyTimeScale(_delay, _timeScale));
    }

    /// <summary>Each step starts from the scale as it is, whoever changed it meanwhile.</summary>
    public IEnumerator<Wait> IE_TimeScale(int _targetValue, float _addValue, float _delay)
    {
        while (true)
        {
            yield return WaitForSecondsIgnoreTimeScale(_delay);
            if (Clock.Held) continue;
            float scale = Clock.Scale;
            if (_targetValue == 0 ? scale <= 0 : scale >= 1) yield break;
            Clock.Scale = _targetValue == 0 ? Math.Max(scale + _addValue, 0) : Math.Min(scale + _addValue, 1);
        }
    }

    public IEnumerator<Wait> IE_DeleyTimeScale(float _delay, float _timeScale)
    {
        yield return WaitForSecondsIgnoreTimeScale(_delay);
        while (Clock.Held) yield return Wait.Frame;
        Clock.Scale = _timeScale;
    }

    /// <summary>Back to full speed, unless somebody else has changed the scale since.</summary>
    public IEnumerator<Wait> IE_TimeScale_Deley(float _delay, float _sameValue)
    {
        yield return WaitForSecondsIgnoreTimeScale(_delay);
        while (Clock.Held) yield return Wait.Frame;
        if (Clock.Scale == _sameValue) Clock.Scale = 1;
    }
}
