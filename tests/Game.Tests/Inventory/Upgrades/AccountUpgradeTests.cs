using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.BagSteps;

namespace Nightward.Game.Tests;

/// <summary>The upgrades that hold for all items of a kind.</summary>
public sealed class AccountUpgradeTests : MenuTest
{
    static Bag_Upgrade_New Upgrades => TheBag.sc_Bag_Upgrade_New;

    static void Buy(Bag_Upgrade_New.TYPE kind) => Press(Upgrades.sc_Box[(int)kind].btn_Buy);

    [Fact]
    public void Prices_and_percentages_climb_in_steps()
    {
        foreach (var (level, percent) in new[] { (0, 0), (20, 20), (21, 22), (41, 62), (42, 65), (100, 294) }) Assert.Equal(percent, Bag_Upgrade_New.GetStatValue(level));
        // stones begin at 10 and climb by 5; money at 25, and by 250, 100, 400 and 800
        (ETC_ITEMTYPE Currency, int Level, int Price)[] cases =
        [
            (ETC_ITEMTYPE.Ston_Red, 0, 20), (ETC_ITEMTYPE.Ston_Red, 9, 110), (ETC_ITEMTYPE.Ston_Red, 10, 125), (ETC_ITEMTYPE.Ston_Blue, 11, 140), (ETC_ITEMTYPE.Ston_Blue, 21, 295),
            (ETC_ITEMTYPE.Money, 0, 50), (ETC_ITEMTYPE.Money, 10, 550), (ETC_ITEMTYPE.Money, 20, 3400), (ETC_ITEMTYPE.Money, 30, 10050), (ETC_ITEMTYPE.Money, 40, 23350),
            (ETC_ITEMTYPE.Money, 100_000, int.MaxValue)
        ];
        foreach (var (currency, level, price) in cases) Assert.Equal(price, Bag_Upgrade_New.GetPrice(currency, level));
    }

    [Fact]
    public void Each_currency_buys_its_own_levels_which_add_up_for_good_and_badges_follow_the_purse()
    {
        Own(2, (4, Smg, 7));
        Worn[4] = 0;
        Game.SetBaseInfo(BASEINFOTYPE.Money, 50 + 74, false);
        Game.AddItem_Etc(6, ETC_ITEMTYPE.Ston_Blue, 0, 20);
        OpenInMenu();
        int health = Game.Gunner.Hp;
        Assert.True(TheBag.go_Alarm_Upgrade.Active);
        Press("btn_Upgrades");
        Assert.Equal(("Total Lv 10", "0% -> 1%"), (Upgrades.Label_Total.Text, Upgrades.sc_Box[3].Label_UpgradeValue.Text));
        Assert.Equal([false, false, true], Upgrades.go_Alarm_Tap.Select(badge => badge.On));

        Buy(Bag_Upgrade_New.TYPE.Body);
        Buy(Bag_Upgrade_New.TYPE.Body);
        LeaveShop(Upgrades.sc_Store_Mini);
        Buy(Bag_Upgrade_New.TYPE.Hammer);
        Press("img_Tap@2");
        Buy(Bag_Upgrade_New.TYPE.Body);
        Press("img_Tap@1");
        Assert.DoesNotContain(Upgrades.go_Alarm_Tap, badge => badge.On);
        GameRun.Back();
        Assert.False(TheBag.go_Alarm_Upgrade.On);
        Assert.True(Game.Gunner.Hp > health);

        Restart();
        var data = Data_Manager.Instance;
        Assert.Equal((24, 0), (Game.GetBaseInfo(BASEINFOTYPE.Money), Blue));
        Assert.Equal([0, 1, 0, 2, 0], Enum.GetValues<Bag_Upgrade_New.TYPE>().Select(data.GetItemUpgradeInfo_Total));
    }

    [Fact]
    public void A_held_button_buys_level_after_level_while_the_purse_lasts()
    {
        SetHeld(ETC_ITEMTYPE.Ston_Red, 3000);
        OpenInMenu();
        Press("btn_Upgrades", "img_Tap@1");
        var at = Widgets.CenterOf(Upgrades.sc_Box[0].btn_Buy);
        Input.Feed.PointerDown(0, at.X, at.Y);
        GameRun.Run(10);
        int Level() => Data_Manager.Instance.GetItemUpgradeInfo(ETC_ITEMTYPE.Ston_Red, Bag_Upgrade_New.TYPE.Gun);
        int left = Red, level = Level();
        Assert.InRange(left, 0, Bag_Upgrade_New.GetPrice(ETC_ITEMTYPE.Ston_Red, level) - 1);
        Assert.Equal(3000 - left, Enumerable.Range(0, level).Sum(bought => Bag_Upgrade_New.GetPrice(ETC_ITEMTYPE.Ston_Red, bought)));
        Input.Feed.PointerUp(0);
        GameRun.Run(1);
        Assert.False(Upgrades.sc_Store_Mini.Object.On);
        Restart();
        Assert.Equal((left, level), (Red, Level()));
    }

    [Fact]
    public void The_194th_level_of_a_currency_raises_its_skills_and_the_196th_lights_the_milestone()
    {
        Data_Manager.Instance.SetItemUpgradeInfo(ETC_ITEMTYPE.Ston_Red, Bag_Upgrade_New.TYPE.Hat, 193, false);
        Data_Manager.Instance.SetItemUpgradeInfo(ETC_ITEMTYPE.Ston_Blue, Bag_Upgrade_New.TYPE.Gun, 195, false);
        OpenInMenu();
        Press("btn_Upgrades");
        Press("img_Tap@1");
        Assert.StartsWith("[FFFFFF]Total Lv 200\nItem skill 2 : Lv +1\n\n", Upgrades.Label_Info.Text);
        Assert.Equal(("Total Lv 203", 1, 1), (Upgrades.Label_Total.Text, ZItem.GetItemSkillLv(0), ZItem.GetItemSkillLv(1)));
        Data_Manager.Instance.SetItemUpgradeInfo(ETC_ITEMTYPE.Ston_Red, Bag_Upgrade_New.TYPE.Hat, 1, true);
        Assert.Equal((1, 2), (ZItem.GetItemSkillLv(0), ZItem.GetItemSkillLv(1)));
        Press("img_Tap@2");
        Assert.StartsWith("[FFFFFF]Total Lv 200\n", Upgrades.Label_Info.Text);
        Data_Manager.Instance.SetItemUpgradeInfo(ETC_ITEMTYPE.Ston_Blue, Bag_Upgrade_New.TYPE.Gun, 1, true);
        Press("img_Tap@2");
        Assert.StartsWith("[FFAA3E]Total Lv 200\nItem skill 1 : Lv +1\nItem skill 2 : Lv +1\n\n[FFFFFF]Total Lv 400", Upgrades.Label_Info.Text);
        Assert.Equal("Total Lv 206", Upgrades.Label_Total.Text);
    }
}
