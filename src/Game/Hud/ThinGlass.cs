using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A display that always stays. While somebody of the dead is behind it, high up, all of it gets thin, so that he is seen through it; when it has something new to say, it is solid for a moment.</summary>
public sealed class ThinGlass : Component
{
    const float Thin = 0.32f, Seconds = 0.2f, NewsTime = 1.2f;
    /// <summary>Many a one stoops: so far up is his forehead.</summary>
    const float Forehead = 0.85f;

    /// <summary>What changes on it.</summary>
    public Label? Says;

    string said = "";
    float news;

    public override void Step()
    {
        news -= Clock.Delta;
        if (Says && Says.Text != said) (said, news) = (Says.Text, NewsTime);
        var panel = Get<Panel>()!;
        float to = news <= 0 && HidesSomebody(panel) ? Thin : 1, step = Clock.RealDelta / Seconds;
        if (panel.Alpha != to) panel.Alpha = Math.Clamp(to, panel.Alpha - step, panel.Alpha + step);
    }

    static bool HidesSomebody(Panel panel)
    {
        Vector3 middle = panel.Object.Position, half = new Vector3(panel.Width, panel.Height, 0) / 2 * panel.Object.Scale;
        return StepsBack.HidesSomebody(middle - half, middle + half, Forehead);
    }
}
