namespace Nightward.Engine;

/// A shown component that moves on by itself in the animation phase: clips and effects by frame time, tweens by real time.
public interface IAnimated
{
    void Animate(float delta, float realDelta);
}
