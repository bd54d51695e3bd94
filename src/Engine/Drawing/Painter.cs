using System.Numerics;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>Draws what a camera sees: solid things from front to back, then what shines through, from back to front.
/// The dark of a room lies over its walls, not over who moves there and what shines.</summary>
static class Painter
{
    enum Pass { Solid, Gloom, Standing, Clear }

    struct Item
    {
        internal Pass Pass;
        internal Renderer Renderer;
        internal MeshData? Mesh;   // none for a figure
        internal bool IsGlow;
        internal Matrix4x4 Place;
        internal Vector3 Low, High;
    }

    static readonly List<Renderer> shown = [];
    static readonly float[] rows = new float[16];
    static readonly List<Renderer> loose = [];
    static Item[] items = new Item[512];

    /// <summary>The depth of each item, then when it was shown: of two at one place the later one covers the other.</summary>
    static long[] depths = new long[512];
    static int[] order = new int[512];
    static readonly List<(Vector3 Low, Vector3 High, float Alpha)> gloom = [];
    static int count;
    static uint everShown;
    static Matrix4x4 projection;

    /// <summary>The camera whose picture is being drawn.</summary>
    internal static Camera? Viewer { get; private set; }

    internal static IReadOnlyList<Renderer> Shown => shown;

    internal static void Begin()
    {
        World.ComponentShown += Show;
        World.ComponentHidden += Hide;
        // a stage builds its scenery anew each time; what is still needed goes to the device again when it is drawn
        Scenes.Emptied += Uploads.Forget;
        Scenes.Emptied += Content.Slim;
        foreach (var renderer in World.All<Renderer>()) Show(renderer);
    }

    internal static void End()
    {
        World.ComponentShown -= Show;
        World.ComponentHidden -= Hide;
        Scenes.Emptied -= Uploads.Forget;
        Scenes.Emptied -= Content.Slim;
        foreach (var renderer in shown) renderer.Place = -1;
        shown.Clear();
    }

    static void Show(Component c)
    {
        if (c is not Renderer { Place: < 0 } renderer) return;
        renderer.Place = shown.Count;
        renderer.ShownAs = everShown++;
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

    /// <summary>Takes in the lights of everything on these layers.</summary>
    internal static void Light(int layers)
    {
        Lights.Begin();
        foreach (var renderer in shown)
            if (renderer.Enabled && (layers >> renderer.Object.Layer & 1) != 0) renderer.AddLights();
    }

    /// <summary>Draws into the picture that is in use.</summary>
    internal static void Draw(Camera camera, float aspect)
    {
        Viewer = camera;
        projection = camera.Projection(aspect);
        SetCamera(projection);
        SetAir();
        Collect(camera.Layers);
        Surfaces.Begin("");
        Rlgl.DisableColorBlend();
        // the walls behind somebody cost nothing once he is drawn, but the dark of a room has to come between them
        bool isDark = gloom.Count > 0;
        if (!isDark) DrawSolid(Pass.Standing);
        DrawSolid(Pass.Solid);
        if (isDark)
        {
            BeginClear();
            DrawClear(Pass.Gloom);
            EndClear();
            Rlgl.DisableColorBlend();
            DrawSolid(Pass.Standing);
        }
        Foremost.DrawLine();
        BeginClear();
        DrawClear(Pass.Clear);
        foreach (var renderer in loose)
        {
            if (renderer is Effect && FloorBelow(renderer.Object.Position) is { } floor) LooseQuads.StandOn(floor, camera);
            renderer.AddQuads();
            LooseQuads.LeaveFloor();
        }
        LooseQuads.Draw();
        EndClear();
        // or they would keep a scene alive that is long gone
        Array.Clear(items, 0, count);
        Foremost.Forget();
    }

    /// <summary>Only where units walk: before and behind them nothing is known of the ground.</summary>
    static float? FloorBelow(Vector3 at)
    {
        const float Step = 0.15f, Deep = 2, Wide = 1;
        int ground = Atmosphere.Now.Ground;
        return ground != 0 && MathF.Abs(at.Z) < Wide && Rays.Cast(new(at.X, at.Y + Step, 0), -Vector3.UnitY, Deep, ground, out var hit) ? hit.Point.Y : null;
    }

    /// <summary>From 0 to 1, how dark the room is in which somebody stands.</summary>
    internal static float GloomAt(Vector3 feet)
    {
        const float Knee = 0.1f, Edge = 1.2f;
        float light = 1;
        foreach (var (low, high, alpha) in gloom)
            if (feet.Y + Knee > low.Y && feet.Y + Knee < high.Y) light *= 1 - alpha * Math.Clamp(MathF.Min(feet.X - low.X, high.X - feet.X) / Edge, 0, 1);
        return 1 - light;
    }

    /// <summary>Colours come multiplied with their alpha.</summary>
    internal static void BeginClear()
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactorsSeparate(Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.ZERO, Rlgl.ONE, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
    }

    internal static void EndClear()
    {
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    internal static void SetCamera(in Matrix4x4 view)
    {
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 4; i++) rows[row * 4 + i] = view[i, row];
        ShaderGlobals.Set("_Camera", rows);
        ShaderGlobals.Set("_Time", (float)(Clock.Time % 3600));
    }

    static void SetAir()
    {
        var air = Atmosphere.Now;
        ShaderGlobals.Set("_Above", air.Above);
        ShaderGlobals.Set("_Below", air.Below);
        ShaderGlobals.Set("_Shade", air.Shade);
        ShaderGlobals.Set("_Rim", air.Rim);
        ShaderGlobals.Set("_Own", air.Own);
        ShaderGlobals.Set("_Sun", air.Sun);
        if (air.Sun.A > 0)
        {
            var sun = air.Object.Position;
            ShaderGlobals.Set("_SunAt", new Color(sun.X, sun.Y, sun.Z, Atmosphere.SunDepth));
        }
        ShaderGlobals.Set("_Fog", air.Fog);
        ShaderGlobals.Set("_Dusk", air.Dusk);
        ShaderGlobals.Set("_FogRange", new Color(air.FogFrom, air.FogThickness, air.Mist, air.Wet));
        ShaderGlobals.Set("_Wind", air.Wind);
    }

    static void Collect(int layers)
    {
        count = 0;
        loose.Clear();
        gloom.Clear();
        for (int i = 0; i < shown.Count; i++)
        {
            var renderer = shown[i];
            if ((layers >> renderer.Object.Layer & 1) == 0 || !renderer.Enabled) continue;
            switch (renderer)
            {
                case Model { Data: { } mesh } model:
                    var place = renderer.Object.Matrix;
                    if (mesh.Body.VertexCount > 0) Add(renderer, mesh, false, place, mesh.Low, mesh.High);
                    if (mesh.Glow.VertexCount > 0 && !model.Dark) Add(renderer, mesh, true, place, mesh.Low, mesh.High);
                    if (mesh.Arcs.Count + mesh.Marks.Count > 0 && !model.Dark && InPicture(Vector3.Transform((mesh.Low + mesh.High) / 2, place), mesh.High - mesh.Low)) loose.Add(renderer);
                    break;
                case Figure { Mesh: { } body } figure:
                    if (body.Eyes.Length > 0) loose.Add(renderer);
                    figure.Follow();
                    Foremost.Add(figure);
                    Add(renderer, null, false, renderer.Object.Matrix, new(-0.6f, -0.3f, -0.6f), new(0.6f, 1.1f, 0.6f));
                    break;
                case Effect or Line or Trail or Rain or Shadow:
                    loose.Add(renderer);
                    break;
            }
        }
        for (int i = 0; i < count; i++) order[i] = i;
        Array.Sort(depths, order, 0, count);
    }

    static void Add(Renderer renderer, MeshData? mesh, bool isGlow, in Matrix4x4 m, Vector3 low, Vector3 high)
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
        // lights that only reach what the picture doesn't show cost as much as others
        Vector3 corner = Viewer!.FromViewport(new(0, 0, middle.Z + half.Z - Viewer.Object.Position.Z)),
            opposite = Viewer.FromViewport(new(1, 1, middle.Z + half.Z - Viewer.Object.Position.Z));
        Vector3 seenLow = Vector3.Max(middle - half, corner with { Z = float.MinValue }),
            seenHigh = Vector3.Min(middle + half, opposite with { Z = float.MaxValue });
        var pass = PassOf(renderer, mesh, isGlow);
        if (pass == Pass.Gloom)
        {
            // a lit room has none, and three layers over the whole picture cost time
            if (renderer.Tint.A <= 0) return;
            gloom.Add((middle - half, middle + half, renderer.Tint.A));
        }
        items[count] = new Item { Pass = pass, Renderer = renderer, Mesh = mesh, IsGlow = isGlow, Place = m, Low = seenLow, High = seenHigh };
        // a long wall reaches far forward with little of it, and would be lit where others stand before it
        depths[count++] = (long)Rank(pass is Pass.Solid or Pass.Standing ? middle.Z : middle.Z - half.Z) << 32 | renderer.ShownAs;
    }

