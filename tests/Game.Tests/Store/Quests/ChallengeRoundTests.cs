using Nightward.Engine;
using Xunit.Abstractions;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The challenge tab: from its start button through the stage to the daily reward.</summary>
public sealed class ChallengeRoundTests(ITestOutputHelper output) : MenuTest(at: Morning)
{
    static Quest_Challenge Tab => Menu.sc_Quest_View!.sc_Challenge;

    static void Open()
    {
        Press("go_btn_MenuList@4");
        Press("btn_QuestType@3");
    }

    static void Start(int kind)
    {
        Press($"go_Start@{kind}");
        GameRun.Tap("btn_ChallengeStart");
        GameRun.Until(() => Game.isGamePlay(), 20, "the challenge");
    }

    /// <summary>On a slow machine, which once missed the end of a fall, and with it the win.</summary>
    [Fact]
    public void Who_has_just_come_to_the_challenges_wins_the_first_round_and_opens_the_second()
    {
        Visit(5);
        Open();
        int kills = Data.quest[0], keys = Held(ETC_ITEMTYPE.StageKey);
        // the hundred first: that win has to outlast the other fight
        foreach (int kind in (int[])[1, 0])
        {
            Start(kind);
            float least = 1;
            float time = GameRun.Clear(() => least = MathF.Min(least, (float)Game.Gunner.CurrentHp / Game.Gunner.Hp), 0.1f);
            output.WriteLine($"kind {kind}: {time:0} s, least health {least:P0}");
            Assert.True(Game.go_ChallengeWon!.Active);
            GameRun.WaitForMenu();
            // the tab's own badge tells only of the rounds behind the highest
            Assert.Equal((0, true, true, false), (Tab.GetChallengeNum(), Tab.go_Won[kind].Active, Tab.go_Alarm[kind].Active, Menu.sc_Quest_View!.go_Alarm[3].On));
        }
        Assert.Equal([1, 100], Data.ChallengeValue[..2]);
        // who goes on pressing Enter takes his rewards, and stumbles into no other fight
        Hit(Key.Enter, Key.Enter, Key.Enter);
        Assert.False(Tab.go_ChallengeStart_Check.On);
        Assert.Equal((1, kills, keys), (Tab.GetChallengeNum(), Data.quest[0], Held(ETC_ITEMTYPE.StageKey)));
    }

    [Fact]
    public void A_lost_attempt_leads_back_to_the_tab_and_can_be_made_again()
    {
        Visit(12);
        // the daily reward would come up by itself now
        Data.SecretData.AttendanceNum = 0;
        Open();
        Start(1);
        Data.ChallengeValue[1] = 73;
        Game.Gunner.Death();
        GameRun.Tap("go_btn_GoMenu");
        GameRun.WaitForMenu();
        Assert.Equal((true, 0, true, false), (Tab.go_Start[1].Active, Data.ChallengeValue[1], Tab.bStage[1], Menu.sc_Attendance_View!.Object.On));
        Hit(Key.Enter);
        Assert.Equal((true, 1), (Tab.go_ChallengeStart_Check.On, Tab.ChallengeTypeNum));
    }

    [Fact]
    public void A_lost_attempt_leads_to_the_bag_if_he_asks_for_it()
    {
        Visit(12);
        Game.GetItemEquipInfo(0)[(int)EQUIPWEAPON.cap] = -1;
        Open();
        Start(0);
        Game.Gunner.Death();
        GameRun.Tap("go_btn_Go_Bag");
        GameRun.Until(() => Game.GetMode() == MENU.Bag_Menu, 10, "the bag");
    }

    [Fact]
    public void A_won_kind_pays_once_a_day_and_both_open_the_next_round()
    {
        Visit(5);
        StopIdleMoney();
        // where a drop holds three red stones
        Game.SetStageMaxNum(1, 10);
        Data.Info_QuestChallenge[0] = new() { Reward_0 = 4, Reward_1 = 15, Reward_2 = 30, Reward_3 = 100 };
        Data.Save_Challenge(0, 0);
        Data.Save_Challenge(0, 1);
        int money = Held(ETC_ITEMTYPE.Money), pay = 100 * Info.GetMoneyValue(Game.GetMaxStageNum(0));
        Open();
        Assert.Equal([7, 15, 33, pay], Tab.Label_Reward.Select(label => int.Parse(label.Text.Replace(",", ""))));
        FillItemBag();
        Press("img_RewardBg@0");
        Assert.Equal((0, true), (Held(ETC_ITEMTYPE.Cash), Tab.bGetReward[0]));
        EmptyItemBag();

        Press(Tab.img_RewardBg[0]);
        Press(Tab.img_RewardBg[0]);
        Press("btn_RoundNext");
        Assert.Equal((7, 15, 0), (Held(ETC_ITEMTYPE.Ston_Red), Held(ETC_ITEMTYPE.Cash), Tab.CurrentRound));
        Assert.Matches(@"^1[45]:\d\d:\d\d$", Tab.Label_RewardNextTime[0].Text);
        Press("img_RewardBg@1");
        Press("Round@-5");
        Assert.Equal(0, Tab.CurrentRound);
        Press("Round@-6");
        Assert.Equal((1, "The Foreman", true), (Tab.CurrentRound, Tab.Label_NamedName.Text, Tab.bStage[0]));
        Press("btn_RoundBack");
        Assert.False(Tab.GetAlarm_Tap());

        // midnight comes while he looks on
        SetTime(Morning.AddDays(1).Date);
        GameRun.Run(1.5f);
        Assert.True(Menu.sc_Quest_View!.go_Alarm[3].On);
        Press("img_RewardBg@0");
        Restart();
        Assert.Equal((47, 30, money + pay, 1), (Held(ETC_ITEMTYPE.Ston_Red), Held(ETC_ITEMTYPE.Cash), Held(ETC_ITEMTYPE.Money), Tab.GetChallengeNum()));
        Assert.Equal([Manager.Instance.Today, Manager.Instance.Today - 1, -1], Data.ChallengeTime[..3]);
    }

    [Fact]
    public void Keys_go_from_claim_to_claim_and_on_to_the_next_round_that_pays()
    {
        Visit(5);
        Tab.SetChallengeNum(2);
        Data.ChallengeTime.AsSpan(0, 4).Fill(Manager.Instance.Today - 1);
        Open();
        Press("Round@-7", "img_RewardBg@0");
        Hit(Key.Enter, Key.Enter);
        Assert.Equal((1, true), (Tab.CurrentRound, Tab.bGetReward[0]));
        Hit(Key.Down, Key.Enter, Key.Enter);
        Assert.False(Tab.GetAlarm_Tap());
    }

    [Fact]
    public void No_round_opens_after_the_last()
    {
        Visit(5);
        Tab.SetChallengeNum(14);
        Data.ChallengeTime[28] = Data.ChallengeTime[29] = Manager.Instance.Today;
        Open();
        Press("btn_RoundNext");
        Assert.Equal((14, 114), (Tab.CurrentRound, Game.GetBaseInfo(BASEINFOTYPE.ChallengeNum)));
    }
}
