using System.Numerics;

namespace Nightward.Engine;

/// <summary>The nearest box that a ray met.</summary>
public struct Hit
{
    public Vector3 Point;
    public float Distance;
    public Box? Box;

    public readonly SceneObject? Object => Box?.Object;
    public readonly SceneObject? Parent => Box?.Object.Parent;
    public readonly string Tag => Box?.Object.Tag ?? "";
}
