using System.Numerics;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>Who is hidden by giants or a crowd is seen through them, in his own colours and with a rim, never through walls:
/// who hides him leaves a mark in the alpha of the picture, and only there he shows.</summary>
static class SeenThrough
{
    /// <summary>From this height on a body hides all of him.</summary>
    const float Giant = 0.72f;
    /// <summary>How far a body reaches around its spine, by its height.</summary>
    const float Girth = 0.24f;
    const float Strength = 0.86f, FadeTime = 0.04f;
    /// <summary>Of the light round him, that lies over flashes and blood: along his edge, and farther out, where it fades.</summary>
    const float Edge = 0.32f, Halo = 0.13f, EdgeTime = 0.12f;
    /// <summary>A crowd steps back before him from here on, and he comes forward.</summary>
    const float Close = 0.45f, Away = 1.3f, Lit = 0.4f;

    static readonly Material shape = new() { Shader = "outline" }, rim = new() { Shader = "outline", Look = "RIM", Numbers = "_Width=0.01" },
        halo = new() { Shader = "outline", Look = "RIM", Numbers = "_Width=0.022" };
    static readonly List<Figure> figures = [], before = [];
    /// <summary>All that he wears and holds, then he.</summary>
    static readonly List<Figure> parts = [];
    /// <summary>His head, chest and hips, and how much of each is still seen.</summary>
    static readonly Vector3[] places = new Vector3[3];
    static readonly float[] seen = new float[3];
    static Figure? hidden;
    static float shown;
    /// <summary>How much he is in the thick of it, and how much in a crowd that leaves him some room.</summary>
    static float thick, crowded;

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
        Vector3 feet = hidden.Object.Position;
        (places[0], places[2]) = SpineOf(hidden);
        places[1] = (places[0] + places[2]) / 2;
        for (int i = 0; i < seen.Length; i++) seen[i] = 1;
        float near = 0, around = 0;
        foreach (var figure in figures)
        {
            if (Hides(figure, feet)) before.Add(figure);
            near += Crowds(figure, feet);
            if (figure.Wearer() == figure) around += ClosenessOf(figure);
        }
        crowded = FadeTo(Math.Clamp((around - 0.8f) / 1.2f, 0, 1), crowded, EdgeTime);
        thick = FadeTo(near >= 2 ? 1 : 0, thick, EdgeTime);
        float wanted = Math.Clamp((0.85f - (seen[0] + seen[1] + seen[2]) / seen.Length) * 6, 0, 1);
        shown = FadeTo(wanted, shown, FadeTime);
        if (shown < 0.02f) before.Clear();
        if (before.Count == 0 && !HasEdge) return;
        foreach (var figure in figures)
            if (figure.Wearer() == hidden) parts.Insert(figure == hidden ? parts.Count : 0, figure);
    }

    static float FadeTo(float wanted, float now, float time) => wanted + (now - wanted) * MathF.Exp(-Clock.RealDelta / time);

    static bool HasEdge => thick > 0.02f;

    /// <summary>One at arm's length is no crowd yet, but a giant is.</summary>
    static int Crowds(Figure figure, Vector3 feet)
    {
        const float Arm = 0.55f, Reach = 0.7f;
        if (figure == hidden || figure.Dark || figure.Wearer() != figure) return 0;
        Vector3 way = figure.Object.Position - feet;
        float height = HeightOf(figure);
        return MathF.Abs(way.X) > MathF.Max(Arm, Reach * height) || MathF.Abs(way.Y) > height ? 0 : height < Giant ? 1 : 2;
    }

    /// <summary>Takes what the figure hides of him from what is seen.</summary>
    static bool Hides(Figure figure, Vector3 feet)
    {
        if (figure == hidden || figure.Dark || figure.Tint.A < 1) return false;
        Vector3 way = figure.Object.Position - feet;
        float height = HeightOf(figure), aside = MathF.Abs(way.X);
        if (aside > height || way.Y > 0.6f || way.Y + height < 0 || figure.Wearer() != figure) return false;
        bool hides = false;
        for (int i = 0; i < seen.Length; i++)
        {
            float part = height < Giant ? PartOfCrowd(figure, height, places[i]) : PartOfGiant(way, height);
            seen[i] *= 1 - part;
            hides |= part > 0;
        }
        return hides;
    }

    /// <summary>His arms reach far, and he is too thick to stand behind anybody.</summary>
    static float PartOfGiant(Vector3 way, float height) =>
        way.Y > 0.1f || way.Y + height < 0.3f || way.Z >= 0.3f ? 0 : Math.Clamp((0.8f * height - MathF.Abs(way.X)) / 0.2f, 0, 1);

    /// <summary>Some crawl and some lie on him, so it goes by where head and hips are.</summary>
    static float PartOfCrowd(Figure figure, float height, Vector3 place)
    {
        if (figure.Object.Position.Z > place.Z || figure.Shared!.Skeleton.Head < 0) return 0;
        var (head, hips) = SpineOf(figure);
        Vector2 spine = new(head.X - hips.X, head.Y - hips.Y), from = new(place.X - hips.X, place.Y - hips.Y);
        float along = Math.Clamp(Vector2.Dot(from, spine) / MathF.Max(spine.LengthSquared(), 1e-6f), 0, 1);
        return Math.Clamp((Girth * height - (from - along * spine).Length()) / 0.05f, 0, 1);
    }

    static (Vector3 Head, Vector3 Hips) SpineOf(Figure figure)
    {
        var skeleton = figure.Shared!.Skeleton;
        return (figure.Bones[skeleton.Head].Position, figure.Bones[skeleton.Pelvis].Position);
    }

    /// <summary>In a crowd those near him step back, up to 1, and he comes forward, below 0.</summary>
    internal static float DimOf(Figure figure)
    {
        if (hidden is null || crowded < 0.02f) return 0;
        figure = figure.Wearer();
        return crowded * (figure == hidden ? -Lit : ClosenessOf(figure));
    }

    /// <summary>From 0 to 1; a giant can't be overlooked, nor mistaken for him.</summary>
    static float ClosenessOf(Figure figure)
    {
        if (figure == hidden || figure.Dark || HeightOf(figure) >= Giant) return 0;
        Vector3 way = figure.Object.Position - hidden!.Object.Position;
        return Math.Clamp((Away - MathF.Max(MathF.Abs(way.X), 2 * MathF.Abs(way.Y))) / (Away - Close), 0, 1);
    }

    static float HeightOf(Figure figure) => figure.Mesh!.Bounds.High.Y * figure.Object.Scale.Y;

    /// <summary>What the figure takes from the alpha of the picture.</summary>
    internal static float MarkOf(Renderer renderer) => before.Count > 0 && before.Contains((Figure)renderer) ? Strength * shown : 0;

    internal static void Draw()
    {
        if (before.Count > 0) DrawShapes(hidden!.Outline);
    }

    /// <summary>After all effects. Within his shape nothing is changed, and no wall lets the edge through.</summary>
    internal static void DrawEdge()
    {
        if (hidden is not null && HasEdge) DrawEdge(hidden.Outline * thick);
    }

    static void DrawEdge(Color light)
    {
        Painter.BeginClear();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableDepthTest();
        DrawShapes(shape, Color.White, Rlgl.ZERO, Rlgl.ONE, Rlgl.ZERO);
        Rlgl.EnableDepthTest();
        DrawShapes(rim, light * Edge, Rlgl.DST_ALPHA, Rlgl.ONE, Rlgl.ZERO);
        DrawShapes(halo, light * Halo, Rlgl.DST_ALPHA, Rlgl.ONE, Rlgl.ZERO);
        Painter.EndClear();
        Rlgl.DisableColorBlend();
    }

    /// <summary>Draws a shape that nobody sees.</summary>
    internal static void Rehearse()
    {
        DrawShapes(default);
        DrawEdge(default);
    }

    static void DrawShapes(Color outline)
    {
        Painter.BeginClear();
        // around what is seen of him anyway no mark is left
        DrawShapes(rim, default, Rlgl.ZERO, Rlgl.ONE);
        Rlgl.DisableDepthTest();
        Rlgl.EnableBackfaceCulling();
        DrawShapes(shape, Color.White, Rlgl.ONE_MINUS_DST_ALPHA, Rlgl.DST_ALPHA);
        DrawShapes(rim, outline, Rlgl.ONE_MINUS_DST_ALPHA, Rlgl.DST_ALPHA);
        Rlgl.EnableDepthTest();
        Painter.EndClear();
        Rlgl.DisableColorBlend();
    }

    /// <summary>Every pixel takes the first shape that meets it, which wipes out its mark, or marks it.</summary>
    static void DrawShapes(Material material, Color color, int drawn, int below, int unmarked = Rlgl.ONE)
    {
        Rlgl.SetBlendFactorsSeparate(drawn, below, unmarked, Rlgl.ZERO, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        // nobody is hidden yet when it is rehearsed
        if (parts.Count == 0) Surfaces.Rehearse(Shader.Get(material, "", true), material, true);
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
