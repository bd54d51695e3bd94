using System.Numerics;
using System.Runtime.CompilerServices;
using Nightward.Engine;
using Nightward.Game;

namespace Nightward.Play.Tests;

public class DrawingTests
{
    [Theory]
    [InlineData("there is no display")]
    [InlineData("libX11.so.6", "libX11.so.6")]
    [InlineData("libGL.so.1", "libGL.so.1", "libGLX.so.0")]
    public void What_is_missing_for_a_window_is_named(string reason, params string[] lacking)
    {
        if (!OperatingSystem.IsLinux()) return;
        string data = Directory.CreateTempSubdirectory("nightward").FullName;
        // an empty file is found before the system's library, and can't be loaded
        foreach (string library in lacking) File.WriteAllText(Path.Combine(data, library), "");
        var start = ProgramRun.With("--data", data);
        start.Environment["LD_LIBRARY_PATH"] = data;
        start.Environment["DISPLAY"] = ":4242";
        var run = ProgramRun.Of(start);
        Directory.Delete(data, true);
        Assert.Equal(1, run.ExitCode);
        Assert.Contains(reason, run.Errors);
    }

    [Fact]
    public void What_an_old_scene_built_and_drew_is_let_go()
    {
        Window.Open(640, 360, "Nightward", devices: false);
        try
        {
            Loop.Reset();
            var mesh = DrawOnce();
            Scenes.AddMaker("empty", _ => { });
            Scenes.Load("empty");
            for (int i = 0; i < 2; i++) Loop.Frame(0.02f);
            GC.Collect();
            Assert.False(mesh.IsAlive);
        }
        finally
        {
            Loop.Reset();
            Window.Close();
        }

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference DrawOnce()
        {
            new SceneObject("eye") { LocalPosition = new(0, 0, -20) }.Add<Camera>();
            var built = new MeshBuilder(new MeshData("box"));
            built.Box(default, new(1, 1, 1), 0);
            new SceneObject("box").Add<Model>().Data = built.Mesh.Close();
            Loop.Frame(0.02f);
            return new(built.Mesh);
        }
    }

    [Fact]
    public void The_place_behind_a_window_is_let_go_when_it_closes()
    {
        Window.Open(640, 360, "Nightward", devices: false);
        try
        {
            Loop.Reset();
            Session.UseContent();
            var picture = Content.Template("templates/PlacePicture")!.Copy().Get<PlacePicture>()!;
            var curtain = picture.Curtain = new SceneObject("curtain").Add<TweenAlpha>();
            (curtain.OnShow, curtain.Enabled, curtain.Seconds) = (false, false, 10);
            int parts = picture.Object.ChildCount;
            var mesh = Look(picture);
            picture.Object.On = false;
            for (int i = 0; i < 2; i++) Loop.Frame(0.02f);
            GC.Collect();
            Assert.Equal((false, parts), (mesh.IsAlive, picture.Object.ChildCount));
            // the next window has the dim town behind it, until its own place stands
            Assert.Equal((false, 0.9f), (curtain.Enabled, curtain.Factor));
        }
        finally
        {
            Loop.Reset();
            Window.Close();
        }

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Look(PlacePicture picture)
        {
            picture.Open("NW2_Stage_6");
            for (int i = 0; i < 20; i++) Loop.Frame(0.02f);
            var models = new List<Model>();
            picture.Object.AllBelow(models);
            Assert.True(picture.Curtain!.Factor > 0);
            return new(models.First(model => model.Object.Active && !Meshes.Exists(model.Mesh)).Data);
        }
    }

