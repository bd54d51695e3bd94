using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>What only a server can do to a player on his map.</summary>
public sealed class TroubleOnTheMapTests() : MenuTest(stage: 20)
{
    [Fact]
    public void A_stage_that_begins_while_the_server_is_gone_is_played_and_kept()
    {
        Line.Gone = true;
        GameRun.Clear(0);
        GameRun.LeaveResult();
        GameRun.Until(() => Widgets.FindShown("NoSignal"), 3, "the network popup");

        Line.Calls.Clear();
        Line.Gone = false;
        GameRun.Until(() => Menu.Root_Main.On, 2, "the map");
        GameRun.Until(() => Line.Updates("Character_0").Any(files => files.Contains("ChrItemInfo_0_0_0")), 2, "the saves of the stage");
    }

    /// <summary>The popup comes and goes, and nothing stays half open behind it.</summary>
    [Fact]
    public void What_is_opened_while_the_server_is_gone_has_the_screen_for_itself()
    {
        Line.Gone = true;
        Menu.btn_Bag();
        GameRun.Run(1);
        Line.Gone = false;
        GameRun.Run(3);
        Assert.False(Menu.go_ui_Menu.Active);
        GameRun.Back();
        GameRun.Run(1);
        Assert.True(Menu.go_ui_Menu.Active);

        Menu map = Menu;
        csKey.SetInt(csKey.PP_GO_STORE, 1);
        Line.Gone = true;
        Scenes.Load("1_Menu");
        GameRun.Until(() => Menu != map && Widgets.FindShown("NoSignal"), 3, "the network popup");
        GameRun.Run(1);
        Line.Gone = false;
        GameRun.Until(() => Menu.sc_Store_View!.Object.Active, 3, "the shop that he had asked for");
        GameRun.Run(1);
        Assert.False(Menu.go_ui_Menu.Active);
        GameRun.Back();
        GameRun.Run(1);

        Menu.CurrentNum = 0;
        Line.Gone = true;
        Menu.OnGamePlay();
        GameRun.Until(() => Game.isGamePlay(), 20, "the play");
        GameRun.Run(2);
        GameRun.Until(() =>
        {
            GameRun.Back();
            return World.First<InGamePause>() is { } pause && pause.Object.Active;
        }, 1, "the pause");
    }

    [Fact]
    public void A_session_that_ends_on_the_way_into_a_stage_stops_the_map_after_it()
    {
        Line.Fails = asked => asked == "LeaveChat" ? 401 : null;
        GameRun.Clear(0);
        GameRun.LeaveResult();

        GameRun.Until(() => Widgets.FindShown("btn_Login_Again"), 3, "the stop");
        // idle money comes in all the while and is saved now and then; that makes this copy no newer than one with which he plays elsewhere
        int saves = SaveLedger.Stamp!.Value.Count;
        GameRun.Run(134);
        Assert.Equal(saves, SaveLedger.Stamp!.Value.Count);
        int money = Money;
        Line.Fails = _ => null;
        GameRun.Tap("btn_Login_Again");
        GameRun.LogIn(takesDailyReward: false);
        Assert.InRange(Money, money, int.MaxValue);
    }

    [Fact]
    public void A_ranker_may_claim_to_wear_anything()
    {
        Data.SecretData.NicknameActive = 1;
        Menu.btn_Rank_Open();
        GameRun.Run(1);
        int[] gun = Data.GetInventory(0, Data.GetItemEquipInfo(EnumList.EQUIPWEAPON.Gun_0));
        foreach (int wild in new[] { -5, 2, 6, 30, 77, int.MaxValue })
            for (int field = 0; field < gun.Length; field++)
            {
                string record = string.Join('/', gun.Select((value, i) => i == field ? wild : value));
                Line.Answers["ReadPublicRows"] = $$$"""{"rows":[{"gun0":{"S":"{{{record}}}"},"CostumeNum":{"N":"{{{wild}}}"}}]}""";
                Menu.sc_Rank_View!.win_UserInfo_Open(0);
                GameRun.Run(0.1f);
                Assert.True(Log.Errors == 0, $"{record}: {Log.FirstError}");
            }
        Assert.True(Menu.sc_Rank_View!.go_win_PlayerInfo.Active);
    }
}
