/*
 * Draws the same world in two ways into one picture and gives the seconds of work for each, so
 * that a caller can set one against the other. Painter and Bare share Begin and End, which clear,
 * light and read back the picture alike; only the loop between them differs. The cameras are asked
 * for once, in the constructor, so the scene has to stand before this is built.
 */
using System.Numerics;
using Nightward.Engine;
using Raylib_cs;
using Camera = Nightward.Engine.Camera;

namespace Nightward.Bench;

/// <summary>The picture of the world twice: as the painter draws it, and by a bare loop that takes
/// the same meshes as they come, each with all that its program needs.</summary>
sealed unsafe class BareLoop : IDisposable
{
    readonly Picture picture = new(1280, 720, true);
    readonly List<Camera> cameras = [];
    /// <summary>
    /// Filled by the solid pass and emptied after the glow pass of each camera. Kept as a field so
    /// that its room is used again.
    /// </summary>
    readonly List<(Renderer, MeshData)> glowing = [];

    internal BareLoop() => Camera.InOrder(cameras);

    internal double Painter()
    {
        double start = Begin();
        foreach (var camera in cameras) Engine.Painter.Draw(camera, camera.Aspect);
        return End(start);
    }

    internal double Bare()
    {
        double start = Begin();
        foreach (var camera in cameras)
        {
            Engine.Painter.SetCamera(camera.Projection(camera.Aspect));
            foreach (var renderer in Engine.Painter.Shown)
            {
                // A camera's layers are a bit mask: with layer 3, a mask of 8 shifted by 3 leaves
                // 1, and the renderer is drawn.
                if (!renderer.Enabled || (camera.Layers >> renderer.Object.Layer & 1) == 0) continue;
                var place = renderer.Object.Matrix;
                var mesh = renderer is Engine.Model model ? model.Data : null;
                // Without mesh data only a Figure that has a mesh goes on; with it, a body without
                // vertices is passed over.
                if (mesh is null ? renderer is not Figure { Mesh: not null } : mesh.Body.VertexCount == 0) continue;
                // A figure brings no bounds of its own here, so a fixed box about its origin
                // stands in: 1.2 wide and deep, 1.4 high. IsSeen then turns the box into one in
                // the world, which is what Surfaces.Draw gets.
                var (low, high) = mesh is null ? (new Vector3(-0.6f, -0.3f, -0.6f), new Vector3(0.6f, 1.1f, 0.6f)) : (mesh.Low, mesh.High);
                if (!IsSeen(camera, place, ref low, ref high)) continue;
                Surfaces.Begin("");
                Surfaces.Draw(renderer, mesh, place, low, high, renderer.Tint.A);
                if (mesh is { Glow.VertexCount: > 0 }) glowing.Add((renderer, mesh));
            }
            // the same picture has the same light cones, shadows, particles and rain
            Engine.Painter.BeginClear();
            foreach (var (renderer, mesh) in glowing) Surfaces.DrawGlow(renderer, mesh, renderer.Object.Matrix);
            glowing.Clear();
            foreach (var renderer in Engine.Painter.Shown)
                if (renderer.Enabled && (camera.Layers >> renderer.Object.Layer & 1) != 0) renderer.AddQuads();
            LooseQuads.Draw();
            Engine.Painter.EndClear();
            // The next camera's solid meshes need blending off, as Begin left it for the first.
            Rlgl.DisableColorBlend();
        }
        return End(start);
    }

    /// <summary>Also gives the box as it stands in the world.</summary>
    static bool IsSeen(Camera camera, in Matrix4x4 place, ref Vector3 low, ref Vector3 high)
    {
        // The corners are copied, as low and high are overwritten while the loop still reads them.
        // The bounds start the wrong way round, so the first corner replaces both.
        Vector3 from = low, to = high, least = new(float.MaxValue), most = new(float.MinValue);
        (low, high) = (least, most);
        // The three low bits of i choose the corner: 5, binary 101, takes the high X, the low Y
        // and the high Z.
        for (int i = 0; i < 8; i++)
        {
            var corner = Vector3.Transform(new((i & 1) == 0 ? from.X : to.X, (i & 2) == 0 ? from.Y : to.Y, (i & 4) == 0 ? from.Z : to.Z), place);
            (low, high) = (Vector3.Min(low, corner), Vector3.Max(high, corner));
            var seen = camera.ToViewport(corner);
            (least, most) = (Vector3.Min(least, seen), Vector3.Max(most, seen));
        }
        // The viewport runs from 0 to 1: a box from -0.2 to 0.1 overlaps it, one from 1.1 to 1.3
        // doesn't. Depth has no say.
        return least.X < 1 && most.X > 0 && least.Y < 1 && most.Y > 0;
    }

    /// <summary>
    /// The clock starts once the layers are gathered, so clearing and lighting count for both ways
    /// alike. End has to follow, for it puts back the face culling and leaves the framebuffer.
    /// </summary>
    double Begin()
    {
        int layers = 0;
        foreach (var camera in cameras) layers |= camera.Layers;
        double start = CpuClock.Now;
        picture.Use();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.SetCullFace(0);
        Engine.Painter.Light(layers);
        return start;
    }

    /// <summary>Reading the picture waits until it is done.</summary>
    double End(double start)
    {
        Rlgl.SetCullFace(1);
        Rlgl.DisableFramebuffer();
        // The pixels come in native memory that the collector doesn't know, so they are freed here
        // at once.
        Raylib.MemFree(Rlgl.ReadTexturePixels(picture.Texture, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8));
        return CpuClock.Now - start;
    }

    public void Dispose() => picture.Unload();
}
