using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class VoiceTests
{
    [Fact]
    public void One_is_heard_when_near_and_alive_and_one_at_a_time()
    {
        using var arena = new Arena();
        Arena.Floor(-5, 40);
        UnitBase[] crowd = [.. Enumerable.Range(0, 10).Select(_ => Arena.NewUnit<UnitPlayer>(UNITTYPE.Zombie, 30, 0))];
        foreach (UnitBase unit in crowd)
        {
            unit.Object.Add<Voice>().Recipe = "Voice_Fat";
            unit.Object.On = true;
        }
        int Heard()
        {
            Audio.Recent.Clear();
            arena.Frames(600);
            return Audio.Recent.Times("Voice_Fat");
        }

        Assert.Equal(0, Heard());
        foreach (UnitBase unit in crowd) unit.SetUnitPos(new(2, 0, 0));
        Assert.InRange(Heard(), 3, 7);
        foreach (UnitBase unit in crowd) unit.MainState = UNITACTION.death;
        Assert.Equal(0, Heard());
    }

    [Fact]
    public void A_strike_is_announced()
    {
        using var arena = new Arena();
        Arena.Floor(-5, 5);
        UnitBase unit = Arena.NewUnit<UnitPlayer>(UNITTYPE.Zombie, 2, 0);
        unit.Object.Add<Voice>().Pause = 10000;
        unit.Object.On = true;
        arena.Frames(120);
        Assert.Equal(0, Audio.Recent.Times("Voice_Dead"));
        unit.SetAttackState(true, 1);
        arena.Frames(2);
        Assert.Equal(1, Audio.Recent.Times("Voice_Dead"));
    }
}