    [Theory, InlineData(2.6f, 0, false), InlineData(1, 0.2f, false), InlineData(2.6f, 0, true)]
    public void Who_has_an_outline_is_seen_whole_before_giants_and_others_but_not_before_a_wall(float size, float height, bool wall)
    {
        Window.Open(640, 360, "Nightward", devices: false);
        string file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.png");
        try
        {
            Loop.Reset();
            new SceneObject("eye") { LocalPosition = new(0, 0.5f, -20) }.Add<Camera>().Size = 0.8f;
            var man = new SceneObject("man") { LocalPosition = new(0, 0.2f, 0) }.Add<Figure>();
            man.Body = "man";
            man.Outline = Color.White;
            var alone = Look(file);
            var other = new SceneObject("other") { LocalPosition = new(0, height, -0.2f), LocalScale = new(size) }.Add<Figure>();
            other.Body = "zombie";
            if (wall)
            {
                var built = new MeshBuilder(new MeshData("wall"));
                built.Box(default, new(6, 6, 0.1f), 0);
                new SceneObject("wall") { LocalPosition = new(0, 0, -0.9f) }.Add<Model>().Data = built.Mesh.Close();
            }
            var both = Look(file);
            man.Object.On = false;
            var without = Look(file);
            Assert.True(Difference(alone, without) > 0.05f, "he looks like what is there without him");
            Assert.True(Difference(both, wall ? without : alone) < 0.01f, "something else is seen in his place");
        }
        finally
        {
            File.Delete(file);
            Loop.Reset();
            Window.Close();
        }

        // his trunk
        static float[] Look(string file)
        {
            for (int i = 0; i < 3; i++) Loop.Frame(0.02f);
            Window.Shot(file);
            using var picture = SkiaSharp.SKBitmap.Decode(file);
            var seen = new float[3 * 12 * 20];
            for (int i = 0; i < seen.Length / 3; i++)
            {
                var c = picture.GetPixel(314 + i % 12, 184 + i / 12);
                (seen[3 * i], seen[3 * i + 1], seen[3 * i + 2]) = (c.Red / 255f, c.Green / 255f, c.Blue / 255f);
            }
            return seen;
        }

        static float Difference(float[] a, float[] b) => a.Zip(b, (x, y) => MathF.Abs(x - y)).Average();
    }

    /// <summary>As a morning sky before the night's, whatever else is in the picture.</summary>
    [Fact]
    public void Of_two_things_at_one_place_the_one_shown_last_is_seen()
    {
        Window.Open(320, 180, "Nightward", devices: false);
        string file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.png");
        try
        {
            Loop.Reset();
            new SceneObject("eye") { LocalPosition = new(0, 0, -20) }.Add<Camera>().Size = 1;
            Put(new(0, 0, 0), 3, default);
            Put(Color.White, 3, default);
            for (int others = 0; others < 40; others++)
            {
                Put(new(0, 0, 0), 0.1f, new(-1, others % 9 * 0.1f, others % 3 - 3));
                Loop.Frame(0.02f);
                Window.Shot(file);
                using var picture = SkiaSharp.SKBitmap.Decode(file);
                Assert.True(picture.GetPixel(240, 90).Green > 100, $"beside {others + 1} others");
            }
        }
        finally
        {
            File.Delete(file);
            Loop.Reset();
            Window.Close();
        }

        static void Put(Color color, float size, Vector3 at)
        {
            var built = new MeshBuilder(new MeshData("box")) { Paint = color, Glow = 1 };
            built.Box(default, new(size, size, 0.1f), 0);
            var model = new SceneObject("box") { LocalPosition = at }.Add<Model>();
            model.Data = built.Mesh.Close();
        }
    }

    /// <summary>The display of a stage, over the picture of a zombie.</summary>
    [Fact]
    public void A_picture_leaves_nothing_to_collect()
    {
        Window.Open(640, 360, "Nightward", devices: false);
        try
        {
            var preview = new WindowPreview();
            preview.Show("InGame_View");
            new SceneObject("eye") { LocalPosition = new(0, 0, -20) }.Add<Camera>();
            new SceneObject("zombie").Add<Figure>().Body = "zombie_000_00";
            for (int i = 0; i < 30 || !Window.IsRehearsed; i++) Loop.Frame(0.02f);
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 30; i++) Loop.Frame(0.02f);
            Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        finally
        {
            Loop.Reset();
            Window.Close();
        }
    }
}
