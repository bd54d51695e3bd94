using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One of the dead on his way: he shuffles to the left up to his place in the picture, and waits there.</summary>
public sealed class PictureWalker : Component
{
    public float To, Pace = 0.2f;

    public override void Step()
    {
        Object.LocalPosition -= new Vector3(Pace * Clock.Delta, 0, 0);
        if (Object.LocalPosition.X > To) return;
        if (Get<FigureAnimator>() is { } animator) animator.Play("wait01");
        Enabled = false;
    }
}
