using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class StageEndTests : FlowTest
{
    void Play(int group, int stage)
    {
        Manager.ModeChange(EnumList.MENU.GamePlay);
        Manager.bGamePlay = true;
        Manager.SetGroupNum(group);
        Manager.SetCurrentStageNum(stage);
    }

    [Theory]
    [InlineData(0, 4, 4, 5)]
    [InlineData(0, 2, 4, 4)]
    [InlineData(1, 0, 0, 1)]
    [InlineData(0, -1, 0, 1)]
    public void The_newest_stage_opens_the_next_one(int group, int stage, int reached, int then)
    {
        Data.stagemaxnum[group] = reached;
        Play(group, stage);
        Manager.StageComplete(0);
        Assert.Equal(then, Manager.GetMaxStageNum(group));
        Assert.Equal((EnumList.MENU.StageComplete, false), (Manager.GetMode(), Manager.isGamePlay()));
        Assert.Equal(1, csKey.GetInt(csKey.PP_COMPLETE_STATE));
        if (then == reached) return;
        Data.StageMax_Init();
        Data.Load_StageMaxNum();
        Assert.Equal(then, Manager.GetMaxStageNum(group));
    }

    [Fact]
    public void Red_stones_reach_the_bag_once_and_are_saved()
    {
        Play(1, 0);
        Manager.AddObtainGoods(1, 12);
        Manager.StageComplete(0);
        Manager.StageComplete(0);
        Assert.Equal(12, ZItem.GetItemKeepCount(6, 6, 0, false));
        Assert.Equal(1, Manager.GetMaxStageNum(1));
        Data.Inventory_Init();
        Data.Load_Inventory();
        Assert.Equal(12, ZItem.GetItemKeepCount(6, 6, 0, false));
    }

    [Fact]
    public void A_red_stone_that_falls_after_the_win_is_the_players_too()
    {
        Play(1, 0);
        var dead = new SceneObject("dead");
        Manager.SpawnStoneRed(dead, default);
        Manager.StageComplete(0);
        Manager.SpawnStoneRed(dead, default);
        Assert.Equal((2, 2), (ZItem.GetItemKeepCount(6, 6, 0, false), Manager.GetObtatinGoods(1)));
    }

    /// <summary>Not of the next one, for which the map stands ready when he leaves the result.</summary>
    [Fact]
    public void A_star_that_falls_after_the_win_is_that_stage_s_too()
    {
        Play(0, 4);
        Data.CurrentStar_Init(0, 4);
        Manager.AddStar(0);
        Manager.StageComplete(0);
        Manager.AddStar(2);
        Manager.SetCurrentStageNum(5);
        Manager.AddStar(1);
        Data.Stage_Init();
        Data.Load_StageStar();
        Assert.Equal([Info.GetStar_Int([true, false, true, false]), 0], new[] { Manager.GetStageStar(0, 4), Manager.GetStageStar(0, 5) });
    }

    [Fact]
    public void Red_stones_without_room_are_counted_and_go_to_the_mailbox()
    {
        Play(1, 0);
        int slots = ZItem.GetBag_Inventory_ItemCount(Manager.BagLevel);
        for (int slot = 0; slot < slots; slot++) Manager.SetInventoryItem(2, slot, ZItem.GetNewItem_Etc((int)EnumList.ETC_ITEMTYPE.Bolt, slot, 1));
        Manager.AddObtainGoods(1, 12);
        Manager.StageComplete(0);
        Manager.SpawnStoneRed(new SceneObject("dead"), default);
        Assert.Equal((13, 13), (Manager.GetObtatinGoods(1), Manager.GetBaseInfo(EnumList.BASEINFOTYPE.StoneRedMail)));
    }

    [Fact]
    public void A_win_and_a_death_at_the_same_time_are_a_win()
    {
        Play(0, 0);
        Manager.sc_YouDie = new SceneObject("death").Add<YouDie>();
        Manager.Mode = EnumList.MENU.YouDie;
        Manager.StageComplete(0);
        Assert.False(Manager.sc_YouDie.Object.On);
        Manager.YouDie();
        Assert.Equal((EnumList.MENU.StageComplete, false), (Manager.GetMode(), Manager.sc_YouDie.Object.On));
    }

    [Fact]
    public void A_challenge_gives_nothing_here()
    {
        Play(1, 0);
        Manager.QuestChallenge = true;
        Manager.AddObtainGoods(1, 12);
        Manager.StageComplete(0);
        Assert.Equal((0, 0), (Manager.GetMaxStageNum(1), ZItem.GetItemKeepCount(6, 6, 0, false)));
    }

    [Fact]
    public void The_banner_wins_the_stage_when_it_closes()
    {
        Play(0, 0);
        var banner = new SceneObject("banner") { On = false };
        Manager.sc_Logo = banner.Add<Logo>();
        Manager.sc_Logo.go_Logo = [new("card0", banner), new("card1", banner)];
        Manager.ShowLogo(1);
        Assert.Equal((EnumList.MENU.Logo, false, true), (Manager.GetMode(), banner.Child(0).On, banner.Child(1).On));
        Run(2.4f);
        Assert.Equal(EnumList.MENU.Logo, Manager.GetMode());
        Run(0.3f);
        Assert.Equal((EnumList.MENU.StageComplete, false), (Manager.GetMode(), banner.On));
    }

    [Theory]
    [InlineData(10, 9)]
    [InlineData(3, 3)]
    [InlineData(13, 10)]
    public void Cut_scenes_do_not_count_among_the_stages(int number, int played)
    {
        foreach (int cutscene in new[] { 3, 10, 12, 3 }) Manager.AddCutSceneNum(cutscene);
        Assert.Equal(played, Manager.GetLoadSceneNum(number));
        Assert.Equal((2, 0), (Manager.GetCutsceneNum(12), Manager.GetCutsceneNum(99)));
    }
}
