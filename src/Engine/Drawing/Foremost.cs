using System.Numerics;

namespace Nightward.Engine;

/// <summary>Whoever has an outline is seen whole before all others, with what he wears and holds, and one line runs round all of it: dark, and in a fight light outside, most where light falls on him.
/// He stays where he is: only his depth in the picture is that of the lane's foremost edge, just behind the fronts of floors and walls.</summary>
static class Foremost
{
    const float All = 100, Lane = -0.3f;

    /// <summary>Where in the depth of the picture he counts, and how much so: he is as flat there as a card, and his line lies behind it. A giant's belly and arms reach out less far.</summary>
    static readonly Vector4 card = new(-0.78f, 0.9f, 0, All), behind = new(-0.63f, 1, 0, All), farther = new(-0.61f, 1, 0, All), others = new(Lane, 0.75f, 0, Lane);
    /// <summary>How much broader his line is in a fight, and what all of it gains before a giant.</summary>
    const float Light = 0.007f, Broader = 0.8f;
    /// <summary>How much flatter than his body a card is.</summary>
    const float Flat = 0.97f;

    static readonly Color ink = new(0.05f, 0.04f, 0.1f), moonlit = new(0.33f, 0.46f, 0.62f);
    static readonly Material line = new() { Shader = "outline" };
    static readonly List<Figure> parts = [];
    /// <summary>From 0 to 1: how far he is seen before a giant.</summary>
    static float before;

    /// <summary>Everybody's dark line has one weight, whatever his size and place: this part of the picture's height, two pixels of 720. Who is filmed from near has one as broad as his body wants it.</summary>
    const float Weight = 2 / 720f, Least = 0.0065f;
    /// <summary>A friend has another one of his own colour outside of it.</summary>
    const float Friend = 0.006f;

    static readonly Material edge = new() { Shader = "outline", Look = "EDGE" };

    /// <summary>Each figure in the picture.</summary>
    internal static void Add(Figure figure)
    {
        if (figure.Wearer().Outline.A > 0) parts.Add(figure);
    }

    /// <summary>Everybody but a giant is a card too, with all that he wears, at the place where he stands: of two who stand in one another one is seen whole, with his edge, before the other.</summary>
    internal static Vector4 DepthOf(Figure figure)
    {
        if (parts.Count == 0) return default;
        if (parts.Contains(figure)) return card;
        var wearer = figure.Wearer();
        float z = wearer.Object.Position.Z;
        return wearer.IsGiant ? others : new(z + Recedes(z), Flat, 0, All);
    }

    /// <summary>How much farther away than it is somebody before the lane counts, as long as there is one to be seen whole.</summary>
    internal static float Recedes(float z) => parts.Count == 0 ? 0 : MathF.Max(Lane - z, 0) * others.Y;

    /// <summary>Where he is seen before this one's body, and how far he shades what is right behind him there: it keeps its hue. Whose eyes flare up is about to strike, and stays as bright as he is.</summary>
    internal static Vector4 ShadedByHim(Figure wearer)
    {
        const float Wide = 0.42f, Fades = 0.35f, Reach = 1.6f, Third = 0.33f;
        if (parts.Count == 0 || parts.Contains(wearer)) return default;
        Vector3 at = wearer.Object.Position, his = parts[0].Wearer().Middle;
        if (!wearer.IsGiant && (wearer.Friend.A > 0 || MathF.Abs(his.X - at.X) > Reach)) return default;
        var viewer = Painter.Viewer!;
        Vector3 seen = viewer.ToViewport(his);
        seen = viewer.FromViewport(seen with { Z = viewer.ToViewport(at).Z });
        float near = MathF.Min(ShaderGlobals.GetFloat(ShaderGlobals.Plays), 1);
        if (wearer.IsGiant)
        {
            float height = Height(wearer);
            float outside = MathF.Max(MathF.Abs(seen.X - at.X) - Wide * height, MathF.Max(at.Y - seen.Y, seen.Y - at.Y - height));
            near *= Math.Clamp(1 - outside / Fades, 0, 1);
            before = MathF.Max(before, near);
        }
        return new(seen.X, seen.Y, Third * near * (1 - wearer.Glare), 0);
    }

    internal static float Height(Figure wearer) => wearer.Mesh is { } body ? body.Bounds.High.Y * wearer.Object.Scale.Y : 0;

