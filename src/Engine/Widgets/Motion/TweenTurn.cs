using System.Numerics;

namespace Nightward.Engine;

/// <summary>Turns between two angles in degrees, also by more than a full circle.</summary>
public sealed class TweenTurn : Tween
{
    [Authored] public Vector3 From { get; set; }
    [Authored] public Vector3 To { get; set; } = new(0, 0, -360);

    protected override void Apply(float place) => Object.LocalRotation = Turn.Degrees(From + (To - From) * place);
}
