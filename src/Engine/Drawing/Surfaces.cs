using System.Numerics;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>Draws one rigid mesh or figure with its material, tint and the lights that reach it.</summary>
static class Surfaces
{
    const int MostBones = 64;
    /// <summary>How much of the strength of the gunner's own colours his friends have.</summary>
    const float Friends = 0.85f;

    static readonly Material scenery = new(), dark = new() { Numbers = "_Dark=1" }, shine = new() { Shader = "glow" };
    static readonly Matrix4x4[] matrices = new Matrix4x4[MostBones];
    static readonly Vector4[] bones = new Vector4[3 * MostBones], lights = new Vector4[2 * Lights.Most], values = new Vector4[5];
    static readonly Dictionary<SkinnedMesh, GpuMesh> bodies = [];

    static string words = "";
    static GpuMesh? speck, skinnedSpeck;
    static Figure? besideWhom;
    static (Vector4 Way, Vector4 Color) beside;

    /// <summary>Which picture is being drawn: shaders take the global values over once for each.</summary>
    internal static long Picture { get; private set; }

    /// <summary>Begins a picture whose shaders all get these words.</summary>
    internal static void Begin(string shaderWords)
    {
        Picture++;
        words = shaderWords;
        besideWhom = null;
    }

    /// <summary>Draws a triangle that nobody sees.</summary>
    internal static void Rehearse(Shader shader, Material material, bool skinned)
    {
        shader.Use(material, Picture);
        SetObject(Matrix4x4.Identity, Color.Clear, Color.Clear);
        shader.Set("_Object", values, values.Length);
        (skinned ? skinnedSpeck ??= GpuMesh.SkinnedSpeck() : speck ??= new(new Vertex[3], [0, 1, 2])).Draw();
    }

    internal static void RehearseGlow() => Rehearse(Shader.Get("glow"), shine, false);

    internal static GpuMesh OnDevice(SkinnedMesh body) => bodies.TryGetValue(body, out var mesh) ? mesh : bodies[body] = new GpuMesh(body);

    internal static void Draw(Renderer renderer, MeshData? mesh, in Matrix4x4 place, Vector3 low, Vector3 high, float alpha)
    {
        var material = renderer.Material ?? (renderer is Model { Dark: true } or Figure { Dark: true } ? dark : scenery);
        int reaching = words.Length > 0 || mesh is null || !Shader.IsLit(material) ? 0 : Lights.Select(low, high, lights);
        var shader = Shader.Get(material, words, mesh is null);
        shader.Use(material, Picture);
        SetObject(place, renderer.Tint.WithAlpha(alpha), renderer.Flash);
        shader.Set("_Object", values, values.Length);
        if (mesh is null)
        {
            var figure = (Figure)renderer;
            var wearer = figure.Wearer();
            float living = wearer.Outline.A > 0 ? 1 : Friends * wearer.Friend.A;
            shader.Set("_Gloom", new Vector4(Painter.GloomAt(place.Translation), living * Atmosphere.Now.Own.A, wearer.Veil, living));
            shader.Set("_Depth", Foremost.DepthOf(figure));
            (values[0], values[1]) = Beside(wearer);
            values[0].W = wearer.Plain;
            shader.Set("_Beside", values, 2);
            // what is left of it keeps a height above 0: that would be all of it
            float left = wearer.Crumbled > 0 ? MathF.Max((1 - wearer.Crumbled) * Foremost.Height(wearer), 1e-4f) : 0;
            shader.Set("_Struck", new Vector4(renderer.FlashAt, wearer.Charred, left));
            shader.Set("_Behind", Foremost.ShadedByHim(wearer));
            DrawBody(shader, figure);
            if (words.Length > 0) Foremost.DrawWindowEdge(figure, alpha);
            else if (alpha >= 1 && !figure.Dark) Foremost.DrawEdge(figure);
        }
        else
        {
            shader.Set("_Reaching", new Vector4(reaching, 0, 0, 0));
            if (reaching > 0) shader.Set("_Lights", lights, reaching * 2);
            mesh.OnDevice?.Draw();
        }
    }

