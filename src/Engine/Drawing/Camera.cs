using System.Numerics;

namespace Nightward.Engine;

/// <summary>Looks along its +z. What stands at its own height and side is in the middle of the picture.
/// Things at the depth `Focus` always show at the size that `Size` says; with an `EyeDistance` what is farther away shrinks, as through a long lens.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> shown = [];

    string sees = "";

    /// <summary>Half the height of the picture in world units.</summary>
    public float Size = 1.7f;

    /// <summary>Lower ones are drawn first.</summary>
    public int Order;

    /// <summary>Distance of the eye from the plane in focus; 0 looks everywhere straight ahead.</summary>
    public float EyeDistance;

    /// <summary>How far the eye is above the middle of the picture: it sees the tops of what stands below it.</summary>
    public float EyeHeight;

    /// <summary>Distance from the camera to the plane in focus.</summary>
    public float Focus = 20;

    public float Near = 0.1f, Far = 100;

    /// <summary>Shows widgets, and solid things at their place among them.</summary>
    public bool Interface;

    /// <summary>Names of the layers that it shows; "" for all.</summary>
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

    /// <summary>The same as a set.</summary>
    public int Layers { get; set; } = Engine.Layers.All;

    /// <summary>Where it draws to; none for the window.</summary>
    public RenderTarget? Target { get; set; }

    /// <summary>What it has drawn for the window is drawn over through this material's shader, which reads a copy of half the size as "Picture".</summary>
    public Material? Filter { get; set; }

    /// <summary>With these the filter reads its own results in place of that copy.</summary>
    public FilterPasses? Passes { get; set; }

    public float Aspect => (float)Screen.Width / Screen.Height;

    public override void Shown() => shown.Add(this);
    public override void Hidden() => shown.Remove(this);

    /// <summary>The world's cameras, first drawn first.</summary>
    internal static void InOrder(List<Camera> into)
    {
        into.Clear();
        foreach (var camera in shown)
        {
            if (camera.Interface || !camera.Enabled) continue;
            int at = into.Count;
            while (at > 0 && into[at - 1].Order > camera.Order) at--;
            into.Insert(at, camera);
        }
    }

    /// <summary>x and y from 0 to 1 across the picture and beyond, z the depth before the camera.</summary>
    public Vector3 ToViewport(Vector3 world)
    {
        Vector3 p = Vector3.Transform(world - Object.Position, Quaternion.Conjugate(Object.Rotation));
        float shrink = Shrink(p.Z);
        return new(0.5f + p.X / shrink / (2 * Size * Aspect), 0.5f + (p.Y + EyeHeight * (shrink - 1)) / shrink / (2 * Size), p.Z);
    }

    /// <summary>Where something is seen on the plane in focus, for a camera that isn't turned.</summary>
    internal Vector2 InFocus(Vector3 world)
    {
        Vector3 eye = Object.Position, p = world - eye;
        float shrink = Shrink(p.Z);
        return new(eye.X + p.X / shrink, eye.Y + (p.Y + EyeHeight * (shrink - 1)) / shrink);
    }

    public Vector3 FromViewport(Vector3 viewport)
    {
        float shrink = Shrink(viewport.Z);
        Vector3 p = new((viewport.X - 0.5f) * 2 * Size * Aspect * shrink, (viewport.Y - 0.5f) * 2 * Size * shrink - EyeHeight * (shrink - 1), viewport.Z);
        return Object.Position + Vector3.Transform(p, Object.Rotation);
    }

    /// <summary>The point that is so much nearer and shows at the same place.</summary>
    public Vector3 Nearer(Vector3 world, float by) => FromViewport(ToViewport(world) - new Vector3(0, 0, by));

    /// <summary>The ray into the scene through a pixel, counted from the lower left.</summary>
    public void ScreenRay(Vector2 pixel, out Vector3 start, out Vector3 direction)
    {
        float x = pixel.X / Screen.Width, y = pixel.Y / Screen.Height;
        start = FromViewport(new(x, y, Nearest));
        direction = Vector3.Normalize(FromViewport(new(x, y, Focus + 1)) - start);
    }

    /// <summary>The point in focus under a pixel, counted from the lower left.</summary>
    public Vector3 ToWorld(Vector2 pixel) => FromViewport(new(pixel.X / Screen.Width, pixel.Y / Screen.Height, Focus));

    /// <summary>How much of the world the picture shows from its lower to its upper edge, as deep as this place.</summary>
    internal float HeightAt(Vector3 place) => 2 * Size * Shrink(ToViewport(place).Z);

    float Nearest => EyeDistance > 0 ? MathF.Max(Near, Focus - EyeDistance * 0.95f) : Near;

    float Shrink(float depth) => EyeDistance > 0 ? MathF.Max(1 + (depth - Focus) / EyeDistance, 0.01f) : 1;

    /// <summary>From the world into the picture, for row vectors.</summary>
    internal Matrix4x4 Projection(float aspect)
    {
        float near = Nearest, bend = EyeDistance > 0 ? 1 / EyeDistance : 0;
        float wNear = 1 + (near - Focus) * bend, wFar = 1 + (Far - Focus) * bend, depth = (wNear + wFar) / (Far - near);
        float y = 1 / Size, x = y / aspect;
        var view = Matrix4x4.CreateTranslation(-Object.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Object.Rotation));
        return view * new Matrix4x4(
            x, 0, 0, 0,
            0, y, 0, 0,
            0, EyeHeight * bend * y, depth, bend,
            0, -EyeHeight * bend * Focus * y, -wNear - depth * near, 1 - Focus * bend);
    }
}
