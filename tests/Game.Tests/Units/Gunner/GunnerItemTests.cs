using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class GunnerItemTests
{
    static Arena NewArena(Skill_Manager.SKILL item, int framesPerSecond = 60)
    {
        var arena = Range.New(framesPerSecond: framesPerSecond);
        var gunner = arena.Gunner;
        gunner.EtcItem_List.Add(item);
        gunner.EtcItem_Time_List.Add(0);
        gunner.EtcItem = 0;
        gunner.EtcItem_BandageCount = gunner.EtcItem_MagizineCount = 2;
        gunner.CurrentHp = 10;
        return arena;
    }

    /// <summary>As long as its skill tells, on any machine, and also after the last one: a resurrection brings new ones.</summary>
    [Theory, InlineData(60), InlineData(25)]
    public void Each_bandage_has_its_rest(int framesPerSecond)
    {
        using var arena = NewArena(Skill_Manager.SKILL.Bandage, framesPerSecond);
        var gunner = arena.Gunner;
        float rest = Skill_Manager.GetBandageTime();
        int heals = (int)(100 * Skill_Manager.GetBandageValue());
        Assert.True(heals is > 0 and < 45 && rest > 1, $"{heals} in {rest} s");
        for (int used = 1; used <= 3; used++)
        {
            gunner.OnItem();
            arena.Seconds(0.3f);
            gunner.OnItem();
            Assert.Equal(10 + heals, gunner.CurrentHp);
            gunner.CurrentHp = 10;
            arena.Seconds(rest + 0.2f);
            if (used == 2) gunner.EtcItem_BandageCount = 1;
        }
        Assert.Equal(0, gunner.EtcItem_BandageCount);
    }

    [Fact]
    public void A_magazine_is_not_wasted_and_the_button_pauses_between_uses()
    {
        using var arena = NewArena(Skill_Manager.SKILL.EtcItem_Magazine);
        var gunner = arena.Gunner;
        gunner.OnItem();
        arena.Seconds(0.3f);
        gunner.OnItem();
        Assert.Equal(1, gunner.EtcItem_MagizineCount);
        gunner.Skill_Etc_SpeedMul = false;
        gunner.OnItem();
        Assert.Equal(1, gunner.EtcItem_MagizineCount);
        arena.Seconds(0.3f);
        gunner.OnItem();
        Assert.Equal(0, gunner.EtcItem_MagizineCount);
        gunner.EtcItem = 5;
        arena.Seconds(0.3f);
        gunner.OnItem();
        Assert.Equal(0, Log.Errors);
    }
}