    /// <summary>Whole numbers in the order of what they stand for.</summary>
    static int Rank(float depth)
    {
        int bits = BitConverter.SingleToInt32Bits(depth);
        return bits >= 0 ? bits : int.MinValue - bits;
    }

    static bool InPicture(Vector3 middle, Vector3 half)
    {
        Vector4 p = Vector4.Transform(middle, projection);
        float x = MathF.Abs(projection.M11) * half.X + MathF.Abs(projection.M21) * half.Y + MathF.Abs(projection.M31) * half.Z;
        float y = MathF.Abs(projection.M12) * half.X + MathF.Abs(projection.M22) * half.Y + MathF.Abs(projection.M32) * half.Z;
        float w = p.W + MathF.Abs(projection.M14) * half.X + MathF.Abs(projection.M24) * half.Y + MathF.Abs(projection.M34) * half.Z;
        return w > 0 && MathF.Abs(p.X) - x < w && MathF.Abs(p.Y) - y < w;
    }

    static Pass PassOf(Renderer renderer, MeshData? mesh, bool isGlow)
    {
        if (renderer.Material?.Look == "SHADE") return Pass.Gloom;
        if (isGlow || renderer.Tint.A < 1) return Pass.Clear;
        return mesh is null || renderer is Model { Material: null, Dark: false } && mesh.Glow.VertexCount > 0 ? Pass.Standing : Pass.Solid;
    }

    static void DrawSolid(Pass pass)
    {
        for (int i = 0; i < count; i++) Draw(ref items[order[i]], pass);
    }

    static void DrawClear(Pass pass)
    {
        for (int i = count - 1; i >= 0; i--) Draw(ref items[order[i]], pass);
    }

    static void Draw(ref Item item, Pass pass)
    {
        if (item.Pass != pass) return;
        if (item.IsGlow) Surfaces.DrawGlow(item.Renderer, item.Mesh!, item.Place);
        else Surfaces.Draw(item.Renderer, item.Mesh, item.Place, item.Low, item.High, item.Renderer.Tint.A);
    }
}
