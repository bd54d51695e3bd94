namespace Nightward.Engine;

/// <summary>What a point of a body looks like. The colour's alpha is how much of it shines by itself.</summary>
readonly record struct Paint(Color Color, Stuff Stuff)
{
    internal static Paint Blend(Paint a, Paint b, float t) => new(Color.Blend(a.Color, b.Color, t), Stuff.Blend(a.Stuff, b.Stuff, Math.Clamp(t, 0, 1)));
}
