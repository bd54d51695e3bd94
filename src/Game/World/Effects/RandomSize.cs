using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Makes its object a little bigger or smaller each time it is shown.</summary>
[Agreed]
public sealed class RandomSize : Component
{
    public Vector3 StartSize = Vector3.One;
    public Vector2 Limit = new(-0.05f, 0.05f);

    public override void Shown() => Object.LocalScale = StartSize + new Vector3(Rng.Float(Limit.X, Limit.Y));
}
