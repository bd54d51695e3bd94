using System.Numerics;

namespace Nightward.Engine.Tests;

public class ClipPlayerTests : EngineTest
{
    const string Box = """
        clip open 0.4
        Lid turn  0 0 0 0 | 0.4 -90 0 0
        Lamp on   0 no | 0.2 yes
        call Ring 0.2 0.4
        call Hit 0.2
        clip hop 0.5 loop
        .   at    0 0 0 0 | 0.25 0 1 0
        """;

    public sealed class Bell : Component
    {
        [NotAuthored] public int Rings;
        [NotAuthored] public SceneObject? Struck;
        public void Ring() => Rings++;
        public void Hit(SceneObject what) => Struck = what;
    }

    [Fact]
    public void Plays_fades_samples_calls_and_hides()
    {
        using var folder = new AuthoredFolder();
        folder.Write("clips/box.moves", Box);
        var box = new SceneObject("box") { LocalPosition = new(0, 3, 0) };
        var lid = new SceneObject("Lid", box);
        var lamp = new SceneObject("Lamp", box);
        var bell = box.Add<Bell>();
        var player = box.Add<ClipPlayer>();
        (player.Clips, player.HideAtEnd) = ("box", true);

        player.Sample("open", 0.4f);
        Assert.True(Vector3.Distance(Vector3.UnitY, lid.Forward) < 1e-4f);
        Assert.True(lamp.On);
        Assert.False(player.IsPlaying);

        Assert.False(player.Play("close"));
        Assert.True(player.Play("hop"));
        Frames(12);
        Assert.True(box.LocalPosition.Y > 3.9f);
        player.Stop();
        Frames(5);
        Assert.True(box.LocalPosition.Y > 3.9f);

        player.CrossFade("open", 0.1f);
        Assert.True(Vector3.Distance(Vector3.UnitY, lid.Forward) < 1e-4f);
        Assert.False(lamp.On);
        Frames(19);
        Assert.True(box.On);
        Assert.True(lamp.On);
        Frames(3);
        Assert.Equal(2, bell.Rings);
        Assert.Same(box, bell.Struck);
        Assert.False(box.On);
    }
}
