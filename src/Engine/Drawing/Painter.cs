using System.Numerics;
using Raylib_cs;

namespace Nightward.Engine;

/// Draws what a camera sees: solid things from front to back, then what shines through, from back to front.
static unsafe class Painter
{
    enum Kind { Body, Glow, Figure }

    struct Item
    {
        internal Kind Kind;
        internal Renderer Renderer;
        internal MeshData? Mesh;
        internal Material Material;
        internal Matrix4x4 Place;
        internal Vector3 Low, High;
    }

    const int MostBones = 64;

    static readonly Material scenery = new(), shine = new() { Shader = "glow" };
    static readonly List<Renderer> shown = [];
    static readonly Matrix4x4[] matrices = new Matrix4x4[MostBones];
    static readonly Vector4[] bones = new Vector4[3 * MostBones], lights = new Vector4[2 * Lights.Most], values = new Vector4[6];
    static readonly float[] rows = new float[16];
    static readonly Dictionary<SkinnedMesh, GpuMesh> bodies = [];
    static Item[] items = new Item[512];
    static float[] depths = new float[512];
    static int[] order = new int[512];
    static int count;
    static Matrix4x4 projection;
    static long picture;

    /// How many things the last picture showed.
    internal static int Drawn { get; private set; }

    internal static void Begin()
    {
        World.ComponentShown += Show;
        World.ComponentHidden += Hide;
        foreach (var renderer in World.All<Renderer>()) Show(renderer);
    }

    internal static void End()
    {
        World.ComponentShown -= Show;
        World.ComponentHidden -= Hide;
        foreach (var renderer in shown) renderer.Place = -1;
        shown.Clear();
        foreach (var body in bodies.Values) body.Unload();
        bodies.Clear();
    }

    static void Show(Component c)
    {
        if (c is not Renderer { Place: < 0 } renderer) return;
        renderer.Place = shown.Count;
        shown.Add(renderer);
    }

    static void Hide(Component c)
    {
        if (c is not Renderer { Place: >= 0 } renderer) return;
        var last = shown[^1];
        shown[renderer.Place] = last;
        last.Place = renderer.Place;
        shown.RemoveAt(shown.Count - 1);
        renderer.Place = -1;
    }

    /// Draws into the picture that is in use.
    internal static void Draw(Camera camera, float aspect)
    {
        picture++;
        projection = camera.Projection(aspect);
        SetCamera(camera);
        Collect(camera.Layers);
        DrawSolid();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactorsSeparate(Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.ZERO, Rlgl.ONE, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        DrawClear();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
        Drawn = count;
    }

    static void SetCamera(Camera camera)
    {
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 4; i++) rows[row * 4 + i] = projection[i, row];
        ShaderGlobals.Set("_Camera", rows);
        ShaderGlobals.Set("_CameraPos", ToColor(camera.Object.Position));
        ShaderGlobals.Set("_Time", (float)(Clock.Time % 3600));
        var air = Atmosphere.Now;
        ShaderGlobals.Set("_Above", air.Above);
        ShaderGlobals.Set("_Below", air.Below);
        ShaderGlobals.Set("_Rim", air.Rim);
        ShaderGlobals.Set("_Fog", air.Fog);
        ShaderGlobals.Set("_FogRange", new Color(air.FogFrom, air.FogThickness, air.Mist, air.Wet));
        ShaderGlobals.Set("_Wind", air.Wind);
    }

    static Color ToColor(Vector3 v) => new(v.X, v.Y, v.Z);

    static void Collect(int layers)
    {
        count = 0;
        Lights.Begin();
        for (int i = 0; i < shown.Count; i++)
        {
            var renderer = shown[i];
            if ((layers >> renderer.Object.Layer & 1) == 0 || !renderer.Enabled) continue;
            switch (renderer)
            {
                case Model model: Collect(model); break;
                case Figure figure: Collect(figure); break;
            }
        }
        for (int i = 0; i < count; i++) order[i] = i;
        Array.Sort(depths, order, 0, count);
    }

    static void Collect(Model model)
    {
        if (model.Data is not { } mesh) return;
        var place = model.Object.Matrix;
        Add(Kind.Body, model, mesh, model.Material ?? scenery, place, mesh.Low, mesh.High);
        if (mesh.Glow.VertexCount > 0) Add(Kind.Glow, model, mesh, shine, place, mesh.Low, mesh.High);
        float scale = mesh.Lights.Count > 0 ? model.Object.Scale.Y : 1;
        for (int i = 0; i < mesh.Lights.Count; i++)
        {
            var light = mesh.Lights[i];
            Lights.Add(Vector3.Transform(light.At, place), light.Color * model.Tint, light.Reach * scale, light.Flicker);
        }
    }