    /// <summary>Right after the figure itself. It parts bodies from walls and from each other, and him too while he has no line; nobody has one far behind the lane.</summary>
    internal static void DrawEdge(Figure figure)
    {
        // a giant's frills and folds would fall apart
        const float Far = 1, StandsOut = 0.012f, FlatStandsOut = 0.0011f, GiantStandsOut = 0.2f;
        if (figure.Object.Position.Z > Far) return;
        float shown = parts.Contains(figure) ? 1 - MathF.Min(ShaderGlobals.GetFloat(ShaderGlobals.Plays), 1) : 1;
        var whose = figure.Wearer();
        float breadth = Breadth(whose) * shown;
        if (breadth > 0) Surfaces.DrawFarSide(figure, edge, ink, Color.Blend(ink, moonlit, Cold(figure.Object.Position)), DepthOf(figure) with { Z = breadth }, whose.IsGiant ? GiantStandsOut : parts.Count == 0 ? StandsOut : FlatStandsOut);
        // in a fight a friend is known by his own, wherever he stands: the light one is the gunner's alone
        float friend = whose.Friend.A * MathF.Min(ShaderGlobals.GetFloat(ShaderGlobals.Recede), 1);
        if (friend > 0) Surfaces.DrawFarSide(figure, edge, whose.Friend, whose.Friend, DepthOf(figure) with { Z = breadth + Friend * friend }, whose.IsGiant || parts.Count == 0 ? GiantStandsOut : GiantStandsOut * (1 - Flat));
    }

    /// <summary>Somebody in a window has the same edge, a little finer for his size than in the stage. Things that only lie there have none.</summary>
    internal static void DrawWindowEdge(Figure figure, float alpha)
    {
        const float StandsOut = 0.025f, Finer = 0.7f;
        var whose = figure.Wearer();
        if (whose.Still) return;
        float size = whose.Object.Scale.Y;
        Surfaces.DrawFarSide(figure, edge, ink.WithAlpha(alpha), ink, new(0, 0, Finer * Least * size, -All * size), StandsOut * size);
    }

    static float Breadth(Figure whose) => MathF.Max(Weight * Painter.Viewer!.HeightAt(whose.Object.Position), Least);

    /// <summary>From 0 to 1: how far a dark edge would be lost in a dark room, or colours like those of many of the dead where fires burn all around. There it is cold and light from above.</summary>
    static float Cold(Vector3 feet)
    {
        const float Dusk = 0.4f, Dark = 0.6f;
        var fire = Atmosphere.Now.Thrown;
        return Math.Clamp(MathF.Max((Painter.GloomAt(feet) - Dusk) / (Dark - Dusk), fire.R - fire.B), 0, 1);
    }

    /// <summary>After those whom it surrounds.</summary>
    internal static void DrawLine()
    {
        float shown = ShaderGlobals.GetFloat(ShaderGlobals.Plays), fight = MathF.Min(ShaderGlobals.GetFloat(ShaderGlobals.Recede), 1);
        if (shown <= 0 || parts.Count == 0) return;
        shown *= 1 + Broader * before;
        float dark = Breadth(parts[0].Wearer());
        foreach (var part in parts) Surfaces.DrawShape(part, line, ink, behind with { Z = dark * shown });
        if (fight <= 0) return;
        foreach (var part in parts)
            Surfaces.DrawShape(part, line, part.Wearer().Outline, farther with { Z = (dark + Light * fight) * shown }, LightOn(part.Object.Position) with { Z = dark * shown });
    }

    /// <summary>From the sun, or else as the night's light falls: from above, and a little aside.</summary>
    static Vector3 LightOn(Vector3 place)
    {
        Vector3 way = Atmosphere.Now.Sun.A > 0 ? Atmosphere.Now.ToSun(place) : new(0.4f, 1, 0);
        return Vector3.Normalize(new(way.X, MathF.Max(way.Y, 0.3f), 0));
    }

    /// <summary>Draws a shape that nobody sees.</summary>
    internal static void Rehearse()
    {
        Surfaces.Rehearse(Shader.Get(line, "", true), line, true);
        Surfaces.Rehearse(Shader.Get(edge, "", true), edge, true);
    }

    /// <summary>With the picture: a past scene must not live on here.</summary>
    internal static void Forget()
    {
        parts.Clear();
        before = 0;
    }
}
