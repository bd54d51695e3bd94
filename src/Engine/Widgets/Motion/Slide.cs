using System.Numerics;

namespace Nightward.Engine;

/// Slides its object between two places in real time. Showing it puts it at the start; turning it round half-way goes back from where it is.
public sealed class Slide : Component, IAnimated
{
    float factor, wait;
    bool running;

    [Authored] public Vector3 From { get; set; }
    [Authored] public Vector3 To { get; set; }
    [Authored] public float Seconds { get; set; } = 0.25f;
    /// Starts by itself when shown.
    [Authored] public bool OnShow { get; set; } = true;
    [Authored] public float Delay { get; set; }

    /// On its way to `To`, or there.
    public bool Out { get; private set; }

    public readonly Handlers Finished = new();

    public override void Shown()
    {
        factor = 0;
        running = Out = false;
        Place();
        if (OnShow) Go(true, Delay);
    }

    /// To the end, or back to the start.
    public void Go(bool toEnd, float delay = 0)
    {
        Out = toEnd;
        wait = delay;
        running = true;
    }

    public void Animate(float delta, float realDelta)
    {
        if (!running) return;
        wait -= realDelta;
        if (wait > 0) return;
        float step = Math.Min(realDelta, -wait);
        wait = 0;
        factor = Math.Clamp(factor + (Seconds > 0 ? step / Seconds : 1) * (Out ? 1 : -1), 0, 1);
        Place();
        if (factor != (Out ? 1 : 0)) return;
        running = false;
        Finished.Call(Object);
    }

    void Place() => Object.LocalPosition = Vector3.Lerp(From, To, factor * factor * (3 - 2 * factor));
}
