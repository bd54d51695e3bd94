using System.Numerics;

namespace Nightward.Engine;

public sealed class TweenScale : Tween
{
    [Authored] public Vector3 From { get; set; } = new(0.1f);
    [Authored] public Vector3 To { get; set; } = Vector3.One;

    protected override void Apply(float place) => Object.LocalScale = From + (To - From) * place;
}
