namespace Nightward.Engine;

/// <summary>Moves a value from one end to the other. Showing the object, or factor 0 and `Enabled`, plays it from its start.</summary>
public abstract class Tween : Component, IAnimated
{
    static readonly Curve smooth = new(new(0, 0), new(1, 1));
    float waited;
    bool back;

    [Authored] public float Seconds { get; set; } = 0.2f;
    /// <summary>Real seconds before it starts.</summary>
    [Authored] public float Delay { get; set; }
    /// <summary>From factor to place between the ends, which it may overshoot.</summary>
    [Authored] public Curve Curve { get; set; } = smooth;
    [Authored] public Repeat Repeat { get; set; }
    /// <summary>Showing the object starts it anew.</summary>
    [Authored] public bool OnShow { get; set; } = true;
    /// <summary>Follows the time scale instead of real time.</summary>
    [Authored] public bool GameTime { get; set; }

    /// <summary>Reached an end and doesn't repeat.</summary>
    public readonly Handlers Finished = new();

    /// <summary>0 at the start, 1 at the end.</summary>
    public float Factor
    {
        get => factor;
        set
        {
            factor = Math.Clamp(value, 0, 1);
            if (factor == 0) waited = 0;
            Apply(Curve.At(factor));
        }
    }
    float factor;

    public override void Shown()
    {
        if (OnShow) Play();
    }

    public void Play()
    {
        back = false;
        Factor = 0;
        Enabled = true;
    }

    /// <summary>From where it is back to the start.</summary>
    public void PlayBack()
    {
        back = true;
        Enabled = true;
    }

    public void Animate(float delta, float realDelta)
    {
        float step = GameTime ? delta : realDelta;
        if (waited < Delay && !back)
        {
            waited += step;
            if (waited < Delay) return;
            step = waited - Delay;
        }
        // standing at its start is not having come back to it
        if (step <= 0 && Seconds > 0) return;
        float next = factor + (Seconds > 0 ? step / Seconds : 1) * (back ? -1 : 1);
        if (next is > 0 and < 1)
        {
            Move(next);
            return;
        }
        switch (Repeat)
        {
            case Repeat.Endless: Move(next - MathF.Floor(next)); break;
            case Repeat.ToAndFro:
                Move(next >= 1 ? 1 : 0);
                back = next >= 1;
                break;
            default:
                Move(next >= 1 ? 1 : 0);
                Enabled = back = false;
                Finished.Call(Object);
                break;
        }
    }

    void Move(float to)
    {
        factor = Math.Clamp(to, 0, 1);
        Apply(Curve.At(factor));
    }

    /// <summary>Puts the value at this place between its ends.</summary>
    protected abstract void Apply(float place);
}
