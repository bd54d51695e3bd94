using System.Numerics;

namespace Nightward.Engine;

/// <summary>An axis-aligned box that rays hit. Centre and size are taken as authored, without
/// the object's turn and scale; layer and tag are the object's.</summary>
public sealed class Box : Component
{
    Vector3 center, size = Vector3.One;
    internal Box? NextOnObject;
    internal Vector4 Low, High;   // as the rays know it; w is 0
    internal int FirstCell = -1, LastCell, FiledLayer;   // the columns in which the rays have it
    internal bool IsChanged;

    [Authored]
    public Vector3 Center
    {
        get => center;
        set { center = value; Rays.Changed(this); }
    }

    [Authored]
    public Vector3 Size
    {
        get => size;
        set { size = value; Rays.Changed(this); }
    }

    public Vector3 WorldLow => Object.Position + center - size * 0.5f;
    public Vector3 WorldHigh => Object.Position + center + size * 0.5f;
}
