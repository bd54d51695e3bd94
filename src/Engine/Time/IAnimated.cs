namespace Nightward.Engine;

/// <summary>A shown component that moves on by itself in the animation phase: clips and effects by frame time, tweens by real time.</summary>
public interface IAnimated
{
    void Animate(float delta, float realDelta);
}
