namespace Nightward.Engine;

/// <summary>On a button that is pressed again and again: held down, it goes on clicking, faster and faster, until it is let go.</summary>
public sealed class HeldClicks : Component
{
    const float FirstAfter = 0.5f, NextAfter = 0.35f, Quicker = 0.85f, Least = 0.07f;

    Button button = null!;
    Func<bool> goesOn = null!;
    float wait, pause;

    /// <param name="button">Nothing that asks or destroys: nobody can stop in time.</param>
    /// <param name="goesOn">Asked before each click but that of the release. Once it says no, the button must be let go first.</param>
    public static void Add(Button button, Func<bool> goesOn)
    {
        var clicks = button.Get<HeldClicks>() ?? button.Object.Add<HeldClicks>();
        (clicks.button, clicks.goesOn) = (button, goesOn);
    }

    public override void Step()
    {
        if (!button.Held)
        {
            (wait, pause, button.ClickedHeld) = (FirstAfter, NextAfter, false);
            return;
        }
        wait -= Clock.RealDelta;
        if (wait > 0) return;
        wait = goesOn() && button.ClickHeld() ? pause : float.PositiveInfinity;
        pause = MathF.Max(pause * Quicker, Least);
    }
}
