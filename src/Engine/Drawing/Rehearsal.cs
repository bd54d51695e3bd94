using System.Diagnostics;
using System.Numerics;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>Does before each picture a little of what would else hold up the frame that first needs it.
/// The device's programs come first, while the logos show; then, as a new scene fades in, all that sleeps in it.</summary>
static class Rehearsal
{
    static readonly TimeSpan share = TimeSpan.FromMilliseconds(2);

    /// <summary>The ways in which the world is drawn, solid and shining through.</summary>
    static readonly (Material Material, bool Skinned, bool Clear)[] ways =
    [
        (new(), false, false), (new(), true, false), (new() { Look = "WORN" }, false, false), (new() { Look = "WORN GROUND" }, false, false),
        (new(), false, true), (new(), true, true), (new() { Look = "WATER" }, false, true), (new() { Look = "SHADE" }, false, true),
        (new() { Shader = "sky" }, false, false), (new() { Shader = "sky", Look = "SEA" }, false, false),
        (new() { Shader = "sky", Look = "HEIGHTS" }, false, false), (new() { Shader = "skyline" }, false, false),
        (new() { Shader = "skyline", Look = "SEA" }, false, false), (new() { Shader = "skyline", Look = "CLOUDS" }, false, false),
        (new() { Shader = "dawn" }, false, false), (new() { Shader = "dawn", Look = "SEA" }, false, false),
    ];

    static readonly Queue<Action<Finish>> programs = [];
    static readonly List<Component> sleepers = [];
    static bool isNew;

    internal static bool IsOver => programs.Count == 0 && sleepers.Count == 0 && !isNew;

    internal static void Begin()
    {
        foreach (var (material, skinned, clear) in ways)
            programs.Enqueue(finish => InWorld(finish, clear, () => Surfaces.Rehearse(Shader.Get(material, "", skinned), material, skinned)));
        programs.Enqueue(finish => InWorld(finish, false, Foremost.Rehearse));
        programs.Enqueue(finish => InWorld(finish, true, Surfaces.RehearseGlow));
        programs.Enqueue(finish => InWorld(finish, true, LooseQuads.Rehearse));
        programs.Enqueue(finish => finish.Draw(0));
        programs.Enqueue(finish => finish.Draw(1));
        programs.Enqueue(_ => Solids.Rehearse());
        programs.Enqueue(_ => Atlas.Reserve());
        Scenes.Emptied += Leave;
        Leave();
    }

    internal static void End()
    {
        Scenes.Emptied -= Leave;
        programs.Clear();
        sleepers.Clear();
    }

    static void Leave()
    {
        sleepers.Clear();
        isNew = true;
    }

    /// <summary>What it draws is painted over.</summary>
    internal static void Advance(Finish finish)
    {
        if (programs.TryDequeue(out var program))
        {
            program(finish);
            Rlgl.DisableFramebuffer();
            Rlgl.Viewport(0, 0, Screen.Width, Screen.Height);
            Window.RestoreState();
        }
        if (isNew) Arrive();
        long start = Stopwatch.GetTimestamp();
        while (sleepers.Count > 0 && Stopwatch.GetElapsedTime(start) < share)
        {
            Prepare(sleepers[^1]);
            sleepers.RemoveAt(sleepers.Count - 1);
        }
    }

    /// <summary>In a scene's first picture, when nobody plays yet: the memory of the past one goes back to the system.</summary>
    static void Arrive()
    {
        isNew = false;
        foreach (var root in World.Roots) root.AllBelow(sleepers);
        var meshes = new HashSet<MeshData>();
        foreach (var sleeper in sleepers)
        {
            if (sleeper is not Model model) continue;
            // this picture needs it in any case, and what its making leaves behind goes back too
            if (model.Object.Active) _ = model.Data;
            if (!model.HasData) continue;
            model.Data!.MoveToDevice();
            meshes.Add(model.Data);
        }
        Meshes.Slim(meshes);
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (OperatingSystem.IsLinux()) LinuxMemory.Free();
    }

    /// <summary>A device finishes a program only when something is drawn with it, and anew for each way of blending.</summary>
    static void InWorld(Finish finish, bool clear, Action draw)
    {
        finish.World.Use();
        Rlgl.EnableDepthTest();
        Rlgl.SetCullFace(0);
        Rlgl.DisableColorBlend();
        Painter.SetCamera(Matrix4x4.Identity);
        Surfaces.Begin("");
        if (clear) Painter.BeginClear();
        draw();
        if (clear) Painter.EndClear();
        Rlgl.SetCullFace(1);
        Rlgl.DisableDepthTest();
    }

    static void Prepare(Component sleeper)
    {
        if (!sleeper) return;
        switch (sleeper)
        {
            case Model model: _ = model.Data; break;
            case Figure { Mesh: { } body }: Surfaces.OnDevice(body); break;
            case Sprite { Image.Length: > 0 } sprite: Artworks.Find(sprite.Image); break;
        }
    }
}
