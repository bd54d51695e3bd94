using System.Numerics;

namespace Nightward.Engine;

/// Looks along its +z. What stands at its own height and side is in the middle of the picture.
public sealed class Camera : Component
{
    /// Half the height of the picture in world units.
    public float Size = 1.7f;

    /// Lower ones are drawn first.
    public int Order;

    /// Shows widgets, and solid things at their place among them.
    public bool Interface;

    /// Names of the layers that it shows; "" for all.
    [Authored]
    public string Sees
    {
        get => sees;
        set
        {
            sees = value;
            Layers = value.Length == 0 ? Engine.Layers.All : Engine.Layers.Mask(value.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        }
    }
    string sees = "";

    /// The same as a set.
    public int Layers { get; set; } = Engine.Layers.All;

    public float Aspect => (float)Screen.Width / Screen.Height;

    /// x and y from 0 to 1 across the picture and beyond, z the depth before the camera.
    public Vector3 ToViewport(Vector3 world)
    {
        Vector3 p = Vector3.Transform(world - Object.Position, Quaternion.Conjugate(Object.Rotation));
        return new(0.5f + p.X / (2 * Size * Aspect), 0.5f + p.Y / (2 * Size), p.Z);
    }

    public Vector3 FromViewport(Vector3 viewport) => Object.Position + Vector3.Transform(
        new Vector3((viewport.X - 0.5f) * 2 * Size * Aspect, (viewport.Y - 0.5f) * 2 * Size, viewport.Z), Object.Rotation);

    /// The ray into the scene through a pixel, counted from the lower left.
    public void ScreenRay(Vector2 pixel, out Vector3 start, out Vector3 direction)
    {
        start = ToWorld(pixel);
        direction = Object.Forward;
    }

    /// The point at the camera's own depth under a pixel, counted from the lower left.
    public Vector3 ToWorld(Vector2 pixel) => FromViewport(new(pixel.X / Screen.Width, pixel.Y / Screen.Height, 0));
}
