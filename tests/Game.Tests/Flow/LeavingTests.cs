using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>What the game has shown as the player's is still his after he has left it.</summary>
public sealed class LeavingTests() : MenuTest(stage: 9)
{
    [Fact]
    public void An_orderly_end_keeps_idle_money_and_the_quests()
    {
        int before = Money;
        GameRun.Run(40);
        Quest_Manager.Instance.AddZombieKill();
        var (money, quests) = (Money, Data.quest.ToArray());
        Assert.True(money > before);
        Restart();
        Assert.Equal(money, Money);
        Assert.All(quests.Zip(Data.quest), quest => Assert.InRange(quest.Second, quest.First, int.MaxValue));
    }

    [Fact]
    public void A_quest_is_saved_with_the_deed_that_moved_it()
    {
        string Saved() => FileSaveLoad.Load_Quest();
        string before = Saved();
        Quest_Manager.Instance.AddCollectQuest((int)EQUIPWEAPON.Hammer, 1);
        Assert.NotEqual(before, before = Saved());
        Quest_Manager.Instance.AddHunter(QUESTLIST.SpeedClear, 1);
        Assert.NotEqual(before, Saved());
    }

    [Fact]
    public void An_end_right_after_a_reset_brings_nothing_back()
    {
        Game.btn_GameReset();
        Game.SaveCounters();
        Assert.False(FileSaveLoad.GetFileExists("BaseInfo"));
    }
}
