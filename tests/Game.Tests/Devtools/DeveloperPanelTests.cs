using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public sealed class DeveloperPanelTests() : MenuTest(6, developer: true)
{
    static void Push(string page, string button)
    {
        Hit(Key.F1);
        GameRun.Run(0.3f);
        GameRun.Tap(page);
        GameRun.Tap(button);
    }

    [Fact]
    public void Progress_is_set_and_kept_and_a_player_has_no_panel()
    {
        Push("btn_Progress", "go_Stage_Array@0");
        Restart();
        Assert.Equal([22, 7, 12, 0], Enumerable.Range(0, 4).Select(Game.GetMaxStageNum));
        Assert.Equal((11, 0, 0, 11), (Data.stage[0, 21], Data.stage[0, 2], Data.stage[0, 22], Data.stage[1, 5]));
        Assert.Equal(9999, ZItem.GetItemKeepCount(6, (int)ETC_ITEMTYPE.Ston_Blue, 0, false));
        GameRun.Back();
        Hit(Key.F1);
        Assert.False(Menu.sc_TestOption!.Object.On);
    }

    [Fact]
    public void The_map_follows_the_panel_and_the_gunner_is_the_typical_one()
    {
        Visit(20);
        int health = Game.Gunner.Hp;
        Game.PlayerWeaponInfo_Init();
        Assert.Equal((Game.Gunner.Hp, health / 10), (health, Menu.StageWarning_CheckHp));
        for (int piece = 0; piece < 6; piece++)
        {
            int[] item = Data.GetInventory(piece / 3, piece % 3);
            Assert.InRange(item[Info.ITEMINFO_UserLvUp], 0, item[Info.ITEMINFO_UpgradeMax]);
        }

        Push("btn_Progress", "go_Stage_Array@1");
        GameRun.Back();
        Assert.Equal((true, Menu_MeshStageNum.STATE.None), (Menu.go_ui_Menu.On, Menu.MeshStageNum[30].State));
    }

    [Fact]
    public void An_exhibition_starts_without_keys_and_leaves_no_debt()
    {
        csKey.SetInt(csKey.PP_GAMEMODE, (int)csKey.GAMEMODE.Showcase);
        Game.SetBaseInfo(BASEINFOTYPE.StageKey, 1, false);
        Press("btn_Start", "btn_StartStage");
        Assert.Equal(("NW2_Stage_6", 0), (Scenes.Current, Of(BASEINFOTYPE.StageKey)));
    }

    [Fact]
    public void Progress_beyond_the_map_ends_at_its_last_marker()
    {
        Push("btn_Progress", "go_Stage_Array@5");
        GameRun.Tap("btn_Page@0");
        GameRun.Tap("btn_AllStages");
        GameRun.Run(2);
        Assert.Equal((400, 80, 0), (Game.GetMaxStageNum(0), Game.GetMaxStageNum(1), Log.Errors));
        Assert.InRange(Past_View.DrawStage(), 2, Menu.MeshStageNum.Length - 1);
    }

    [Fact]
    public void A_forgotten_save_is_told_on_the_way_back_to_the_map()
    {
        Game.SetBaseInfo(BASEINFOTYPE.CardMul2, 7, false);
        Game.btn_GoMenu();
        GameRun.WaitForMenu();
        Assert.Equal("Somebody forgot to save basedata: number 3 is 7, and 0 in its file", Log.FirstError);
        Log.Clear();
    }

    [Fact]
    public void The_next_visitor_gets_the_next_account_of_an_exhibition()
    {
        csKey.SetString(csKey.PP_TEST_SERVER_ID, "fair");
        csKey.SetInt(csKey.PP_TEST_SERVER_ID_NUM, 4);
        Push("btn_Page@3", "btn_NextVisitor");
        GameRun.Until(() => Scenes.Current == "0_Loading", 5, "the loading screen");
        Assert.Equal(("fair", 5, 2), (csKey.GetString(csKey.PP_TEST_SERVER_ID), csKey.GetInt(csKey.PP_TEST_SERVER_ID_NUM), csKey.GetInt(csKey.PP_GAMEMODE)));
    }

    [Fact]
    public void The_recorder_s_keys_take_the_place_of_the_ordinary_ones()
    {
        Push("btn_Page@1", "btn_Recorder");
        StageVisit.Enter("NW2_Stage_3");
        GameRun.Until(() => Game.isGamePlay() && Game.GetCtlActive(), 20, "the play");
        GameRun.Run(4);
        var recorder = World.First<TestVideoGamePlay>()!;
        float Walked(int speed)
        {
            float from = Game.GetPlayerPosX();
            recorder.MoveSpeed = speed;
            Input.Feed.KeyDown(Actions.MoveRight.Key);
            GameRun.Run(0.3f);
            Assert.InRange(recorder.tm_btn_Move.LocalPosition.X, 0.25f, 0.35f);
            Input.Feed.KeyUp(Actions.MoveRight.Key);
            GameRun.Run(0.5f);
            return Game.GetPlayerPosX() - from;
        }
        float slow = Walked(1);
        Assert.InRange(Walked(3) / slow, 2, 5);

        bool Fires(Key key)
        {
            Input.Feed.KeyDown(key);
            GameRun.Run(0.1f);
            bool fires = recorder.sc_btn_Gun0.bPressed;
            Input.Feed.KeyUp(key);
            GameRun.Run(0.1f);
            return fires && !recorder.sc_btn_Gun0.bPressed;
        }
        Assert.Equal((true, false), (Fires(Key.S), Fires(Actions.LeftGun.Key)));
        recorder.Object.On = false;
        Assert.Equal((false, true), (Fires(Key.S), Fires(Actions.LeftGun.Key)));
    }

    [Fact]
    public void Every_arrival_mends_old_records()
    {
        Game.SetInventoryItem(2, 3, ZItem.GetNewItem_Etc((int)ETC_ITEMTYPE.Cash, 0, 5));
        Game.SetInventoryItem(2, 7, ZItem.GetNewItem_Etc((int)ETC_ITEMTYPE.Ston_Red, 1, 5));
        Game.SetInventoryItem(2, 8, ZItem.GetNewItem_Etc((int)ETC_ITEMTYPE.Ston_Red, 2, 5));
        Data.ChallengeValue[0] = 7;
        Data.Save_Challenge();
        Game.btn_GoMenu();
        GameRun.Run(1);
        int kept = Assert.Single(Enumerable.Range(0, 24), slot =>
            Game.GetInventory(2, slot, Info.ITEMINFO_ItemType) >= 0 && Game.GetInventory(2, slot, Info.ITEMINFO_ItemNum) != (int)ETC_ITEMTYPE.Bandage);
        Assert.Equal(2, Game.GetInventory(2, kept, Info.ITEMINFO_ItemLv));
        Assert.Equal(7, Data.ChallengeValue[0]);
        Game.SetBaseInfo(BASEINFOTYPE.ChallengeNum, 0, false);
        Game.btn_GoMenu();
        GameRun.Run(1);
        Assert.Equal((100, 0, -1), (Of(BASEINFOTYPE.ChallengeNum), Data.ChallengeValue[0], Data.ChallengeTime[0]));
    }
}
