using Nightward.Engine;
using Xunit.Abstractions;

namespace Nightward.Game.Tests;

/// <summary>Hell, missions and challenges can be won: by the bot that plays like a person, with the gear of their time, in three tries at most.</summary>
public sealed class SideRoadTests(ITestOutputHelper output) : ModeTest
{
    const int Tries = 3, HellOpens = 8, MissionsOpen = 10, Sunrise = 30, Later = 14, WeeksLater = 90;

    /// <summary>The gear that each round of the challenges is set for.</summary>
    static readonly int[] roundGear = [5, 8, 10, 13, 16, 19, 22, 26, 35, 39, 43, 47, 51, 55, 59];

    public static TheoryData<int> AllStages => [.. Enumerable.Range(0, Sunrise)];

    public static IEnumerable<object[]> AllRounds =>
        from round in Enumerable.Range(0, roundGear.Length) from kind in (int[])[0, 1] select new object[] { round, kind };

    Bot Win(int gear, Action start, int stars = 0)
    {
        for (int seed = 1; ; seed++)
        {
            Wear(gear);
            Rng.Seed(seed);
            start();
            Bot bot = Play(human: true);
            output.WriteLine(bot.ToString());
            if (IsWon && Enumerable.Range(0, stars).All(Game.GetStageTmpStar)) return bot;
            Assert.True(seed < Tries, bot.ToString());
            Restart();
        }
    }

    [Theory]
    [InlineData(0, HellOpens), InlineData(7, Sunrise + 7), InlineData(14, Sunrise + 14), InlineData(21, Sunrise + 21), InlineData(29, Sunrise + 29)]
    public void A_stage_of_hell_is_won(int stage, int gear) => Win(gear, () => StartStage(stage, hell: true, mission: false));

    /// <summary>He comes back for it two chapters later at most.</summary>
    [Theory, MemberData(nameof(AllStages))]
    public void A_mission_is_done(int stage)
    {
        Win(Math.Max(stage + Later, MissionsOpen), () => StartStage(stage, hell: false, mission: true), stars: 3);
        Assert.Equal((true, Data.Info_StageMission[stage].Type), (Game.StageMission, Game.StageMission_Type));
    }

    [Theory, InlineData(0, Sunrise + 5), InlineData(15, Sunrise + 25), InlineData(29, WeeksLater)]
    public void A_mission_is_done_in_hell(int stage, int gear) => Win(gear, () => StartStage(stage, hell: true, mission: true), stars: 3);

    [Fact]
    public void Where_nothing_recharges_the_last_bullet_is_not_the_end()
    {
        var stages = Enumerable.Range(0, Sunrise).Where(stage => Data.Info_StageMission[stage].Type == Info.StageMission_NoAutuRecharge).ToList();
        Assert.NotEmpty(stages);
        foreach (int stage in stages)
        {
            Win(Math.Max(stage + Later, MissionsOpen), () =>
            {
                StartStage(stage, hell: false, mission: true);
                GameRun.Until(Game.isGamePlay, 20, "the stage");
                Array.Clear(Game.Gunner.CurrentBulletCount);
            }, stars: 3);
            Restart();
        }
    }

    [Theory, MemberData(nameof(AllRounds))]
    public void A_round_is_won_but_not_in_passing(int round, int kind)
    {
        Bot bot = Win(roundGear[round], () => StartRound(round, kind));
        Assert.True(bot.Record.Seconds > Quest_Challenge.Time_Challenge_0 / 3f, bot.ToString());
        Assert.Equal(kind == 0 ? 1 : 100, Data.ChallengeValue[round * 2 + kind]);
    }

    [Fact]
    public void What_he_has_learnt_before_hell_is_paid_with_the_stars_of_past_stages()
    {
        var skills = Skill_Manager.Instance;
        for (int stage = 1; stage < Sunrise; stage++)
        {
            TypicalPlayer.At(stage).Equip();
            var (normal, rare) = (skills.GetUseStarNormal_Count_Total(), skills.GetUseStarRare_Count_Total());
            Assert.True(normal <= 3 * stage && rare <= stage, $"before stage {stage} he has spent {normal} and {rare} stars");
        }
    }

    /// <summary>Without a star from a mission, and with no more steps than a common find has.</summary>
    [Theory, InlineData(5), InlineData(13), InlineData(17), InlineData(25), InlineData(30)]
    public void What_he_wears_in_hell_is_what_the_game_gives(int cleared)
    {
        Wear(Sunrise + cleared);
        var (player, skills) = (TypicalPlayer.At(Sunrise + cleared), Skill_Manager.Instance);
        Assert.InRange(skills.GetUseStarNormal_Count_Total(), 1, 3 * Sunrise + cleared);
        Assert.InRange(skills.GetUseStarRare_Count_Total(), 1, Sunrise + 3 * cleared);
        Assert.InRange(Math.Max(player.GunLv, player.ArmourLv), 1, Bag_ItemUp.Highest);
        Assert.InRange(Math.Max(player.GunSteps, player.ArmourSteps), 1, 4);
    }
}
