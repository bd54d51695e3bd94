using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Something that no speech bubble may cover: a sign, an arrow, a counter, another bubble. It stands in the stage or on the interface.</summary>
public sealed class KeepClear : Component
{
    internal static readonly List<KeepClear> All = [];

    /// <summary>The rectangle, in the object's own space.</summary>
    public Vector2 Middle, Size;
    internal SpeechBubble? Bubble;

    public override void Shown() => All.Add(this);

    public override void Hidden() => All.Remove(this);

    /// <summary>Its corners where it stands.</summary>
    internal (Vector3 Low, Vector3 High) Corners() => (Object.ToWorld(new(Middle - Size / 2, 0)), Object.ToWorld(new(Middle + Size / 2, 0)));

    /// <summary>Its corners in the world of the interface camera.</summary>
    internal (Vector3 Low, Vector3 High) Corners(AttachUi viewer)
    {
        var (a, b) = Corners();
        if (Object.Layer != viewer.Object.Layer) (a, b) = (viewer.GetAttacPos(a), viewer.GetAttacPos(b));
        return (Vector3.Min(a, b), Vector3.Max(a, b));
    }
}
