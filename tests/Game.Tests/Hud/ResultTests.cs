using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The windows that end a stage, in a stage that was really entered.</summary>
public sealed class ResultTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    static Manager Manager => Manager.Instance;
    static StageComplete Result => Manager.sc_StageComplete!;
    static StageComplete_Reward Reward => Result.sc_StageComplete_Reward;

    static void Enter(int stage = 0, int group = 0)
    {
        GameRun.LogIn();
        Again(stage, group);
    }

    static void Again(int stage, int group)
    {
        GameRun.Run(0.5f);
        Menu menu = Manager.sc_Menu!;
        (menu.CurrentNum, menu.CurrentGroupNum) = (stage, group);
        menu.OnGamePlay();
        GameRun.Until(() => Manager.isGamePlay(), 20, "the play");
    }

    static void GiveGun() => Manager.AddItem(0, 0, 0, ZItem.GetNewItem(0, Info.GUNNUM_SMG, 0, 0));

    static void WaitForMenu() => GameRun.Until(() => Scenes.Current == "1_Menu" && Manager.GetMode() == MENU.Map, 10, "the menu");

    /// <summary>The first two bosses stand at the marks 9 and 16 of the map, the scenes 7 and 14.</summary>
    [Theory, InlineData(9, true), InlineData(12, false), InlineData(16, true)]
    public void He_shows_his_muscles_where_he_has_beaten_a_boss(int mark, bool shows)
    {
        Enter(mark);
        for (int star = 0; star < 3; star++) Manager.AddStar(star);
        Manager.StageComplete(0);
        GameRun.Run(0.5f);
        Assert.Equal(shows, Result.Finn.Playing() == "pose_triumph");
    }

    [Fact]
    public void Stars_and_goods_are_shown_and_the_menu_stands_at_the_next_stage()
    {
        Enter();
        Manager.AddStar(0);
        Manager.AddStar(2);
        Manager.AddObtainGoods(0, 486);
        Manager.StageComplete(0);
        GameRun.Run(0.5f);
        Assert.Equal((true, false), (Result.go_Star_Nor[0].Active, Result.go_Star_None[1].Active));
        GameRun.Run(1);
        Assert.Equal("X 486", Result.Label_GetMoney.Text);
        bool[] won = [.. Result.go_Star_Nor.Take(3).Select(star => star.Active)], missing = [.. Result.go_Star_None.Select(star => star.Active)];
        Assert.Equal([true, false, true], won);
        Assert.Equal([false, true, false, true], missing);
        Assert.Equal("pose_cheer", Result.Finn.Playing());

        GameRun.Tap("go_btn_GoMenu");
        WaitForMenu();
        Assert.Equal((1, 1, 1f), (Manager.sc_Menu!.CurrentNum, Manager.GetMaxStageNum(0), Clock.Scale));
        Assert.False(Result.Object.Active);
        Assert.Equal(0, Log.Errors);
    }

    /// <summary>Also where its place was shown empty a moment ago.</summary>
    [Fact]
    public void A_star_that_falls_under_the_result_lands_there()
    {
        Enter();
        Manager.StageComplete(0);
        GameRun.Until(() => Result.go_Star_None[1].Active, 2, "two empty places");
        Manager.AddStar(0);
        Manager.AddStar(2);
        GameRun.Run(1.5f);
        Assert.Equal(["won", "none", "won", "none"], Enumerable.Range(0, 4).Select(n => Result.go_Star_None[n].Active ? "none" : Result.go_Star_Nor[n].Active ? "won" : ""));
    }

    /// <summary>Clears the stage and waits for the boxes.</summary>
    static void ClearToReward()
    {
        Manager.StageComplete(0);
        GameRun.Until(() => Reward.Object.Active, 5, "the boxes");
    }

    static int Cash => Manager.GetBaseInfo(BASEINFOTYPE.CashCount);

    static int Held(int number) => ZItem.GetItemKeepCount((int)EQUIPWEAPON.Etc, number, 0, false);

    /// <summary>Puts a known reward of one kind each into the boxes.</summary>
    static void Fill(params (int Number, int Count)[] boxes)
    {
        for (int i = 0; i < boxes.Length; i++)
            (Reward.Reward_ItemInfo[i, 1], Reward.Reward_ItemInfo[i, 2], Reward.Reward_ItemInfo[i, 3], Reward.Reward_ItemInfo[i, 4]) = (6, boxes[i].Number, 0, boxes[i].Count);
    }

    static void FillEtcBag(int free)
    {
        int slots = ZItem.GetBag_Inventory_ItemCount(0);
        for (int slot = 0; slot < slots; slot++)
            Manager.SetInventoryItem(2, slot, slot < slots - free ? ZItem.GetNewItem_Etc((int)ETC_ITEMTYPE.Bolt, slot, 1) : [.. Enumerable.Repeat(-1, Info.ItemInfoCount)]);
    }

    /// <summary>A stage without a boss, where no banner comes between the win and its result.</summary>
    [Theory, InlineData(1, false), InlineData(0, true)]
    public void A_stage_of_hell_says_where_its_stones_are_only_if_the_bag_is_full(int free, bool said)
    {
        Enter(group: 1);
        FillEtcBag(free);
        Manager.AddObtainGoods(1, 3);
        Manager.StageComplete(0);
        GameRun.Until(() => Result.Object.Active, 5, "the result");
        Assert.Equal((said, said ? 0 : 3), (Result.go_StoneRedMail.On, Held((int)ETC_ITEMTYPE.Ston_Red)));
    }

    [Fact]
    public void A_box_tells_what_it_holds_without_being_taken()
    {
        Enter();
        GiveGun();
        ClearToReward();
        (int Number, int Count)[] boxes = [(Info.RuneNum_Def, 2), ((int)ETC_ITEMTYPE.Ston_Red, 3), (Info.RuneNum_Heal_Hit, 1)];
        Fill(boxes);
        GameRun.Run(1);
        List<string> names = [];
        for (int box = 0; box < 3; box++)
        {
            MenuTest.Press($"btn_Info@{box}");
            Assert.True(Reward.Label_ItemInfo_Info.Object.Active && Reward.Label_ItemInfo_Info.Text.Trim().Length > 5);
            names.Add(Reward.Label_ItemInfo_Name.Text);
            MenuTest.Hit(Key.Escape);
            Assert.Equal((false, true, 0), (Reward.go_ItemInfo.On, Reward.go_RewardItem[box].Active, Held(boxes[box].Number)));
        }
        Assert.Equal(3, names.Distinct().Count());
        Assert.Contains("Red", names[1]);
    }

    [Fact]
    public void One_box_is_taken_once_and_is_the_players_before_it_flies()
    {
        Enter();
        GiveGun();
        ClearToReward();
        Fill((101, 2), (5, 3), (4, 6));
        GameRun.Tap("go_RewardItem@0");
        Assert.Equal((2, false), (Held(101), Reward.go_RewardItem[1].On));
        Reward.btn_Select(Reward.go_RewardItem[0]);
        Reward.btn_Select(Reward.go_RewardItem[2]);
        Reward.btn_GetAll_Cash();
        Assert.Equal((2, 0), (Held(101), Cash));
        Data_Manager.Instance.Inventory_Init();
        Data_Manager.Instance.Load_Inventory();
        Assert.Equal(2, Held(101));
        WaitForMenu();
        Assert.Equal(1, Manager.sc_Menu!.CurrentNum);
    }

    [Fact]
    public void A_key_pressed_as_the_boxes_come_chooses_none_unseen()
    {
        Enter();
        GiveGun();
        ClearToReward();
        MenuTest.Hit(Key.Enter, Key.Enter);
        Assert.True(Reward.go_RewardItem[1].On);
        GameRun.Run(1);
        MenuTest.Hit(Key.Enter);
        Assert.Equal((true, false), (Reward.go_RewardItem[0].On, Reward.go_RewardItem[1].On));
    }

    [Fact]
    public void All_boxes_cost_75_whatever_they_hold_and_are_offered_only_when_they_fit_together()
    {
        Enter();
        GiveGun();
        ClearToReward();
        Fill((101, 1), (5, 3), (6, 4));
        Manager.SetBaseInfo(BASEINFOTYPE.CashCount, 74, false);
        Reward.btn_GetAll_Cash();
        Assert.Equal((74, 0), (Cash, Held(5)));

        Manager.SetBaseInfo(BASEINFOTYPE.CashCount, 80, false);
        FillEtcBag(free: 2);
        Assert.True(Reward.GetInvenCheck(0) && Reward.GetInvenCheck(1) && Reward.GetInvenCheck(2));
        Reward.btn_GetAll_Cash();
        Assert.Equal((80, 0, false), (Cash, Held(5), Reward.go_GetAll[1].On));

        Fill((101, 2), (102, 2), (4, 4));
        Reward.btn_GetAll_Cash();
        Assert.Equal((80 - 75 + 4, 2, 2), (Cash, Held(102), Held(101)));
        WaitForMenu();
    }

    [Fact]
    public void A_video_takes_all_boxes_once_in_a_while()
    {
        Enter();
        GiveGun();
        ClearToReward();
        Reward.Open(-1);
        Fill((101, 1), (5, 3), (6, 4));
        GameRun.Run(0.1f);
        // the wait begins with the press, even if he leaves the video
        GameRun.Tap("go_GetAll@0");
        GameRun.Run(1);
        GameRun.Back();
        GameRun.Run(0.1f);
        Assert.True(Data_Manager.Instance.AdTime[Info.AD_GETITEM_ALL] > Manager.GetCurrentTime_Second());
        GameRun.Tap("go_GetAll@0");
        GameRun.Run(2);
        Assert.Equal((true, 0), (AdsHelper.Instance.Showing, Held(101)));
        GameRun.Until(() => !AdsHelper.Instance.Showing, 5, "the end of the video");
        Assert.Equal((1, 3, 4), (Held(101), Held(5), Held(6)));
        WaitForMenu();
        Again(0, 0);
        ClearToReward();
        Assert.Equal((false, true), (Reward.go_GetAll[0].On, Reward.go_GetAll[1].On));
    }

    [Fact]
    public void What_a_box_is_good_for_can_be_read_in_every_language()
    {
        Enter();
        GiveGun();
        ClearToReward();
        GameRun.Until(() => Reward.go_Choose.Active, 5, "the choice");
        GameRun.Run(1);
        var line = Reward.sc_StageComplete_RewardItem[0].Label_Does;
        List<string> faults = [];
        for (int language = 0; language < Languages.All.Count(); language++)
        {
            Manager.Text_LanguageNum = language;
            foreach (var kind in new[] { ETC_ITEMTYPE.Bolt, ETC_ITEMTYPE.Cash, ETC_ITEMTYPE.Ston_Blue, ETC_ITEMTYPE.Ston_Red })
            {
                line.Text = ZItem.GetItemInfo((int)EQUIPWEAPON.Etc, (int)kind, 0, 0, 0, [-1, -1, -1, -1, -1, -1], true)[1].Split('\n')[0];
                Assert.NotEmpty(line.Text);
                GameRun.Run(0.05f);
                faults.AddRange(TextCheck.Problems().Where(fault => fault.Contains(line.Object.Path)));
            }
        }
        Manager.Text_LanguageNum = Info.LANGUAGE_ENGLISH;
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Who_has_no_room_may_leave_and_cash_always_fits()
    {
        Enter();
        GiveGun();
        FillEtcBag(free: 0);
        ClearToReward();
        Fill((101, 1), (5, 3), (6, 4));
        Assert.False(Reward.GetInvenCheck_All());
        Reward.btn_Select(Reward.go_RewardItem[1]);
        Assert.Equal((true, 0), (Reward.sc_StageComplete_RewardItem[1].go_Alarm_Lack.On, Held(5)));
        Fill((101, 1), (4, 5));
        Reward.btn_Select(Reward.go_RewardItem[1]);
        Assert.Equal(5, Cash);
        WaitForMenu();
    }

    [Fact]
    public void Leaving_without_a_box_leads_to_the_next_stage()
    {
        Enter();
        GiveGun();
        FillEtcBag(free: 0);
        ClearToReward();
        // cash would fit
        while (Reward.GetInvenCheck_All())
        {
            Manager.SetBaseInfo(BASEINFOTYPE.GiftBoxes, 0, false);
            Reward.Open(-1);
        }
        MenuTest.Hit(Key.Enter);
        Assert.True(Reward.Object.Active, "he has not seen that his bag is full");
        GameRun.Run(1);
        MenuTest.Hit(Key.Enter);
        WaitForMenu();
        GameRun.Run(1);
        Assert.Equal((1, false), (Manager.sc_Menu!.CurrentNum, Manager.sc_Menu.sc_Gift_View!.Object.Active));
    }

    [Fact]
    public void The_menu_comes_when_a_video_is_due_and_there_is_none()
    {
        Enter();
        GiveGun();
        Manager.SetStageMaxNum(0, 12);
        Manager.Ads_StageEnd_Active(true);
        csKey.SetInt(csKey.PP_ADS_STEAGEEND, 3);
        ClearToReward();
        Reward.btn_Select(Reward.go_RewardItem[0]);
        GameRun.Until(() => AdsHelper.Instance.Showing || Manager.GetMode() == MENU.Map, 20, "the menu");
        Assert.False(AdsHelper.Instance.Showing);
        Assert.Equal(0, Manager.GetAds_StageEndNum());
    }

    /// <summary>The rewards go by place on the map, so a cutscene that moves there would take them away.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(6, 1)]
    public void Two_early_stages_give_a_gun_that_is_saved_at_once(int scene, int level)
    {
        Enter();
        GiveGun();
        int stage = Enumerable.Range(0, 12).Last(mark => Menu.GetPlayStageSceneNum(mark, 0) == scene);
        Manager.SetStageMaxNum(0, stage);
        Manager.SetCurrentStageNum(stage);
        ClearToReward();
        Reward.btn_Select(Reward.go_RewardItem[0]);
        Data_Manager.Instance.Inventory_Init();
        Data_Manager.Instance.Load_Inventory();
        Assert.Equal((Info.GUNNUM_SHOTGUN, level), (Manager.GetInventory(0, 1, Info.ITEMINFO_ItemNum), Manager.GetInventory(0, 1, Info.ITEMINFO_ItemLv)));
    }

    [Fact]
    public void The_second_stage_gives_armour_once()
    {
        Enter();
        GiveGun();
        Manager.SetStageMaxNum(0, 1);
        Manager.SetCurrentStageNum(1);
        ClearToReward();
        Assert.Equal((true, false, false), (Reward.bTuto, Reward.go_RewardItem[2].On, Reward.go_GetAll[1].On));
        GameRun.Tap("go_RewardItem@1");
        Assert.Equal((int)EQUIPWEAPON.pants, Manager.GetInventory(1, 0, Info.ITEMINFO_ItemType));
        WaitForMenu();
        Again(0, 0);
        Manager.SetCurrentStageNum(1);
        ClearToReward();
        Assert.False(Reward.bTuto);
    }

    /// <summary>The game ends while the boxes stand open, and once more before he chooses on the map.</summary>
    [Fact]
    public void A_gift_that_was_not_chosen_comes_back_on_the_map_until_it_is_taken()
    {
        Enter();
        GiveGun();
        Manager.SetStageMaxNum(0, 1);
        Manager.SetCurrentStageNum(1);
        ClearToReward();
        for (int start = 0; start < 2; start++)
        {
            game.Quit();
            game.Start();
            GameRun.WaitForMenu();
            GameRun.Until(() => Manager.sc_Menu!.sc_Gift_View!.Object.Active, 3, "the gift");
        }
        GameRun.Run(0.5f);
        GameRun.Tap(Manager.sc_Menu!.sc_Gift_View!.sc_Boxes.go_RewardItem[1].Get<Button>()!);
        GameRun.Run(0.5f);
        GameRun.Back();   // it flies to its end
        GameRun.Until(() => Manager.sc_Menu!.go_ui_Menu.Active, 5, "the map");
        Assert.Equal((int)EQUIPWEAPON.pants, Manager.GetInventory(1, 0, Info.ITEMINFO_ItemType));
        game.Quit();
        game.Start();
        GameRun.WaitForMenu();
        GameRun.Run(1);
        Assert.Equal((false, -1, 0), (Manager.sc_Menu!.sc_Gift_View!.Object.Active, Manager.GetInventory(1, 1, Info.ITEMINFO_ItemType), Log.Errors));
    }

    static List<(int, int)> Offered(StageComplete_Reward boxes) =>
        [.. Enumerable.Range(0, 3).Select(box => (boxes.Reward_ItemInfo[box, 2], boxes.Reward_ItemInfo[box, 4]))];

    /// <summary>The machine fails with the first word of the win, over the boxes, and after the choice.</summary>
    [Fact]
    public void A_drawn_choice_waits_unchanged_on_the_map_and_is_had_once()
    {
        Enter();
        GiveGun();
        Manager.Save_Inventory(0, 0);
        Manager.StageComplete(0);
        GameRun.Run(0.1f);
        List<(int, int)> offered = [];
        for (int start = 0; start < 3; start++)
        {
            game.Kill();
            game.Start();
            GameRun.WaitForMenu();
            GameRun.Until(() => Manager.sc_Menu!.sc_Gift_View!.Object.Active, 3, "the boxes");
            // the buttons below the boxes make this window higher: its cloth goes up with its edge
            var frame = Manager.sc_Menu!.sc_Gift_View!.GiftFrame;
            var cloth = frame.Object.GetBelow<Awning>()!;
            Assert.Equal(frame.Height / 2 + 20, cloth.Object.LocalPosition.Y + cloth.Strip.Object.LocalPosition.Y + cloth.Strip.Height / 2, 1);
            var now = Offered(Manager.sc_Menu!.sc_Gift_View!.sc_Boxes);
            if (start > 0) Assert.Equal(offered, now);
            offered = now;
            // who closes them only puts it off
            MenuTest.Hit(Key.Escape);
            Assert.True(Manager.sc_Menu.go_ui_Menu.Active);
        }
        game.Kill();
        game.Start();
        GameRun.WaitForMenu();
        GameRun.Run(1);
        int Owned() => offered[2].Item1 == (int)ETC_ITEMTYPE.Cash ? Cash : Held(offered[2].Item1);
        int before = Owned();
        GameRun.Tap("go_RewardItem@2");
        for (int start = 0; start < 2; start++)
        {
            game.Kill();
            game.Start();
            GameRun.WaitForMenu();
            GameRun.Run(1);
            Assert.Equal((false, before + offered[2].Item2), (Manager.sc_Menu!.sc_Gift_View!.Object.Active, Owned()));
        }
    }

    [Fact]
    public void A_choice_that_was_put_off_is_had_besides_that_of_the_next_win()
    {
        Enter();
        GiveGun();
        ClearToReward();
        game.Quit();
        game.Start();
        GameRun.WaitForMenu();
        GameRun.Until(() => Manager.sc_Menu!.sc_Gift_View!.Object.Active, 3, "the boxes");
        MenuTest.Hit(Key.Escape);
        Again(0, 0);
        GiveGun();
        ClearToReward();
        foreach (bool waits in new[] { true, false })
        {
            GameRun.Tap("go_RewardItem@0");
            GameRun.Run(3);
            Scenes.Load("1_Menu");
            GameRun.WaitForMenu();
            Assert.Equal(waits, Manager.sc_Menu!.sc_Gift_View!.Object.Active);
        }
    }

    [Theory]
    [InlineData(0, "X 1,000")]
    [InlineData(1, "X 500")]
    public void The_money_skill_adds_to_what_was_picked_up_even_in_slow_motion(int doubled, string counted)
    {
        Enter();
        Data_Manager.Instance.Skill[(int)Skill_Manager.SKILL.Money] = 1;
        int more = (int)(1000 * Skill_Manager.GetSKillValue(Skill_Manager.SKILL.Money, 8, 1)), before = Manager.GetBaseInfo(BASEINFOTYPE.Money);
        Manager.SetBaseInfo(BASEINFOTYPE.MoneyX2, doubled, false);
        Manager.AddObtainGoods(0, 1000);
        Clock.Scale = 0.1f;
        Manager.StageComplete(0);
        GameRun.Run(1.3f);
        Assert.Equal((counted, more), (Result.Label_GetMoney.Text, Manager.GetBaseInfo(BASEINFOTYPE.Money) - before));
        GameRun.Run(2);
        Label total = doubled == 1 ? Result.Label_MoneyX2 : Result.Label_GetMoney;
        Assert.Equal(("X " + Num.Text(1000 + more, "#,##0"), true), (total.Text, Result.Label_AddMoneyPercent.Object.Active));
    }

    [Fact]
    public void Rising_again_costs_more_each_time_and_is_offered_three_times()
    {
        Enter();
        Manager.SetBaseInfo(BASEINFOTYPE.StageKey, 60, false);
        int[] paid = [3, 9, 9];
        for (int i = 0; i < 3; i++)
        {
            int keys = Manager.GetBaseInfo(BASEINFOTYPE.StageKey);
            Manager.Gunner.Death();
            GameRun.Tap($"btn_Resurrection@{i % 2}");
            Assert.Equal((paid[i], MENU.GamePlay), (keys - Manager.GetBaseInfo(BASEINFOTYPE.StageKey), Manager.GetMode()));
            Assert.Equal(i % 2 == 0 ? Manager.Gunner.Hp / 2 : Manager.Gunner.Hp, Manager.Gunner.CurrentHp);
            GameRun.Run(3);
            Assert.Equal((1f, UNITACTION.idle, 0), (Clock.Scale, Manager.Gunner.MainState, Manager.StageMission_Time));
        }
        Manager.Gunner.Death();
        GameRun.Run(1);
        Assert.False(Manager.sc_YouDie!.go_Win_Resurrection.Active);
        GameRun.Tap("go_btn_GoMenu");
        WaitForMenu();
        Assert.Equal((0, 0, 1f), (Manager.sc_Menu!.CurrentNum, Manager.GetMaxStageNum(0), Clock.Scale));
    }

    [Fact]
    public void More_time_comes_only_where_time_runs()
    {
        Enter();
        Manager.OnStageMission_Time(20);
        Manager.Gunner.Death();
        GameRun.Tap("btn_Resurrection@1");
        Assert.InRange(Manager.StageMission_Time, 49, 50);

        Manager.btn_GoMenu();
        WaitForMenu();
        Again(0, 0);
        Manager.Gunner.Death();
        GameRun.Tap("btn_Resurrection@1");
        Assert.Equal(0, Manager.StageMission_Time);
    }

    [Fact]
    public void Who_falls_because_the_boss_s_time_is_over_reads_so_and_fights_on_without_a_clock()
    {
        Enter(3);
        var window = Manager.sc_YouDie!;
        GameRun.Until(() => Manager.sc_Ui_InGameInfo!.Object.Active, 20, "the display");
        Manager.sc_Ui_InGameInfo!.OnBossTimer_Init(1);
        GameRun.Until(() => window.go_Win_Resurrection.Active, 3, "the offer");
        Assert.Equal(("Out of time", "No time limit"), (window.Label_Reason.Text, window.Label_ResurrectionInfo[2].Text));
        GameRun.Tap("btn_Resurrection@0");
        GameRun.Run(5);
        Assert.Equal(MENU.GamePlay, Manager.GetMode());
        Manager.Gunner.Death();
        Assert.Equal(("You died", ""), (window.Label_Reason.Text, window.Label_ResurrectionInfo[2].Text));
    }

    [Fact]
    public void Who_lives_but_has_lost_a_human_does_not_read_that_he_died()
    {
        Enter();
        var window = Manager.sc_YouDie!;
        Manager.YouDie();
        Assert.Equal((true, false), (window.go_LostHuman.Active, window.Label_Reason.Object.Active));
        GameRun.Tap("btn_Resurrection@0");
        Manager.Gunner.Death();
        Assert.Equal((false, true), (window.go_LostHuman.Active, window.Label_Reason.Object.Active));
    }

    [Fact]
    public void A_fall_out_of_the_stage_and_a_refusal_keep_the_keys()
    {
        Enter();
        int keys = Manager.GetBaseInfo(BASEINFOTYPE.StageKey);
        Manager.AddStar(1);
        Manager.Gunner.Death();
        GameRun.Run(1);
        // whoever hammers on the keys as he falls neither pays nor gives up
        foreach (Key key in new[] { Key.Escape, Key.Enter, Key.Enter, Key.Escape }) MenuTest.Hit(key);
        Assert.Equal((true, false, keys), (Manager.sc_YouDie!.go_Win_Resurrection.Active, Manager.sc_YouDie.go_win_GiveUp.On, Manager.GetBaseInfo(BASEINFOTYPE.StageKey)));
        GameRun.Tap("btn_Resurrection_Close");
        GameRun.Tap("btn_GiveUp");
        GameRun.Tap("go_btn_GoMenu");
        WaitForMenu();
        Assert.Equal((keys, false), (Manager.GetBaseInfo(BASEINFOTYPE.StageKey), Manager.GetStageTmpStar(1)));
        Again(0, 0);
        Manager.ResurrectionState = false;
        Manager.Gunner.Death();
        Assert.False(Manager.sc_YouDie!.go_Win_Resurrection.On);
    }

    [Fact]
    public void Who_falls_in_the_moment_of_his_win_keeps_the_stars_of_this_play()
    {
        Enter();
        Manager.ResurrectionState = false;
        Manager.AddStar(1);
        Manager.Gunner.Death();
        Manager.StageComplete(0);
        Assert.Equal([false, true, false, false], Info.GetStar_bool(Manager.GetStageStar(0, 0)));
    }

    /// <summary>The last blow falls behind the pause, which opened earlier in the same frame.</summary>
    [Theory, InlineData(MENU.YouDie), InlineData(MENU.Logo), InlineData(MENU.StageComplete)]
    public void Who_pauses_as_the_stage_ends_sees_only_how_it_ended(MENU end)
    {
        Enter();
        Manager.sc_InGamePause!.btn_Open_Game();
        if (end == MENU.YouDie) Manager.Gunner.DamageKill();
        else if (end == MENU.Logo) Manager.ShowLogo(0);
        else Manager.StageComplete(0);
        GameRun.Run(0.5f);
        Assert.Equal((end, false, false, false), (Manager.GetMode(), Clock.Held, Manager.sc_InGamePause.Object.On, Manager.go_Ui[0].On));
    }

    [Fact]
    public void Keys_that_are_missing_are_sold_for_cash()
    {
        Enter();
        Manager.SetBaseInfo(BASEINFOTYPE.StageKey, 2, false);
        Manager.SetBaseInfo(BASEINFOTYPE.CashCount, 100, false);
        Manager.Gunner.Death();
        GameRun.Tap("btn_Resurrection@0");
        Assert.Equal((2, MENU.YouDie), (Manager.GetBaseInfo(BASEINFOTYPE.StageKey), Manager.GetMode()));
        MenuTest.Press("btn_SaleItem");
        Store_MiniBar bar = Manager.sc_YouDie!.sc_Store_Mini!.sc_MiniBar[0];
        Assert.Equal((2 + bar.SaleItem_Count, 100 - bar.SaleItem_Price), (Manager.GetBaseInfo(BASEINFOTYPE.StageKey), Cash));
        GameRun.Tap("btn_SaleItem");
        Assert.Equal((2 + bar.SaleItem_Count, true), (Manager.GetBaseInfo(BASEINFOTYPE.StageKey), bar.go_Root[2].On));
        GameRun.Tap("btn_Close");
        GameRun.Tap("btn_Resurrection@0");
        Assert.Equal(MENU.GamePlay, Manager.GetMode());
    }

    /// <summary>What helps most comes first: gear that he has, then the free boxes, a step, a skill.</summary>
    [Fact]
    public void Who_dies_is_told_what_would_help()
    {
        Enter();
        int[] worn = Manager.GetItemEquipInfo(0);
        Array.Fill(worn, -1);
        MenuTest.Give(ETC_ITEMTYPE.Bolt, 100);
        Manager.SetBaseInfo(BASEINFOTYPE.Money, 100000, false);
        YouDie window = Manager.sc_YouDie!;
        string Advice()
        {
            window.Init();
            return window.Label_Advice.Text;
        }
        Manager.SetInventoryItem(1, 0, ZItem.GetNewItem((int)EQUIPWEAPON.cap, 1, 0, 0));
        Assert.Contains("aren't wearing", Advice());
        worn[(int)EQUIPWEAPON.cap] = 0;
        Manager.SetInventoryItem(1, 1, ZItem.GetNewItem((int)EQUIPWEAPON.cap, 2, 0, 0));
        Assert.Contains("free box", Advice());
        Manager.SetInventoryItem(1, 2, ZItem.GetNewItem((int)EQUIPWEAPON.cap, 2, 0, 1));
        Assert.Contains("better gear", Advice());
        worn[(int)EQUIPWEAPON.cap] = 2;
        DailyAd.Use(Info.AD_GACHA_WEAPON);
        DailyAd.Use(Info.AD_GACHA_ARMOR);
        Assert.Contains("upgrade", Advice());
        Manager.SetBaseInfo(BASEINFOTYPE.Money, 0, false);
        Assert.Contains("earlier stages", Advice());
        Data_Manager.Instance.SetStageMaxNum(0, 5);
        Data_Manager.Instance.Local_Save_StageStar(0, 0, 0b1111);
        Assert.Contains("skill", Advice());
        // its next level has become free
        Manager.SetInventoryItem(0, 1, 2, Info.ITEMINFO_UpTime, 0);
        Assert.Contains("upgrade", Advice());
    }

    /// <summary>The bag's button, the tab and the box are marked, and the card is open: one press puts it on, and the marks are gone. They don't come back once he has closed the bag.</summary>
    [Fact]
    public void A_death_leads_to_the_better_piece_in_the_bag()
    {
        Enter();
        GiveGun();
        int[] worn = Manager.GetItemEquipInfo(0);
        Array.Fill(worn, -1);
        for (int grade = 0; grade < 2; grade++) Manager.SetInventoryItem(1, grade, ZItem.GetNewItem((int)EQUIPWEAPON.cap, 1, 0, grade));
        (worn[0], worn[(int)EQUIPWEAPON.cap]) = (0, 0);
        Assert.Null(Bag.Advised);
        Manager.ResurrectionState = false;
        Manager.Gunner.Death();
        GameRun.Run(2);
        GameRun.Tap("go_btn_Go_Bag");
        GameRun.Until(() => Manager.GetMode() == MENU.Bag_Menu, 10, "the bag");
        GameRun.Run(1);
        Bag bag = Manager.sc_Bag!;
        Assert.Equal((1, 1, true, true), (bag.MenuSelectNum, bag.ItemSelectNum, bag.go_Alarm[1].On, bag.sc_Bag_ItemBox[1].go_Alarm_LvHeight.On));
        Manager.Menu.ui_Alarm_Bag_Check();
        Assert.True(Manager.Menu.go_Alarm_Bag.On);
        bag.btn_Use();
        Assert.Equal((1, false, false), (worn[(int)EQUIPWEAPON.cap], bag.go_Alarm[1].On, bag.sc_Bag_ItemBox[1].go_Alarm_LvHeight.On));
        worn[(int)EQUIPWEAPON.cap] = 0;
        Assert.Equal((1, 1), Bag.Advised);
        bag.btn_Close();
        Assert.Null(Bag.Advised);
    }

    /// <summary>The sea comes first, and no costume is praised to who fell into it. Who has only clicked hears once what keys can do.</summary>
    [Fact]
    public void The_advice_fits_the_death()
    {
        Enter();
        YouDie window = Manager.sc_YouDie!;
        FileSaveLoad.SetTuto(TUTOLIST.PlayByKeys, false);
        GameRun.Run(3);
        GameRun.Tap("Stick");
        Manager.Drown(Manager.Gunner);
        Assert.Equal((false, true), (window.sc_Store_Priview!.Object.On, window.Label_Advice.Text.Contains("from the sea")));
        GameRun.Run(4);
        GameRun.Tap("go_btn_GoMenu");
        WaitForMenu();
        Again(0, 0);
        Manager.Gunner.Death();
        window.Init();
        Assert.Contains("keyboard", window.Label_Advice.Text);
        window.Init();
        Assert.DoesNotContain("keyboard", window.Label_Advice.Text);
    }

    /// <summary>Guns of two kinds fill both hands; a better one of the first kind is measured by its own, one of a third by either.</summary>
    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(1, 1, true)]
    [InlineData(0, 1, false)]
    [InlineData(3, 1, true)]
    public void Better_guns_in_the_bag_are_found(int kind, int grade, bool isBetter)
    {
        Enter();
        int[] worn = Manager.GetItemEquipInfo(0);
        Array.Fill(worn, -1);
        for (int slot = 0; slot < 64; slot++) Manager.SetInventoryItem(0, slot, ZItem.GetNewItem(-1, 0, 0, 0));
        Manager.SetInventoryItem(0, 0, ZItem.GetNewItem(0, 0, 0, 1));
        Manager.SetInventoryItem(0, 1, ZItem.GetNewItem(0, 1, 0, 0));
        Manager.SetInventoryItem(0, 2, ZItem.GetNewItem(0, kind, 0, grade));
        (worn[0], worn[1]) = (0, 1);
        Assert.Equal(isBetter ? (0, 2) : null, Bag.Better);
    }

    [Fact]
    public void Who_wears_no_costume_sees_one_at_every_other_death()
    {
        Enter();
        bool[] suggested = new bool[3];
        for (int i = 0; i < 3; i++)
        {
            Manager.ResurrectionState = false;
            Manager.Gunner.Death();
            GameRun.Run(2);
            suggested[i] = Manager.sc_YouDie!.sc_Store_Priview!.Object.Active;
            Assert.Equal(!suggested[i], Manager.sc_YouDie.go_Root_Start.Active);
            MenuTest.Hit(Key.Left);
            GameRun.Run(2);
            MenuTest.Hit(Key.Enter);
            WaitForMenu();
            Assert.False(Manager.sc_Menu!.sc_Store_View!.Object.Active);
            Again(0, 0);
        }
        Assert.Equal([true, false, true], suggested);
    }

    /// <summary>The first costume suits a submachine gun, the second a shotgun.</summary>
    [Fact]
    public void No_costume_is_praised_to_who_owns_it()
    {
        Enter();
        Store_Preview panel = Manager.sc_YouDie!.sc_Store_Priview!;
        (Manager.Gunner.GunNum[0], Manager.Gunner.GunNum[1]) = (Info.GUNNUM_SMG, Info.GUNNUM_SHOTGUN);
        Costume_Manager.Instance.Grant(1);
        string second = Costume_Manager.Instance.GetAbility_Equip(Costume_View.COSTUMETYPE_Cloth, 2, 0);
        for (int death = 0; death < 10; death++) Assert.Equal((true, second), (panel.Preview_CostumeStat(), panel.Label_Power[0].Text));
        Costume_Manager.Instance.Grant(2);
        Assert.False(panel.Preview_CostumeStat());
    }

    /// <summary>A stage and its mission give six normal stars and a rare one. The map's marks 2 and 6 are films, and what a costume gives was won in no stage.</summary>
    [Fact]
    public void The_stars_still_to_win_are_those_of_his_stages()
    {
        GameRun.LogIn();
        Manager.SetStageMaxNum(0, 8);
        foreach (int stage in new[] { 0, 1, 3, 4, 5, 7 }) Data_Manager.Instance.Local_Save_StageStar(0, stage, Info.GetStar_Int([true, true, false, stage == 0]));
        Costume_Manager.Instance.Grant(1);
        Scenes.Load("1_Menu");
        WaitForMenu();
        Again(0, 0);
        YouDie window = Manager.sc_YouDie!;
        window.Star_Update();
        Assert.Equal([$"{6 * 6 - 6 * 2}", "5"], window.Label_StarCount.Select(label => label.Text));
    }

    [Fact]
    public void A_death_leads_to_the_shop_once()
    {
        Enter();
        Manager.ResurrectionState = false;
        Manager.Gunner.Death();
        GameRun.Run(2);
        GameRun.Tap("btn_Go_Store");
        GameRun.Until(() => Manager.sc_Menu && Manager.sc_Menu.sc_Store_View!.Object.Active, 10, "the shop");
        GameRun.Run(1);
        Assert.Equal(ShopSteps.Boxes, Manager.Menu.sc_Store_View!.SelectStoreTapNum);
        MenuTest.Hit(Key.Escape);
        WaitForMenu();
        Scenes.Load("1_Menu");
        GameRun.Run(2);
        Assert.Equal((false, 0), (Manager.sc_Menu!.sc_Store_View!.Object.Active, Log.Errors));
    }
}
