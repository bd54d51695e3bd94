using Nightward.Engine;

namespace Nightward.Game.Tests;

public class CreateTreeTests
{
    /// <summary>Grows, can be climbed for its time, and starts over when the pool shows it again.</summary>
    [Fact]
    public void A_ladder_stands_for_its_time()
    {
        using var arena = new Arena();
        SceneObject o, rungs, dust;
        CreateTree ladder;
        using (World.Build())
        {
            o = new SceneObject("Create_ladder_00");
            ladder = o.Add<CreateTree>();
            rungs = new("rungs", o);
            dust = new("dust", o);
            ladder.go_Active = [rungs];
            ladder.go_fx_Death = dust;
            ladder.tm_DeathPoint = [new("foot", o) { LocalPosition = new(1, 0, 0) }, new("head", o)];
        }
        for (int use = 1; use <= 2; use++)
        {
            arena.Seconds(0.9f);
            Assert.False(rungs.On);
            arena.Seconds(0.2f);
            Assert.True(rungs.On);
            Clock.Scale = 0;
            arena.Seconds(2);
            Clock.Scale = 1;
            Assert.True(rungs.On);
            arena.Seconds(1);
            Assert.Equal((false, false), (rungs.On, o.On));
            Assert.Equal(use * 2, World.Roots.Count(r => r.Name == "dust" && r.On));
            o.On = true;
        }
    }
}
