using Nightward.Engine;

namespace Nightward.Play.Tests;

public class DrawingTests
{
    /// The display of a stage, over the picture of a zombie.
    [Fact, Trait("Speed", "Slow")]
    public void APictureLeavesNothingToCollect()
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
