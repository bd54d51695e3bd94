using System.Numerics;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>Solid things and effects among the widgets: weapons in the bag, figures in a window. They stand in an even light of their own.</summary>
static class Solids
{
    /// <summary>How far things reach from the plane of the widgets, in halves of the picture.</summary>
    const float Depth = 10;
    /// <summary>With its samples a picture as large as the window would take as much memory as all others together.</summary>
    const int Samples = 4, Round = 256, Strip = 256;
    const string Studio = "STUDIO";

    static readonly Material plain = new();
    static readonly List<(Renderer Renderer, float Alpha)> solid = [], loose = [];
    static Camera camera = null!;
    static Picture? picture;
    static GpuMesh? screen;
    static Area area, clip;

    /// <summary>Between `Begin` and `End` things hide each other by their depth; whatever the window shows already lies behind.</summary>
    internal static void Begin(Camera seenBy, in Area within)
    {
        Rlgl.DrawRenderBatchActive();
        camera = seenBy;
        clip = within;
        area = new(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        solid.Clear();
        loose.Clear();
    }

    /// <summary>`alpha` is that of the widgets above it.</summary>
    internal static void Draw(Renderer renderer, float alpha)
    {
        switch (renderer)
        {
            case { Enabled: false }: break;
            case Model { Data: { } mesh }:
                solid.Add((renderer, alpha));
                Cover(renderer.Object.Matrix, mesh.Low, mesh.High);
                break;
            case Figure { Still: true, Mesh.Bounds: var (low, high) }:
                solid.Add((renderer, alpha));
                Cover(renderer.Object.Matrix, low, high);
                break;
            case Figure { Mesh: not null }:
                solid.Add((renderer, alpha));
                Cover(renderer.Object.Matrix, new(-0.6f, -0.3f, -0.6f), new(0.6f, 1.1f, 0.6f));
                break;
            case Effect or Line or Trail:
                loose.Add((renderer, alpha));
                break;
        }
    }

    static void Cover(in Matrix4x4 place, Vector3 low, Vector3 high)
    {
        float pixels = Screen.Height / (2 * camera.Size);
        var turn = Quaternion.Conjugate(camera.Object.Rotation);
        for (int i = 0; i < 8; i++)
        {
            Vector3 corner = new((i & 1) == 0 ? low.X : high.X, (i & 2) == 0 ? low.Y : high.Y, (i & 4) == 0 ? low.Z : high.Z);
            Vector3 p = Vector3.Transform(Vector3.Transform(corner, place) - camera.Object.Position, turn) * pixels;
            float x = p.X + Screen.Width / 2f, y = p.Y + Screen.Height / 2f;
            area = new(MathF.Min(area.Left, x), MathF.Min(area.Bottom, y), MathF.Max(area.Right, x), MathF.Max(area.Top, y));
        }
    }

    internal static void End()
    {
        float y = 1 / camera.Size, x = y * Screen.Height / Screen.Width;
        var view = Matrix4x4.CreateTranslation(-camera.Object.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(camera.Object.Rotation));
        Painter.SetCamera(view * new Matrix4x4(x, 0, 0, 0, 0, y, 0, 0, 0, 0, y / Depth, 0, 0, 0, 0, 1));
        BeginStudio();
        if (solid.Count > 0) DrawSolid();
        if (loose.Count > 0) DrawLoose();
        Window.RestoreState();
    }

    /// <summary>Uses every program once, for nothing that can be seen.</summary>
    internal static void Rehearse()
    {
        BeginStudio();
        BeginPicture(0, 0, 1, 1);
        Surfaces.Rehearse(Shader.Get(plain, Studio, false), plain, false);
        Surfaces.Rehearse(Shader.Get(plain, Studio, true), plain, true);
        BeginGlow();
        Surfaces.RehearseGlow();
        Paste(0, 0, 1, 1);
        Rlgl.EnableScissorTest();
        LooseQuads.Rehearse();
        Rlgl.DisableScissorTest();
        Rlgl.EnableBackfaceCulling();
    }

    static void BeginStudio()
    {
        Surfaces.Begin(Studio);
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactorsSeparate(Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
    }

    /// <summary>Into a picture with smooth edges first, no wider than the things are: strip by strip, from below.</summary>
    static void DrawSolid()
    {
        var seen = area.Grown(2).Common(clip).Common(new(0, 0, Screen.Width, Screen.Height));
        if (seen.IsEmpty) return;
        int left = (int)seen.Left, bottom = (int)seen.Bottom, width = (int)MathF.Ceiling(seen.Right) - left, height = (int)MathF.Ceiling(seen.Top) - bottom;
        for (int done = 0; done < height; done += Strip) DrawStrip(left, bottom + done, width, Math.Min(height - done, Strip));
    }

    static void DrawStrip(int left, int bottom, int width, int height)
    {
        BeginPicture(left, bottom, width, height);
        foreach (var (renderer, alpha) in solid)
            Surfaces.Draw(renderer, (renderer as Model)?.Data, renderer.Object.Matrix, default, default, renderer.Tint.A * alpha);
        BeginGlow();
        foreach (var (renderer, _) in solid)
            if (renderer is Model { Data: { Glow.VertexCount: > 0 } mesh }) Surfaces.DrawGlow(renderer, mesh, renderer.Object.Matrix);
        Paste(left, bottom, width, height);
    }

    static void BeginPicture(int left, int bottom, int width, int height)
    {
        if (picture is null || picture.Width < width)
        {
            picture?.Unload();
            picture = new Picture((width + Round - 1) / Round * Round, Strip, true, Samples);
        }
        picture.Use();
        Rlgl.Viewport(-left, -bottom, Screen.Width, Screen.Height);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(0, 0, width, height);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(0);
    }

    static void BeginGlow()
    {
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
    }

    static void Paste(int left, int bottom, int width, int height)
    {
        Rlgl.EnableDepthMask();
        Rlgl.SetCullFace(1);
        Rlgl.DisableDepthTest();
        picture!.Resolve(width, height);

        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Screen.Width, Screen.Height);
        Rlgl.Scissor(left, bottom, width, height);
        var paste = Shader.Get("paste");
        paste.Use(plain, Surfaces.Picture);
        paste.Texture("Picture", picture.Texture);
        paste.Set("From", new Vector4(left, bottom, 0, 0));
        (screen ??= GpuMesh.Screen()).Draw();
        Rlgl.DisableScissorTest();
    }

    static void DrawLoose()
    {
        var seen = clip.Common(new(0, 0, Screen.Width, Screen.Height));
        if (seen.IsEmpty) return;
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)seen.Left, (int)seen.Bottom, (int)seen.Width, (int)seen.Height);
        Rlgl.DisableBackfaceCulling();
        foreach (var (renderer, _) in loose) renderer.AddQuads();
        LooseQuads.Draw();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableScissorTest();
    }

    internal static void Forget()
    {
        picture?.Unload();
        screen?.Unload();
        picture = null;
        screen = null;
    }
}
