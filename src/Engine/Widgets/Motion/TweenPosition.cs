using System.Numerics;

namespace Nightward.Engine;

/// <summary>Moves between two places relative to the parent.</summary>
public sealed class TweenPosition : Tween
{
    [Authored] public Vector3 From { get; set; }
    [Authored] public Vector3 To { get; set; }

    protected override void Apply(float place) => Object.LocalPosition = From + (To - From) * place;
}
