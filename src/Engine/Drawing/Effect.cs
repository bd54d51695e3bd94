namespace Nightward.Engine;

/// A particle effect from content/effects. It starts anew each time it is shown and follows frame time.
public sealed class Effect : Renderer, IAnimated
{
    string recipe = "";

    /// Name of the recipe below content/effects.
    [Authored]
    public string Recipe
    {
        get => recipe;
        set => recipe = value;
    }

    /// Switches the object off when the effect is over, which gives a pooled copy back.
    public bool HideAtEnd = true;

    /// Seconds since it was shown.
    public float Time { get; private set; }

    /// Seconds from start to end; 0 for one that goes on until it is hidden.
    public float Duration { get; private set; }

    /// Life of its particles as they start.
    public float StartLifetime { get; private set; }

    public override void Shown() => Restart();

    public void Restart() => Time = 0;

    public void Animate(float delta, float realDelta) => Advance(delta);

    /// Moves it on by this much, also when time stands still.
    public void Advance(float seconds) => Time += seconds;
}
