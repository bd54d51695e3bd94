using System.Numerics;
using Raylib_cs;

namespace Nightward.Engine;

/// Solid things and effects among the widgets: weapons in the bag, figures in a window. They stand in an even light of their own.
static class Solids
{
    /// How far things reach from the plane of the widgets, in halves of the picture.
    const float Depth = 10;

    /// Between `Begin` and `End` things hide each other by their depth; whatever the window shows already lies behind.
    internal static void Begin(Camera camera)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.EnableDepthTest();
        Rlgl.SetCullFace(0);
        float y = 1 / camera.Size, x = y * Screen.Height / Screen.Width;
        var view = Matrix4x4.CreateTranslation(-camera.Object.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(camera.Object.Rotation));
        Painter.SetCamera(view * new Matrix4x4(x, 0, 0, 0, 0, y, 0, 0, 0, 0, y / Depth, 0, 0, 0, 0, 1), camera.Object.Position);
        Surfaces.Begin("STUDIO");
        Painter.BeginClear();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    /// `alpha` is that of the widgets above it.
    internal static void Draw(Renderer renderer, float alpha)
    {
        if (!renderer.Enabled) return;
        var place = renderer.Object.Matrix;
        if (renderer is Model { Data: { } mesh })
        {
            Surfaces.Draw(renderer, mesh, place, default, default, renderer.Tint.A * alpha);
            if (mesh.Glow.VertexCount > 0) Surfaces.DrawGlow(renderer, mesh, place);
        }
        else if (renderer is Figure { Mesh: not null }) Surfaces.Draw(renderer, null, place, default, default, renderer.Tint.A * alpha);
        else renderer.AddQuads();
    }

    internal static void End()
    {
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        LooseQuads.Draw();
        Painter.EndClear();
        Rlgl.SetCullFace(1);
        Rlgl.DisableDepthTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }
}
