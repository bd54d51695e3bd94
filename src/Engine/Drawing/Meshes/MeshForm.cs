using System.Numerics;

namespace Nightward.Engine;

/// <summary>Paints light and shade on a thing, as on a toy: wherever it stands, it has a bright side, a cool dark one and a shine.</summary>
static class MeshForm
{
    /// <summary>Who looks at it stands before it, so what faces away is left out.</summary>
    const float Unseen = 0.6f;

    static readonly Vector3 sun = Vector3.Normalize(new(-0.5f, 0.72f, -0.5f)), shine = Vector3.Normalize(new(-0.36f, 0.56f, -0.75f));
    static readonly Vector3 shade = new(0.5f, 0.44f, 0.62f), lit = new(1.12f, 1.09f, 1.02f);

    internal static void Paint(MeshData mesh)
    {
        mesh.IsToy = true;
        var part = mesh.Body;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        part.Bounds(ref low, ref high);
        part.LeaveOutBacks(Unseen);
        part.Repaint(v => Painted(v, (v.At.Y - low.Y) / MathF.Max(high.Y - low.Y, 0.01f)));
    }

    static Vertex Painted(in Vertex v, float up)
    {
        // what shines by itself has no shade
        float own = Smooth(0.5f, 0.85f, v.Glow / 255f);
        Vector3 n = v.Normal, color = new(v.Color.R, v.Color.G, v.Color.B);
        // white goes over to blue, but yellow to brown, not to olive
        Vector3 dark = Vector3.Lerp(shade, color * (shade.X / MathF.Max(MathF.Max(color.X, color.Y), MathF.Max(color.Z, 0.01f))), 0.5f);
        Vector3 light = Vector3.Lerp(dark, lit, Smooth(-0.45f, 0.85f, Vector3.Dot(n, sun))) * (0.8f + 0.2f * Smooth(0, 0.5f, up));
        Vector3 painted = color * light;
        painted += (0.5f * color + new Vector3(0.3f)) * Smooth(0.9f, 0.985f, Vector3.Dot(n, shine));
        painted = Vector3.Lerp(painted, color, own);
        return new(v.At, n, new Color(painted.X, painted.Y, painted.Z), v.Glow / 255f, v.Sway);
    }

    static float Smooth(float from, float to, float x) => Blend.Soft((x - from) / (to - from));
}