    static void Collect(Figure figure)
    {
        if (figure.Mesh is null) return;
        Add(Kind.Figure, figure, null, figure.Material ?? scenery, figure.Object.Matrix, new(-0.5f, -0.3f, -0.5f), new(0.5f, 0.9f, 0.5f));
    }

    static void Add(Kind kind, Renderer renderer, MeshData? mesh, Material material, in Matrix4x4 m, Vector3 low, Vector3 high)
    {
        Vector3 middle = Vector3.Transform((low + high) / 2, m), half = (high - low) / 2;
        half = Vector3.Abs(new(m.M11, m.M12, m.M13)) * half.X + Vector3.Abs(new(m.M21, m.M22, m.M23)) * half.Y + Vector3.Abs(new(m.M31, m.M32, m.M33)) * half.Z;
        if (!InPicture(middle, half)) return;
        if (count == items.Length)
        {
            Array.Resize(ref items, count * 2);
            Array.Resize(ref depths, count * 2);
            Array.Resize(ref order, count * 2);
        }
        items[count] = new Item { Kind = kind, Renderer = renderer, Mesh = mesh, Material = material, Place = m, Low = middle - half, High = middle + half };
        depths[count++] = middle.Z - half.Z;
    }

    static bool InPicture(Vector3 middle, Vector3 half)
    {
        Vector4 p = Vector4.Transform(middle, projection);
        float x = MathF.Abs(projection.M11) * half.X + MathF.Abs(projection.M21) * half.Y + MathF.Abs(projection.M31) * half.Z;
        float y = MathF.Abs(projection.M12) * half.X + MathF.Abs(projection.M22) * half.Y + MathF.Abs(projection.M32) * half.Z;
        float w = p.W + MathF.Abs(projection.M14) * half.X + MathF.Abs(projection.M24) * half.Y + MathF.Abs(projection.M34) * half.Z;
        return w > 0 && MathF.Abs(p.X) - x < w && MathF.Abs(p.Y) - y < w;
    }

    static bool IsClear(in Item item) => item.Kind == Kind.Glow || item.Renderer.Tint.A < 1;

    static void DrawSolid()
    {
        Rlgl.DisableColorBlend();
        for (int i = 0; i < count; i++)
        {
            ref var item = ref items[order[i]];
            if (!IsClear(item)) Draw(ref item);
        }
    }

    static void DrawClear()
    {
        for (int i = count - 1; i >= 0; i--)
        {
            ref var item = ref items[order[i]];
            if (IsClear(item)) Draw(ref item);
        }
    }

    static void Draw(ref Item item)
    {
        var renderer = item.Renderer;
        bool skinned = item.Kind == Kind.Figure;
        var shader = Shader.Get(item.Material.Shader, skinned ? "SKINNED" : "");
        shader.Use(item.Material, picture);
        ref var m = ref item.Place;
        values[0] = new(m.M11, m.M21, m.M31, m.M41);
        values[1] = new(m.M12, m.M22, m.M32, m.M42);
        values[2] = new(m.M13, m.M23, m.M33, m.M43);
        values[3] = new(renderer.Tint.R, renderer.Tint.G, renderer.Tint.B, renderer.Tint.A);
        values[4] = new(renderer.Flash.R, renderer.Flash.G, renderer.Flash.B, renderer.Flash.A);
        int reaching = item.Kind == Kind.Glow ? 0 : Lights.Select(item.Low, item.High, lights);
        values[5] = new(reaching, 0, 0, 0);
        shader.Set("_Object", values, 6);
        if (reaching > 0) shader.Set("_Lights", lights, reaching * 2);
        if (!skinned)
        {
            (item.Kind == Kind.Glow ? item.Mesh!.GlowOnDevice : item.Mesh!.OnDevice)?.Draw();
            return;
        }
        var body = ((Figure)renderer).Mesh!;
        ((Figure)renderer).WriteMatrices(matrices);
        for (int i = 0; i < body.BoneCount; i++)
        {
            ref var b = ref matrices[i];
            bones[3 * i] = new(b.M11, b.M21, b.M31, b.M41);
            bones[3 * i + 1] = new(b.M12, b.M22, b.M32, b.M42);
            bones[3 * i + 2] = new(b.M13, b.M23, b.M33, b.M43);
        }
        shader.Set("_Bones", bones, 3 * body.BoneCount);
        if (!bodies.TryGetValue(body, out var mesh)) bodies[body] = mesh = new GpuMesh(body);
        mesh.Draw();
    }
}
