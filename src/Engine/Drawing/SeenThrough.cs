using System.Numerics;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>Whom a giant hides is seen through him, in his own colours and with a thin rim, never through walls:
/// who hides him leaves a mark in the alpha of the picture, and only there he shows. Crowds make room for him by themselves.</summary>
static class SeenThrough
{
    /// <summary>From this height on a body hides him.</summary>
    const float Giant = 0.72f;
    const float Strength = 0.8f, FadeTime = 0.06f;

    static readonly Material shape = new() { Shader = "outline" }, rim = new() { Shader = "outline", Look = "RIM" };
    static readonly List<Figure> figures = [], before = [];
    /// <summary>All that he wears and holds, then he.</summary>
    static readonly List<Figure> parts = [];
    static Figure? hidden;
    static float shown;

    internal static IEnumerable<Material> Materials => [shape, rim];

    /// <summary>Each figure in the picture.</summary>
    internal static void Add(Figure figure)
    {
        figures.Add(figure);
        if (figure.Outline.A > 0) hidden = figure;
    }

    /// <summary>When all are known.</summary>
    internal static void Judge()
    {
        if (hidden is null) return;
        float covered = 0;
        foreach (var figure in figures)
        {
            float part = Covers(figure, hidden.Object.Position);
            if (part <= 0 || figure.Wearer() != figure) continue;
            covered += part;
            before.Add(figure);
        }
        float wanted = Math.Clamp((covered - 0.3f) * 3, 0, 1);
        shown = wanted + (shown - wanted) * MathF.Exp(-Clock.RealDelta / FadeTime);
        if (shown < 0.02f) before.Clear();
        if (before.Count == 0) return;
        foreach (var figure in figures)
            if (figure.Wearer() == hidden) parts.Insert(figure == hidden ? parts.Count : 0, figure);
    }

    /// <summary>How much of who stands there the figure hides, by what is seen of both from the front.</summary>
    static float Covers(Figure figure, Vector3 feet)
    {
        if (figure == hidden || figure.Dark || figure.Tint.A < 1) return 0;
        Vector3 way = figure.Object.Position - feet;
        float height = figure.Mesh!.Bounds.High.Y * figure.Object.Scale.Y, aside = MathF.Abs(way.X);
        // his arms reach far, and he is too thick to stand behind anybody
        return height < Giant || way.Y > 0.1f || way.Y + height < 0.3f || way.Z >= 0.3f ? 0 : Math.Clamp((0.8f * height - aside) / 0.2f, 0, 1);
    }

    /// <summary>What the figure takes from the alpha of the picture.</summary>
    internal static float MarkOf(Renderer renderer) => before.Count > 0 && before.Contains((Figure)renderer) ? Strength * shown : 0;

    internal static void Draw()
    {
        if (before.Count == 0) return;
        Painter.BeginClear();
        // around what is seen of him anyway no mark is left
        DrawShapes(rim, default, Rlgl.ZERO, Rlgl.ONE);
        Rlgl.DisableDepthTest();
        Rlgl.EnableBackfaceCulling();
        DrawShapes(shape, Color.White, Rlgl.ONE_MINUS_DST_ALPHA, Rlgl.DST_ALPHA);
        DrawShapes(rim, hidden!.Outline, Rlgl.ONE_MINUS_DST_ALPHA, Rlgl.DST_ALPHA);
        Rlgl.EnableDepthTest();
        Painter.EndClear();
        Rlgl.DisableColorBlend();
    }

    /// <summary>Every pixel takes the first shape that meets it, which wipes out its mark.</summary>
    static void DrawShapes(Material material, Color color, int drawn, int below)
    {
        Rlgl.SetBlendFactorsSeparate(drawn, below, Rlgl.ONE, Rlgl.ZERO, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        foreach (var part in parts) Surfaces.DrawShape(part, material, color);
    }

    /// <summary>With the picture: a past scene must not live on here.</summary>
    internal static void Forget()
    {
        figures.Clear();
        before.Clear();
        parts.Clear();
        hidden = null;
    }
}
