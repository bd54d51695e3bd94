using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game.Tests;

/// <summary>The ranking window and the rankers in the town, with the service's own players.</summary>
public sealed class RankViewTests() : MenuTest(12)
{
    static Rank_View View => Menu.sc_Rank_View!;

    static void Open()
    {
        Data.SecretData.NicknameActive = 1;
        GameRun.Tap("go_btn_MenuList@6");
        GameRun.Run(0.5f);
    }

    [Fact]
    public void The_list_marks_his_place_as_it_was_read_at_the_start()
    {
        GameRun.Tap("go_btn_MenuList@6");
        Assert.False(View.Object.On, "he has no name yet");
        GameRun.Run(0.3f);
        GameRun.Tap("Label_Input");
        Input.Feed.Text("Finn");
        GameRun.Tap("go_btn_Check");
        GameRun.Run(0.3f);
        GameRun.Tap("btn_Yes");
        GameRun.Until(() => View.Object.On, 5, "the ranking, once the name is given");
        Scenes.Load("1_Menu");
        GameRun.WaitForMenu();
        Restart();
        Line.Calls.Clear();
        Open();
        Assert.DoesNotContain(Line.Calls, call => call.Operation is nameof(IGameService.GetTopRanks) or nameof(IGameService.GetOwnRank));

        int own = Data.Rank_My.Rank;
        var marked = Assert.Single(View.sc_RankBar_List, bar => bar.Object.On && bar.go_img_Arrow.On);
        Assert.Equal(($"{own}", "Finn", Data.Rank_My.Score, $"Rank : {own}"), (marked.Label_Rank.Text, marked.Label_Nickname.Text, marked.Label_Score.Text, View.Label_MyRank.Text));
        Assert.Equal(Data.Rank_List.Select(entry => entry.Rank > 0), View.sc_RankBar_List.Select(bar => bar.Object.On));
        Assert.Equal("Nameless", Rank_View.GetShownName("twelve signs"));
        GameRun.Back();
        GameRun.Run(0.6f);
        Assert.Equal((false, EnumList.MENU.Map, 0), (View.Object.On, Game.GetMode(), Log.Errors));
    }

    [Fact]
    public void On_a_new_server_his_first_stage_brings_him_into_the_empty_ranking()
    {
        var line = game.RestartOnLine();
        line.Answers[nameof(IGameService.GetTopRanks)] = """{"rows":[]}""";
        line.Fails = operation => operation == nameof(IGameService.GetOwnRank) ? 404 : null;
        GameRun.WaitForMenu();
        Open();
        Assert.True(View.go_NoRanks.Active);
        GameRun.Back();
        line.Answers.Clear();
        line.Fails = _ => null;
        Scenes.Load("1_Menu");
        GameRun.WaitForMenu();
        GameRun.Run(1);
        Open();
        Assert.Equal((false, true), (View.go_NoRanks.Active, View.sc_RankBar_List.Exists(bar => bar.Object.On && bar.go_img_Arrow.On)));
    }

    [Fact]
    public void A_press_on_a_ranker_shows_his_gear_or_tells_that_it_did_not_come()
    {
        var line = game.RestartOnLine();
        GameRun.WaitForMenu();
        var town = Menu.Root_Main.GetBelow<Rank_Ranker>()!;
        Assert.Equal([4, 1, 2], town.go_Ranker.Take(3).Select(ranker => ranker.Active ? ranker.Get<ct_Costume>()!.HatNum : -1));
        Assert.Equal(Data.Rank_List.Take(5).Select(entry => entry.Nickname), town.sc_RankBar.Select(plate => plate.Label_Nickname.Text));

        Open();
        GameRun.Tap("Widget_RankBar@2");
        GameRun.Run(0.5f);
        Assert.Equal(("Rook", "3", "15305", 2), (View.sc_PlayerInfo_Head.Label_Name.Text, View.sc_PlayerInfo_Head.Label_Rank.Text, View.Label_Hp.Text, View.sc_PlayerInfo_Model.HatNum));
        GameRun.Tap("sc_PlayerInfo_ItemBox@1");
        Assert.StartsWith("Shotgun\n", View.Label_PlayerInfo_ItemInfo.Text);
        GameRun.Tap("sc_PlayerInfo_ItemBox@6");
        Assert.Equal(("", ""), (View.Label_PlayerInfo_ItemInfo.Text, View.sc_PlayerInfo_ItemBox[6].Label_ItemLv.Text));
        GameRun.Back();
        GameRun.Run(0.3f);

        line.Fails = operation => operation == nameof(IGameService.ReadPublicRows) ? 500 : null;
        GameRun.Tap("Step@0");
        GameRun.Run(0.3f);
        GameRun.Tap("btn_ErrorClose");
        Assert.Equal((true, false, false, 0), (View.go_Root_RankView.Active, View.go_win_Waiting.On, View.go_win_PlayerInfo.On, Log.Errors));
    }

    /// <summary>A stage lends guns, and keeps the health of clothes that were changed in it.</summary>
    [Fact]
    public void Others_read_the_health_and_power_that_his_bag_shows_him()
    {
        (Game.Gunner.Hp, int health) = (1_000_000, Game.Gunner.Hp);
        Game.Gunner.Power_Min[0].SetInt(1_000_000);
        Scenes.Load("1_Menu");
        GameRun.WaitForMenu();
        var row = (Columns)Line.Calls.FindLast(call => call.Operation == nameof(IGameService.UpdateRow) && (string)call.Arguments[0]! == "Rank_Stage_0").Arguments[2]!;
        string[] told = row.Single(cell => cell.Name == BackEnd_Manager.Rank_Key_Stat).Value.Split('/');
        Assert.Equal(($"{health}", Game.Gunner.GetGunPowerMin(0).GetSaveString()), (told[0], told[1]));
    }

    /// <summary>Others read what he wears beside his health and power: the authored rows keep to the rule by which a player's row comes about.</summary>
    [Fact]
    public void No_ranker_has_less_power_than_his_gun_alone()
    {
        static string[][] Sheet(string name) => [.. File.ReadLines(Content.PathOf($"service/{name}.csv")).Skip(1).Select(line => line.Split(','))];
        var gear = Sheet("gear").ToDictionary(row => row[0], row => Info.GetStringToArray(row[1], '/'));
        Proving.Forget();
        Array.Clear(Data.ItemUpgradeInfo);
        Array.Clear(Data.Costume_Ability);
        foreach (string[] ranker in Sheet("rankers"))
        {
            for (int place = 0; place < 6; place++)
            {
                bool worn = gear.TryGetValue(ranker[4 + place], out int[]? item);
                if (worn) Game.SetInventoryItem(place / 3, place % 3, item!);
                Data.SetItemEquipInfo((EnumList.EQUIPWEAPON)place, worn ? place % 3 : -1);
            }
            Skill_Manager.Instance.EquipSkill_Update();
            Game.Reequip();
            string[] told = ranker[10].Split('/');
            Assert.True(int.Parse(told[0]) >= Game.Gunner.Hp, $"{ranker[0]} has {told[0]} health, and what he wears gives {Game.Gunner.Hp}");
            for (int gun = 0; gun < 2 && ranker[4 + gun] != ""; gun++)
            {
                var power = new Kb_BicInt();
                power.SetStringToValue(told[1 + 2 * gun]);
                float alone = Game.Gunner.GetGunPowerMin(gun).GetHp();
                Assert.True(power.GetHp() >= alone, $"{ranker[0]} has power {power.GetHp()}, and his {ranker[4 + gun]} {alone}");
            }
        }
    }
}
