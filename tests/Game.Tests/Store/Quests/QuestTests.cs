using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Quest_Mission.TYPE;

namespace Nightward.Game.Tests;

/// <summary>Quests and missions, claimed in their window.</summary>
public sealed class QuestTests() : MenuTest(at: Morning)
{
    static Quest_View View => Menu.sc_Quest_View!;
    static Quest_Mission Missions => View.sc_Mission;

    static Quest_Item Row(QUESTLIST quest) => View.Quest_Hunter.Concat(View.Quest_Collect).Single(row => row.Quest == quest);

    static void Open(int tab)
    {
        Press("go_btn_MenuList@4");
        Press($"btn_QuestType@{tab}");
    }

    static void Close()
    {
        GameRun.Back();
        GameRun.Run(0.8f);
        Assert.Equal((false, true, MENU.Map), (View.Object.On, Menu.go_ui_Menu.On, Game.GetMode()));
    }

    static void RunMissions(int first, int second, params QuestMission_Data[] chart)
    {
        Data.Info_QuestMission = chart;
        Data.SetBaseInfo(BASEINFOTYPE.QuestMission_Num0, first, false);
        Data.SetBaseInfo(BASEINFOTYPE.QuestMission_Num1, second, false);
        Array.Clear(Data.QuestMissionValue);
    }

    static QuestMission_Data Mission(Quest_Mission.TYPE kind, int target, int level = 0, ETC_ITEMTYPE reward = ETC_ITEMTYPE.Cash) =>
        new() { Quest = (int)kind, TargetCount = target, TargetLv = level, RewardType = (int)reward, RewardItemCount = 7 };

    [Fact]
    public void A_quest_pays_each_kind_of_reward_once_and_begins_anew()
    {
        Visit(5);
        StopIdleMoney();
        Assert.Equal(Data.Info_Quest.Select(row => row.Quest).Order(), View.Quest_Hunter.Concat(View.Quest_Collect).Select(row => (int)row.Quest).Order());
        ETC_ITEMTYPE[] kinds = [ETC_ITEMTYPE.Money, ETC_ITEMTYPE.Cash, ETC_ITEMTYPE.Ston_Blue, ETC_ITEMTYPE.Ston_Red, ETC_ITEMTYPE.Bolt, ETC_ITEMTYPE.StageKey, ETC_ITEMTYPE.Card_0, ETC_ITEMTYPE.Card_1];
        Quest_Item row = Row(QUESTLIST.Kill_Z80);
        Open(1);
        // the kind after the last pays nothing
        for (int kind = 0; kind <= kinds.Length; kind++)
        {
            (Data.Info_Quest[0].MoneyType, Data.Info_Quest[0].Compensation, Data.quest[0]) = (kind, 3, 95);
            Press("btn_QuestType@1");
            Assert.Equal(("80/80", 1f), (row.Label_Count.Text, row.img_Amount.Fill));
            int paid = kind == 0 ? 3 * Info.GetMoneyValue(Game.GetMaxStageNum(0)) : 3;
            int[] after = [.. kinds.Select((item, i) => Held(item) + (i == kind ? paid : 0))];
            Press(row.btn_GetBtn);
            Press(row.btn_GetBtn);
            Assert.Equal(after, kinds.Select(item => Held(item)));
            Assert.Equal(("0/80", $"{paid}", false), (row.Label_Count.Text, row.Label_Compensation.Text, View.go_Alarm[1].On));
        }
        int[] owned = [.. kinds.Select(item => Held(item))];
        Restart();
        Assert.Equal(owned, kinds.Select(item => Held(item)));
        Assert.Equal(0, Data.quest[0]);
    }

    [Fact]
    public void A_star_quest_asks_for_as_many_more_after_each_claim()
    {
        Visit(22);
        Quest_Item row = Row(QUESTLIST.Collect_StarNor);
        Open(2);
        foreach (string count in new[] { "68/30", "68/60", "68/90", "68/90" })
        {
            Assert.Equal(count, row.Label_Count.Text);
            Press(row.btn_GetBtn);
        }
        Assert.Equal((100, 8 / 30f), (Held(ETC_ITEMTYPE.Cash), row.img_Amount.Fill));
        Restart();
        Assert.Equal(2, Data.quest[(int)QUESTLIST.Collect_StarNor]);
    }

