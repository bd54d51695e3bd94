using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.BagSteps;

namespace Nightward.Game.Tests;

/// <summary>What chance gave an item is drawn anew, and what the pointer gave it is taken back.</summary>
public sealed class SecondChanceTests : MenuTest
{
    const int Impossible = 999;

    static void ChooseArmour()
    {
        OpenInMenu();
        GameRun.Tap("img_Menu@1");
        Choose(0);
    }

    [Fact]
    public void The_badge_of_a_draw_goes_by_the_price_of_the_chart()
    {
        Own(1, (0, Smg, 2));
        Data.Info_Data[485 - 2].Value_1 = 40;
        OpenInMenu();
        foreach (int cash in new[] { 39, 40 })
        {
            SetHeld(ETC_ITEMTYPE.Cash, cash);
            Choose(0);
            Assert.Equal(cash == 40, TheBag.sc_Bag_StatChange.go_Alarm_StatChange!.On);
        }
    }

    [Fact]
    public void A_draw_costs_its_cash_once_changes_only_its_own_part_and_is_refused_to_the_poor()
    {
        Own(1, (4, Smg, 2));
        foreach (int field in new[] { Info.ITEMINFO_Ability_Hp, Info.ITEMINFO_Skill2_Lv, Info.ITEMINFO_Skill1 }) Game.SetInventoryItem(0, 1, 0, field, Impossible);
        int price = (int)Data_Manager.GetDataValue(485, 0);
        Game.SetBaseInfo(BASEINFOTYPE.CashCount, 3 * price - 1, false);
        ChooseArmour();
        Press("btn_StatChange");
        var window = TheBag.sc_Bag_StatChange;
        Hit(Key.Enter);
        Assert.Equal((false, 3 * price - 1), (window.Object.Active, Cash));
        Press("btn_StatChange");

        GameRun.Tap("go_btn_Change@0");
        GameRun.Tap(window.go_btn_Change[0].Get<Button>()!);
        GameRun.Back();
        Assert.Equal((true, 2 * price - 1, Impossible), (window.Object.Active, Cash, Part(1, 0, Info.ITEMINFO_Skill2_Lv)));
        int health = Part(1, 0, Info.ITEMINFO_Ability_Hp);
        Assert.InRange(health, 3, 8);
        GameRun.Run(1.4f);
        Assert.EndsWith($" {health}%", window.Label_Ability[0].Text);

        GameRun.Tap("go_btn_Change@1");
        GameRun.Run(1.4f);
        int[] drawn = Game.GetInventory(1, 0);
        Assert.Equal((health, -1), (drawn[Info.ITEMINFO_Ability_Hp], drawn[Info.ITEMINFO_Skill1]));
        Assert.InRange(drawn[Info.ITEMINFO_Skill2_Lv], 1, 2);
        GameRun.Tap("go_btn_Change@1");
        LeaveShop(window.sc_Store_Mini);
        GameRun.Back();
        Assert.False(window.Object.Active);

        Restart();
        Assert.Equal(price - 1, Cash);
        Assert.Equal(drawn, Game.GetInventory(1, 0));
    }

    [Fact]
    public void A_normal_item_has_nothing_to_draw_and_a_weapon_only_skills()
    {
        Own((0, Smg, 0));
        Game.SetInventoryItem(0, 1, ZItem.GetNewItem(0, Smg, 0, 2));
        OpenInMenu();
        Choose(0);
        foreach (string button in new[] { "btn_StatChange", "go_btn_Reset" }) Press(button);
        Assert.False(TheBag.sc_Bag_StatChange.Object.Active || TheBag.sc_Bag_UpgradeReset.Object.Active);
        Choose(1);
        Press("btn_StatChange");
        Assert.Equal([false, true], TheBag.sc_Bag_StatChange.go_btn_Change.Select(button => button.Active));
        Assert.All(TheBag.sc_Bag_StatChange.Label_Skill, line => Assert.NotEqual("", line.Text));
    }

    [Theory]
    [InlineData(6, "0 0 0 3", false)]
    [InlineData(6, "0 0 0", true)]
    [InlineData(4, "0 0 3", false)]
    [InlineData(4, "0 0 0 3", true)]
    public void Whoever_has_all_that_the_gold_can_give_an_item_is_told_so_before_he_pays_for_another_try(int slots, string results, bool told)
    {
        Own(1, (4, Smg, 0));
        int[] item = Game.GetInventory(1, 0), steps = [.. results.Split(' ').Select(int.Parse)];
        (item[Info.ITEMINFO_UpgradeMax], item[Info.ITEMINFO_UserLvUp]) = (slots, steps.Length);
        steps.CopyTo(item, Info.ITEMINFO_UpValue0);
        Game.SetInventoryItem(1, 0, item);
        ChooseArmour();
        Press("go_btn_Reset");
        Assert.Equal(told, TheBag.sc_Bag_UpgradeReset.go_NoGain.Active);
    }

    [Fact]
    public void Upgrades_are_undone_from_the_last_one_for_red_stones_or_for_one_video_a_day()
    {
        foreach (var (grade, level, steps, price) in new[] { (0, 5, 3, 108), (0, 0, 1, 18), (0, 2, 1, 18), (1, 3, 2, 64), (2, 9, 6, 720), (2, 9, 0, 0) })
            Assert.Equal(price, Bag_UpgradeReset.GetPrice(grade, level, steps));
        Own((4, Smg, 0));
        int[] item = Game.GetInventory(1, 0);
        (item[Info.ITEMINFO_UpgradeMax], item[Info.ITEMINFO_UserLvUp]) = (6, 4);
        new[] { 0, 1, 2, 3 }.CopyTo(item, Info.ITEMINFO_UpValue0);
        Game.SetInventoryItem(1, 0, item);
        Game.AddItem_Etc(6, ETC_ITEMTYPE.Ston_Red, 0, 72 + 35);
        ChooseArmour();
        Press("go_btn_Reset");
        var window = TheBag.sc_Bag_UpgradeReset;
        Assert.True(window.go_NoGain.Active, "a normal item has no skills that a centre hit could raise");

        GameRun.Tap("btn_Reset");
        Assert.Equal((35, "0 1 2 -1 -1 -1"), (Red, Results()));
        window.Ad_Complete(-1);
        Assert.Equal((true, "0 1 2 -1 -1 -1"), (window.bAd, Results()));
        Game.SetBaseInfo(BASEINFOTYPE.AdPass, 1, false);
        Press("btn_Ad", "btn_Ad");
        GameRun.Tap("btn_Reset");
        LeaveShop(window.sc_Store_Mini);
        Assert.Equal((35, "0 1 -1 -1 -1 -1"), (Red, Results()));

        Restart();
        ChooseArmour();
        Press("go_btn_Reset");
        window = TheBag.sc_Bag_UpgradeReset;
        Assert.Equal((false, 35, 2), (window.bAd, Red, Part(1, 0, Info.ITEMINFO_UserLvUp)));
        Assert.Matches(@"^\d\d?:\d\d:\d\d$", window.Label_Ad.Text);
        SetTime(Game.ServerTime.AddDays(1));
        GameRun.Until(() => window.bAd, 1.2f, "the next day's video");
        Game.SetBaseInfo(BASEINFOTYPE.AdPass, 1, false);
        GameRun.Tap("btn_Ad");
        GameRun.Tap("btn_Reset");
        Assert.Equal((17, "-1 -1 -1 -1 -1 -1", false), (Red, Results(), window.Object.Active));

        static string Results() => string.Join(' ', Data_Manager.Instance.GetInventoryItem_UpgradValue(1, 0));
    }
}
