using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class StageStartTests : MenuTest
{
    [Fact]
    public void The_ground_under_a_far_start_is_there_from_the_first_frame_on()
    {
        const string scene = "NW2_Stage_6";
        StageVisit.Enter(scene);
        GameRun.Until(() => Scenes.Current == scene && Game.sc_MapCombineCheck, 20, "the stage");
        MapCombineCheck map = Game.sc_MapCombineCheck!;
        for (int played = 0; played < 5; played += Game.isGamePlay() ? 1 : 0)
        {
            GameRun.Run(0.01f);
            int block = MapCombineCheck.GetParentNum(Game.GetPlayerPos());
            Assert.Equal((true, true), (map.Combine_Road[block].On, map.Bg_Coll_List[block].On || !Game.isGamePlay()));
        }
    }

    [Fact]
    public void Who_is_set_into_a_stage_has_what_the_menu_would_give_him()
    {
        Data.SkillBonus.AsSpan().Fill((int)Skill_Bonus.SKILLBONUS.BandageCount);
        StageVisit.Enter("NW2_Stage_29");
        GameRun.Until(() => Scenes.Current == "NW2_Stage_29" && Game.isGamePlay(), 60, "the play");
        var set = (Game.Gunner.EtcItem_BandageCount, Game.Gunner.Hp);
        Assert.True(set.EtcItem_BandageCount > Skill_Manager.GetBandageCount());
        // with the same gear: another visit would draw him a new one
        Scenes.Load("1_Menu");
        GameRun.WaitForMenu();
        Game.PlayerWeaponInfo_Init();
        Assert.Equal(set, (Game.Gunner.EtcItem_BandageCount, Game.Gunner.Hp));
    }

    [Fact]
    public void Who_opens_his_bag_in_the_frame_in_which_the_play_begins_can_play_when_he_closes_it()
    {
        int frames = 0;
        for (Enter(); !Game.isGamePlay(); frames++) Loop.Frame(1 / 60f);
        Scenes.Load("1_Menu");
        GameRun.WaitForMenu();
        Enter();
        for (; frames > 1; frames--) Loop.Frame(1 / 60f);
        Assert.False(Game.isGamePlay());
        Input.Feed.KeyDown(InputAction.Named("Bag").Key);
        Loop.Frame(1 / 60f);
        Assert.Equal(EnumList.MENU.Bag_GamePlay, Game.GetMode());
        GameRun.Run(1);
        GameRun.Back();
        GameRun.Until(() => Game.GetMode() == EnumList.MENU.GamePlay, 2, "the stage");
        GameRun.Until(Game.isGamePlay, 2, "the play");

        static void Enter()
        {
            StageVisit.Enter("NW2_Stage_5");
            GameRun.Until(() => Game.GetMode() == EnumList.MENU.GamePlay && !Game.isGamePlay(), 20, "the stage");
        }
    }
}
