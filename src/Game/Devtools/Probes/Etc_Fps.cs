/*
 * Keeps a running average of the frame time and writes its inverse, rounded up, to a label.
 */
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows the frames in a second, smoothed.</summary>
public sealed class Etc_Fps : Component
{
    const float Smoothing = 0.1f;

    public Label Label_Fps = null!;
    [NotAuthored] public float deltaTime;

    public override void Step()
    {
        deltaTime += (Clock.FrameDelta - deltaTime) * Smoothing;
        // The average climbs from 0, so early readings are high: steady frames of 1/60 s first
        // show about 600.
        if (deltaTime > 0) Label_Fps.Text = Num.Text((int)MathF.Ceiling(1 / deltaTime));
    }
}