    /// <summary>All that somebody wears is lit as he is, and so is his edge.</summary>
    static (Vector4 Way, Vector4 Color) Beside(Figure wearer)
    {
        if (words.Length > 0 || wearer.Mesh is not { } body) return default;
        if (wearer != besideWhom) (besideWhom, beside) = (wearer, Lights.Beside(wearer.Object.Position, body.Bounds.High.Y * wearer.Object.Scale.Y));
        return beside;
    }

    internal static void DrawGlow(Renderer renderer, MeshData mesh, in Matrix4x4 place)
    {
        var shader = Shader.Get("glow");
        shader.Use(shine, Picture);
        SetObject(place, renderer.Tint, Color.Clear);
        shader.Set("_Object", values, values.Length);
        mesh.GlowOnDevice?.Draw();
    }

    /// <summary>In one colour, whatever it looks like. A light one comes from `light`, and begins at the breadth that this ends with.</summary>
    internal static void DrawShape(Figure figure, Material material, Color color, Vector4 depth, Vector3 light = default)
    {
        var shader = Shader.Get(material, "", true);
        shader.Use(material, Picture);
        (values[0], values[1]) = Beside(figure.Wearer());
        shader.Set("_Beside", values, 2);
        SetObject(figure.Object.Matrix, color, new(light.X, light.Y, light.Z, 0));
        shader.Set("_Depth", depth);
        shader.Set("_Object", values, values.Length);
        DrawBody(shader, figure);
    }

    /// <summary>The far side of a figure that has just been drawn, grown by the breadth of its edge: it shows around the body, and around each part that stands out from it so far. Its upper side may have another colour.</summary>
    internal static void DrawFarSide(Figure figure, Material material, Color color, Color above, Vector4 depth, float behind)
    {
        var wearer = figure.Wearer();
        var shader = Shader.Get(material, "", true);
        shader.Use(material, Picture);
        shader.Set("_Depth", depth);
        SetObject(wearer.Object.Matrix, color, new(behind, above.R, above.G, above.B));
        shader.Set("_Object", values, values.Length);
        shader.Set("_Bones", bones, 3 * figure.Mesh!.BoneCount);
        shader.Set("_Floor", FloorOf(figure));
        Rlgl.SetCullFace(1);
        OnDevice(figure.Mesh).Draw();
        Rlgl.SetCullFace(0);
    }

    static void SetObject(in Matrix4x4 m, Color tint, Color flash)
    {
        values[0] = new(m.M11, m.M21, m.M31, m.M41);
        values[1] = new(m.M12, m.M22, m.M32, m.M42);
        values[2] = new(m.M13, m.M23, m.M33, m.M43);
        values[3] = new(tint.R, tint.G, tint.B, tint.A);
        values[4] = new(flash.R, flash.G, flash.B, flash.A);
    }

    /// <summary>Below which height nothing of it is seen, and where its feet are.</summary>
    static Vector4 FloorOf(Figure figure)
    {
        const float None = -1e6f, Thin = 0.004f;
        var wearer = figure.Wearer();
        float feet = wearer.Object.Position.Y;
        return new(wearer.IsLow ? feet + Thin : None, feet, 0, 0);
    }

    static void DrawBody(Shader shader, Figure figure)
    {
        var body = figure.Mesh!;
        figure.WriteMatrices(matrices);
        for (int i = 0; i < body.BoneCount; i++)
        {
            ref var b = ref matrices[i];
            bones[3 * i] = new(b.M11, b.M21, b.M31, b.M41);
            bones[3 * i + 1] = new(b.M12, b.M22, b.M32, b.M42);
            bones[3 * i + 2] = new(b.M13, b.M23, b.M33, b.M43);
        }
        shader.Set("_Bones", bones, 3 * body.BoneCount);
        shader.Set("_Floor", FloorOf(figure));
        OnDevice(body).Draw();
    }

    internal static void Forget()
    {
        foreach (var body in bodies.Values) body.Unload();
        bodies.Clear();
        speck?.Unload();
        skinnedSpeck?.Unload();
        speck = skinnedSpeck = null;
    }
}