    [Fact]
    public void The_time_played_stands_on_its_tab_as_it_was_opened_and_runs_on_behind_the_challenges()
    {
        Visit(5);
        Quest_Item row = Row(QUESTLIST.Time10);
        Data.quest[(int)QUESTLIST.Time10] = 590;
        Open(1);
        string opened = row.Label_Count.Text;
        Assert.Matches("^59[0-9]/600$", opened);
        GameRun.Run(2);
        Assert.Equal(opened, row.Label_Count.Text);
        Press("btn_QuestType@3");
        GameRun.Run(9);
        Assert.Equal(("600/600", true), (row.Label_Count.Text, row.btn_GetBtn.CanClick));
    }

    [Fact]
    public void The_badge_tells_of_a_finished_mission_at_once_and_of_quests_only_when_their_tabs_are_open()
    {
        RunMissions(0, 1, Mission(Merge, 1), Mission(Bandange, 1));
        Data.quest[0] = 80;
        Visit(4);
        Assert.False(Menu.go_Alarm_Quest.On);
        Quest_Mission.SetQuestMission(Bandange, 0, 1, true);
        Visit(4);
        Assert.True(Menu.go_Alarm_Quest.On);
        Press("go_btn_MenuList@4");
        Assert.False(Widgets.FindShown("btn_QuestType@1"));
        Close();

        Array.Clear(Data.QuestMissionValue);
        Visit(5);
        Assert.True(Menu.go_Alarm_Quest.On);
    }

    [Fact]
    public void A_claimed_mission_gives_way_to_the_next_until_the_chain_ends()
    {
        RunMissions(1, 0, Mission(Merge, 10), Mission(RuneEquip, 2, level: 3), Mission(StageClear, 2));
        Visit(5);
        Quest_Mission_MiniWin box = Menu.sc_QuestMini!;
        Assert.Equal(("Merge items", "0/10"), (box.Lable_Name.Text, box.Lable_Count.Text));
        Quest_Mission.SetQuestMission(Merge, 0, 12, true);
        Quest_Mission.SetQuestMission(RuneEquip, 3, 1, true);
        Press(box.go_Root.Get<Button>()!);
        Assert.Equal(["Lv 4 : 1/2", "10/10"], Missions.Label_Count.Select(label => label.Text));
        Press("img_btn_Bg@0");
        Assert.Equal(0, Held(ETC_ITEMTYPE.Cash));

        // the stages that the next one asks for are cleared already
        Press("img_btn_Bg@1");
        Assert.Equal((7, 2, "2/2"), (Held(ETC_ITEMTYPE.Cash), Quest_Mission.NumberIn(1), Missions.Label_Count[1].Text));
        Press("img_btn_Bg@1");
        Assert.Equal((14, true, false), (Held(ETC_ITEMTYPE.Cash), Missions.go_Ended[1].On, View.go_Alarm[0].On));
        Close();
        Assert.Equal((true, "Lv 4 : 1/2"), (box.go_Root.Active, box.Lable_Count.Text));
        Restart();
        Assert.Equal((14, 1, 3), (Held(ETC_ITEMTYPE.Cash), Quest_Mission.NumberIn(0), Quest_Mission.NumberIn(1)));
    }

    [Fact]
    public void A_mission_counts_from_when_it_runs()
    {
        RunMissions(0, 1, Mission(Merge, 1), Mission(Bandange, 1), Mission(ItemUpgrade, 3));
        Visit(5);
        Quest_Mission.SetQuestMission(ItemUpgrade, 0, 1, true);
        Quest_Mission.SetQuestMission(Merge, 0, 1, true);
        Open(0);
        Press("img_btn_Bg@0");
        Assert.Equal("0/3", Missions.Label_Count[0].Text);
    }

    [Fact]
    public void The_mission_box_opens_the_quests_no_earlier_than_their_button()
    {
        RunMissions(0, 1, Mission(Merge, 1), Mission(RuneEquip, 1));
        Quest_Mission.SetQuestMission(Merge, 0, 1, true);
        Reach(2);
        Quest_Mission_MiniWin box = Menu.sc_QuestMini!;
        Press(box.go_Root.Get<Button>()!);
        Assert.Equal((true, true, false, false), (Menu.go_btn_MenuList_Lock[4].Active, box.go_Lock.Active, box.go_Done.Active, View.Object.Active));
        Visit(5);
        box = Menu.sc_QuestMini!;
        Assert.Equal((false, true), (box.go_Lock.Active, box.go_Done.Active));
        Press(box.go_Root.Get<Button>()!);
        Assert.True(View.Object.Active);
        // the other mission is done, of which the box doesn't speak
        RunMissions(0, 1, Mission(RuneEquip, 2), Mission(Merge, 1));
        Quest_Mission.SetQuestMission(Merge, 0, 1, true);
        box.Init();
        Assert.Equal(("0/2", false), (box.Lable_Count.Text, box.go_Done.On));
    }

