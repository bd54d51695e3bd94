using Nightward.Engine;

namespace Nightward.Game.Tests;

public class StarTests : IDisposable
{
    readonly Arena arena = new();
    readonly Data_Manager data = Data_Manager.Instance;

    Star Put(float x, float y, bool rare = false)
    {
        var o = new SceneObject("star") { Position = new(x, y, 0) };
        var star = o.Add<Star>();
        star.Rare = rare;
        star.go_Star = [.. Enumerable.Range(0, 3).Select(i => new SceneObject($"look{i}", o))];
        return star;
    }

    /// <summary>Owned: a star code, 2 is star 1 alone. Looks: 0 normal, 1 owned, 2 rare.</summary>
    [Theory]
    [InlineData(1, 0, 0, 0)]
    [InlineData(1, 0, 1, 2)]
    [InlineData(3, 0, 0, 2)]
    [InlineData(3, 0, 1, 0)]
    [InlineData(1, 2, 0, 1)]
    [InlineData(1, 2, 1, 1)]
    [InlineData(2, 2, 0, 0)]
    public void A_star_shows_whether_it_is_new(int number, int owned, int exchanged, int look)
    {
        data.Local_Save_StageStar(0, 0, owned);
        csKey.SetInt(csKey.PP_STAR_MESH, exchanged);
        var star = Put(50, 0);
        star.SetStarNum(number);
        Assert.Equal([0 == look, 1 == look, 2 == look], star.go_Star.Select(l => l.On));
    }

    [Fact]
    public void Is_taken_once_by_whoever_touches_it()
    {
        Arena.Floor(-5, 5);
        var far = Put(0.2f, 0.25f);   // exactly at the reach
        var near = Put(0.19f, 0.25f);
        var above = Put(0, 0.51f);
        near.SetStarNum(2);
        arena.Frames(2);
        Assert.Equal([true, false, true], new[] { far, near, above }.Select(s => s.Object.On));
        Assert.True(data.GetStageTmpStar(2));
        Assert.False(data.GetStageTmpStar(0));
    }

    [Fact]
    public void Missions_have_no_rare_star_but_keep_its_carrier()
    {
        arena.Manager.StageMission = true;
        var lying = Put(9, 0, true);
        lying.SetStarNum(3);
        Assert.False(lying.Object.On);

        var carrier = new SceneObject("ZombiePoint") { On = false };
        carrier.Add<ZombiePoint>();
        var mark = carrier.Add<Star>();
        mark.Rare = true;
        mark.SetStarNum(3);
        Assert.True(mark.IsOff);
        carrier.On = true;
        Assert.True(carrier.Active);
    }

    /// <summary>A human has no death to lose it at: he keeps it at his neck.</summary>
    [Fact]
    public void Hangs_at_the_neck_of_whoever_carries_it()
    {
        var human = new SceneObject("human") { Position = new(3, 0, 0) };
        new SceneObject("Rig Neck", new SceneObject("spine", human)) { LocalPosition = new(0, 0.4f, 0) };
        var star = Put(0, 0);
        star.AttachOffset = new(0, 0.3f, 0);
        star.OnFollow(1, human);
        arena.Frames(1);
        Assert.Equal(0.7f, star.Object.Position.Y, 0.001);
        Assert.Equal(3, star.Object.Position.X);
        human.On = false;
        arena.Frames(1);
        Assert.False(star.Object.On);
        Assert.False(star.bFollow);
    }

    public void Dispose() => arena.Dispose();
}
