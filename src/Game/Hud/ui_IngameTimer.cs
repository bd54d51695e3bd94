using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A countdown over an object of the stage, with a tick for each second.</summary>
public sealed class ui_IngameTimer : Component
{
    /// <summary>The first number stands a little longer.</summary>
    const float Grace = 0.9f;

    public Label Label_Time = null!;
    [NotAuthored] public float Timer;
    /// <summary>The whole second that was told last.</summary>
    [NotAuthored] public float Cut;
    [NotAuthored] public bool bStart;

    public void OnStart(float _time)
    {
        bStart = true;
        Timer = _time + Grace;
        Cut = _time;
        Label_Time.Text = Num.Text((int)Timer);
        Object.On = true;
        Sound.Instance.Play(Sound.SOUNDMENU.ui_Count);
    }

    public override void Step()
    {
        if (!bStart) return;
        Timer -= Clock.Delta;
        float second = MathF.Ceiling(Timer);
        if (Cut > second)
        {
            Sound.Instance.Play(Sound.SOUNDMENU.ui_Count);
            Cut = second;
            Label_Time.Text = Num.Text(Timer, "F0");
        }
        if (Timer > 0) return;
        bStart = false;
        Object.On = false;
    }
}