    [Fact]
    public void Two_missions_of_a_kind_share_no_deed_but_both_know_how_far_he_has_come()
    {
        RunMissions(0, 1, Mission(StageClear, 9), Mission(StageClear, 4));
        Visit(5);
        Open(0);
        Assert.Equal(["5/9", "4/4"], Missions.Label_Count.Select(label => label.Text));

        RunMissions(0, 1, Mission(Merge, 2), Mission(Merge, 2));
        Quest_Mission.SetQuestMission(Merge, 0, 1, true);
        Assert.Equal([1, 0], Data.QuestMissionValue[..2]);
    }

    [Fact]
    public void A_mission_that_begins_with_a_claim_knows_the_skills_that_he_has()
    {
        RunMissions(0, 1, Mission(StageClear, 1), Mission(Merge, 1), Mission(SkillGroupLv, 5));
        Visit(5);
        Skill_Manager.Instance.SetSkill_Lv((int)Skill_Manager.SKILL.Hp, 7);
        Open(0);
        Press("img_btn_Bg@0");
        Assert.Equal("5/5", Missions.Label_Count[0].Text);
    }

    /// <summary>Or the chain of missions would end there. Two run at once.</summary>
    [Theory]
    [InlineData(GunEquip, HammerEquip)]
    [InlineData(HatEquip, BodyEquip)]
    [InlineData(PanthEquip, ItemSet)]
    [InlineData(Merge, Merge_Magic)]
    [InlineData(Item_Disassemble, ItemUp)]
    [InlineData(ItemUpgrade, SkillGroupLv)]
    [InlineData(RuneEquip, RuneUpgrade)]
    public void What_a_player_does_in_the_menu_counts_for_the_missions_that_ask_for_it(Quest_Mission.TYPE first, Quest_Mission.TYPE second)
    {
        const int magic = 1, plain = 0, spares = 3;
        Visit(14);
        BagSteps.Own(magic, [.. Enumerable.Range((int)EQUIPWEAPON.Hammer, 4).Prepend(0).Concat(Enumerable.Repeat((int)EQUIPWEAPON.cap, spares)).Select(part => (part, BagSteps.Smg, 0))]);
        for (int i = 0; i < spares; i++) Game.AddNewItem((int)EQUIPWEAPON.pants, BagSteps.Smg, 0, plain);
        foreach (var (goods, count) in new[] { (ETC_ITEMTYPE.Money, 5000), (ETC_ITEMTYPE.Bolt, 50), (ETC_ITEMTYPE.Ston_Red, 500), (ETC_ITEMTYPE.Rune_Def, 6) }) Give(goods, count);
        Array.Clear(Data.Skill);
        RunMissions(0, 1, Mission(first, 999), Mission(second, 999));
        new SensiblePlayer(watchesVideos: false).Prepare();
        Assert.All(Data.QuestMissionValue[..2], deeds => Assert.InRange(deeds, 1, 998));
    }

    [Fact]
    public void A_reward_waits_while_the_bag_is_full()
    {
        RunMissions(0, 1, Mission(StageClear, 1, reward: ETC_ITEMTYPE.Rune_Attack), Mission(Merge, 1));
        Data.quest[(int)QUESTLIST.Kill_Z500] = 500;
        Visit(5);
        Open(0);
        foreach (bool full in new[] { true, false })
        {
            if (full) FillItemBag();
            else EmptyItemBag();
            Press("btn_QuestType@0");
            Press("img_btn_Bg@0");
            Press("btn_QuestType@1");
            Press(Row(QUESTLIST.Kill_Z500).btn_GetBtn);
            Assert.Equal(full ? (0, 0, 0, 500) : (7, 10, 2, 0), (Held(ETC_ITEMTYPE.Rune_Attack), Held(ETC_ITEMTYPE.Bolt), Quest_Mission.NumberIn(0), Data.quest[1]));
            Assert.True(View.go_NoRoom.On);
        }
    }

    [Fact]
    public void A_gamepad_claims_changes_the_tab_and_closes()
    {
        RunMissions(0, 1, Mission(StageClear, 1), Mission(Merge, 1), Mission(Bandange, 1));
        Visit(5);
        Press("go_btn_MenuList@4");
        Hit(Key.PadA);
        Assert.Equal(7, Held(ETC_ITEMTYPE.Cash));
        Hit(Key.PadUp, Key.PadRight, Key.PadA);
        Assert.NotEqual(0, View.SelectMenu);
        Hit(Key.PadB);
        GameRun.Run(0.6f);
        Assert.True(Menu.go_ui_Menu.On);
    }
}
