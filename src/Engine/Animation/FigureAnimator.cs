namespace Nightward.Engine;

/// Moves the bones of the figure on the same object by clips. Layer 0 moves the whole body, layer 1 covers the upper body by its weight.
public sealed class FigureAnimator : Component, IAnimated
{
    /// How much layer 1 covers layer 0, from 0 to 1.
    public float LayerWeight;

    public float Speed = 1;

    /// Blends over to the clip. Fade and start are fractions of the new clip's length. False when the figure has no such clip: nothing changes then.
    public bool Play(string clip, int layer = 0, float fade = 0, float start = 0) => false;

    /// Holds the pose.
    public void Stop() { }

    public bool Has(string clip) => false;

    /// In seconds; 0 for an unknown clip.
    public float Length(string clip) => 0;

    public bool Loops(string clip) => false;

    /// Name of the clip that the layer plays or holds, or "".
    public string Playing(int layer = 0) => "";

    public void Animate(float delta, float realDelta) { }
}
