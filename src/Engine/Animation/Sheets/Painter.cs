/*
 * Rasterizes skinned meshes in software and writes a PNG. The constructor lays down a background,
 * Draw moves, lights and fills a mesh into the light and depth buffers, and Save averages the
 * result and puts captions on top. Both buffers last as long as the painter, so several meshes
 * drawn into one picture hide each other by depth. Ground ignores depth and has to come before the
 * figures that stand on it. Callers give sizes and places in finished pixels; the buffers are Fine
 * times larger each way.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Nightward.Engine;

/// Draws figures into a picture without a window or a graphics card: for sheets that authors look at.
sealed class Painter
{
    const int Fine = 2;   // pixels are drawn smaller and then averaged

    static readonly Vector3 lamp = Vector3.Normalize(new(0.55f, 0.65f, -0.6f)), moon = Vector3.Normalize(new(-0.7f, 0.5f, 0.25f));

    readonly int width, height;
    readonly Vector3[] light;
    readonly float[] depth;
    readonly List<(string Text, float X, float Y, float Size, bool Bright)> captions = [];

    internal Painter(int width, int height)
    {
        (this.width, this.height) = (width * Fine, height * Fine);
        light = new Vector3[this.width * this.height];
        depth = new float[light.Length];
        Array.Fill(depth, float.MaxValue);
        // A backdrop in linear light that fades from 1.6 times the colour at the top to about 0.6
        // at the bottom.
        for (int i = 0; i < light.Length; i++) light[i] = new Vector3(0.016f, 0.022f, 0.045f) * (1.6f - i / (float)light.Length);
    }

    /// <summary>
    /// Only remembers the text; Save draws it at full size, after the averaging, so it lies over
    /// all figures.
    /// </summary>
    internal void Write(string text, float x, float y, float size, bool bright = true) => captions.Add((text, x, y, size, bright));

    /// A level line for the ground.
    internal void Ground(float x, float y, float length)
    {
        // Fine rows of samples make a line one finished pixel high. The check of px and py cuts it
        // off at the picture's edge.
        for (int py = (int)(y * Fine); py < (int)(y * Fine) + Fine; py++)
            for (int px = (int)(x * Fine); px < (int)((x + length) * Fine); px++)
                if (px >= 0 && px < width && py >= 0 && py < height) light[py * width + px] = new(0.08f, 0.1f, 0.16f);
    }

    /// The world point (0, 0, 0) comes to the pixel; one unit is as many pixels as given.
    internal void Draw(SkinnedMesh mesh, ReadOnlySpan<Matrix4x4> bones, float atX, float atY, float unit)
    {
        var points = new Vector3[mesh.VertexCount];
        var colors = new Vector3[mesh.VertexCount];
        for (int i = 0; i < points.Length; i++)
        {
            var place = Vector3.Zero;
            var normal = Vector3.Zero;
            for (int k = 0; k < 4; k++)
            {
                float weight = mesh.BoneWeights[i * 4 + k];
                if (weight == 0) continue;
                var bone = bones[mesh.BoneIndices[i * 4 + k]];
                place += Vector3.Transform(mesh.Positions[i], bone) * weight;
                normal += Vector3.TransformNormal(mesh.Normals[i], bone) * weight;
            }
            // There is no perspective: z is kept only for depth. Picture rows count downward, so y
            // is subtracted.
            points[i] = new((atX + place.X * unit) * Fine, (atY - place.Y * unit) * Fine, place.Z);
            colors[i] = Lit(mesh, i, Vector3.Normalize(normal));
        }
        for (int i = 0; i < mesh.Triangles.Length; i += 3) Fill(points, colors, mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2]);
    }

    /// <summary>
    /// Lights one vertex; Fill blends the results across the triangle. The view runs along z, so
    /// normal.Z near 0 marks the outline, where the rim is strongest: at 0.5 only an eighth of it
    /// is left. The fourth colour byte leads from the lit colour to one that ignores the lamps.
    /// </summary>
    static Vector3 Lit(SkinnedMesh mesh, int i, Vector3 normal)
    {
        var color = new Vector3(mesh.Colors[i * 4], mesh.Colors[i * 4 + 1], mesh.Colors[i * 4 + 2]) / 255;
        // Squaring brings the stored colour into roughly linear light, and the square root in Save
        // undoes it: 128 becomes 0.25 here and would come out as 128 again.
        color *= color;
        float glow = mesh.Colors[i * 4 + 3] / 255f;
        float warm = MathF.Max(0, Vector3.Dot(normal, lamp)), cool = MathF.Max(0, Vector3.Dot(normal, moon));
        float rim = MathF.Pow(1 - MathF.Abs(normal.Z), 3) * (0.4f + 0.6f * MathF.Max(0, normal.Y));
        var lit = new Vector3(0.26f, 0.32f, 0.5f) * (0.75f + 0.25f * normal.Y) + new Vector3(1.25f, 1.0f, 0.74f) * warm + new Vector3(0.15f, 0.25f, 0.45f) * cool;
        return Vector3.Lerp(color * lit + new Vector3(0.12f, 0.17f, 0.26f) * rim, color * 1.6f, glow);
    }

    void Fill(Vector3[] points, Vector3[] colors, int a, int b, int c)
    {
        Vector3 p = points[a], q = points[b], r = points[c];
        // Twice the signed area. Flipping y makes triangles that face the viewer positive; those
        // without area drop out here too, before anything is divided by it.
        float area = (q.X - p.X) * (r.Y - p.Y) - (q.Y - p.Y) * (r.X - p.X);
        if (area <= 0) return;   // seen from behind
        // The box is cut to the picture, so for a triangle wholly outside it the loops run zero
        // times.
        int left = Math.Max(0, (int)MathF.Min(p.X, MathF.Min(q.X, r.X))), right = Math.Min(width - 1, (int)MathF.Max(p.X, MathF.Max(q.X, r.X)) + 1);
        int top = Math.Max(0, (int)MathF.Min(p.Y, MathF.Min(q.Y, r.Y))), bottom = Math.Min(height - 1, (int)MathF.Max(p.Y, MathF.Max(q.Y, r.Y)) + 1);
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                // The shares of the three corners at the middle of the sample. They add up to 1,
                // and a negative one means that the sample lies outside the triangle.
                float u = ((q.X - px) * (r.Y - py) - (q.Y - py) * (r.X - px)) / area, v = ((r.X - px) * (p.Y - py) - (r.Y - py) * (p.X - px)) / area, w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0) continue;
                float z = u * p.Z + v * q.Z + w * r.Z;
                int at = y * width + x;
                // Smaller z is nearer. At equal depth the earlier triangle stays, so the order of
                // drawing matters only there.
                if (z >= depth[at]) continue;
                depth[at] = z;
                light[at] = u * colors[a] + v * colors[b] + w * colors[c];
            }
    }

    internal void Save(string path)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width / Fine, height / Fine, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        for (int y = 0; y < height / Fine; y++)
            for (int x = 0; x < width / Fine; x++)
            {
                var sum = Vector3.Zero;
                // Each sample is clamped and brought back by the root before averaging, so a glow
                // far above 1 can't outweigh its neighbours at an edge. For k = 3 the sample is
                // one row down and one column right.
                for (int k = 0; k < Fine * Fine; k++) sum += Vector3.SquareRoot(Vector3.Clamp(light[(y * Fine + k / Fine) * width + x * Fine + k % Fine], Vector3.Zero, Vector3.One));
                sum *= 255f / (Fine * Fine);
                // Red goes into the lowest byte, which comes first in memory on little-endian
                // machines, as Rgba8888 wants it.
                pixels[y * (width / Fine) + x] = (uint)sum.X | (uint)sum.Y << 8 | (uint)sum.Z << 16 | 255u << 24;
            }
        using (var canvas = new SKCanvas(bitmap))
        using (var paint = new SKPaint { IsAntialias = true })
            foreach (var (text, x, y, size, bright) in captions)
            {
                using var font = new SKFont(SKTypeface.Default, size);
                paint.Color = bright ? new SKColor(0xff, 0xc2, 0x3c) : new SKColor(0x8a, 0x96, 0xb8);
                canvas.DrawText(text, x, y, font, paint);
            }
        // An existing picture at this path is overwritten.
        using var file = File.Create(path);
        bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
