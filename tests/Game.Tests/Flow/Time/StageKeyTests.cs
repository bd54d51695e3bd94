using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class StageKeyTests() : MenuTest
{
    /// <summary>Up to twelve: each time some are counted, what has passed of the next five minutes is lost.</summary>
    [Fact]
    public void At_least_ten_come_back_in_an_hour_whatever_the_player_does_meanwhile()
    {
        const int minute = 600;
        Game.SetBaseInfo(EnumList.BASEINFOTYPE.StageKey, 20, false);
        for (int frame = 0; frame < 61 * minute; frame++)
        {
            Game.SetGamePlayActive(frame / minute % 10 > 6);
            Loop.Frame(60f / minute);
        }
        Assert.InRange(Game.GetBaseInfo(EnumList.BASEINFOTYPE.StageKey), 30, 32);
    }
}
