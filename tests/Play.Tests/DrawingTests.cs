using Nightward.Engine;

namespace Nightward.Play.Tests;

public class DrawingTests
{
    [Fact]
    public void A_display_that_cannot_be_reached_is_named_as_the_reason()
    {
        if (!OperatingSystem.IsLinux()) return;
        string data = Directory.CreateTempSubdirectory("nightward").FullName;
        var start = ProgramRun.With("--data", data);
        start.Environment["DISPLAY"] = ":4242";
        var run = ProgramRun.Of(start);
        Directory.Delete(data, true);
        Assert.Equal(1, run.ExitCode);
        Assert.Contains("there is no display", run.Errors);
    }

    /// The display of a stage, over the picture of a zombie.
    [Fact, Trait("Speed", "Slow")]
    public void A_picture_leaves_nothing_to_collect()
    {
        Window.Open(640, 360, "Nightward", devices: false);
        try
        {
            var preview = new WindowPreview();
            preview.Show("InGame_View");
            new SceneObject("eye") { LocalPosition = new(0, 0, -20) }.Add<Camera>();
            new SceneObject("zombie").Add<Figure>().Body = "zombie_000_00";
            for (int i = 0; i < 30; i++) Loop.Frame(0.02f);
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
