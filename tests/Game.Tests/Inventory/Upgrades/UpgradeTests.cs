using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>An item's upgrade slots, filled by a player who stops the pointer.</summary>
public sealed class UpgradeTests : MenuTest
{
    const int Slots = 4;

    static Bag_Upgrade Window => Game.sc_Bag!.sc_Bag_Upgrade;
    static int Part(int field) => Game.GetInventory(0, 0, field);
    static string Power => $"{Game.Gunner.GetGunPowerMax(0).GetString_WorldUnit(2)}";

    static void OpenBag()
    {
        Game.sc_Menu!.btn_Bag();
        GameRun.Run(0.5f);
        GameRun.Tap("sc_Bag_ItemBox@0");
        GameRun.Run(0.3f);
    }

    /// <summary>Only this gun, worn, and what pays for its upgrades.</summary>
    static void Own(int grade, int money, int bolts)
    {
        Data_Manager.Instance.Inventory_Init();
        Data_Manager.Instance.equipinfo.AsSpan().Fill(-1);
        int[] gun = ZItem.GetNewItem(0, Info.GUNNUM_SMG, 0, grade);
        gun[Info.ITEMINFO_UpgradeMax] = Slots;
        Game.SetInventoryItem(0, 0, gun);
        Data_Manager.Instance.equipinfo[0] = 0;
        Game.AddItem_Etc((int)EQUIPWEAPON.Etc, ETC_ITEMTYPE.Bolt, 0, bolts);
        Game.SetBaseInfo(BASEINFOTYPE.Money, money, false);
        Data_Manager.Instance.Save_BaseInfo();
        Data_Manager.Instance.Save_Inventory_All();
    }

    /// <summary>Stops the pointer in this zone; 3 is outside all of them.</summary>
    static void StopIn(int zone)
    {
        var bar = Window.sc_MiniGame;
        GameRun.Until(() => bar.bMiniGameTiming && Zone() == zone, 20, "the pointer in zone " + zone);
        Input.Feed.KeyDown(Key.Space);
        Loop.Frame(0.001f);
        Input.Feed.KeyUp(Key.Space);
        Loop.Frame(0.001f);

        int Zone()
        {
            float at = bar.tm_Pointer.LocalPosition.X;
            for (int i = 0; i < 3; i++)
            {
                if (at > bar.CheckArea[i, 0] + 1 && at < bar.CheckArea[i, 1] - 1) return i;
                // on the edge it may be judged either way
                if (at > bar.CheckArea[i, 0] - 1 && at < bar.CheckArea[i, 1] + 1) return -1;
            }
            return 3;
        }
    }

    [Fact]
    public void An_upgrade_takes_its_price_strengthens_the_gun_for_good_and_is_refused_when_too_dear()
    {
        int[] first = ZItem.GetPrice(0, Info.GUNNUM_SMG, 0, 0, 0), second = ZItem.GetPrice(0, Info.GUNNUM_SMG, 0, 0, 1);
        Own(0, first[0] + second[0] - 1, first[1] + second[1]);
        OpenBag();
        string weak = Power;
        GameRun.Tap("go_Btn@1");
        Assert.Equal((false, "100%"), (Window.sc_Bonus.Object.On, Window.Label_GradeValue[2].Text));
        StopIn(3);
        Assert.True(Window.go_Result[3].Active);
        Assert.Equal((second[0] - 1, second[1]), (Money, ZItem.GetBoltCount()));
        Assert.Equal((1, 3, -1), (Part(Info.ITEMINFO_UserLvUp), Part(Info.ITEMINFO_UpValue0), Part(Info.ITEMINFO_UpValue1)));

        // nothing can be paid twice, nor left, while the result is shown
        GameRun.Back();
        Assert.True(Window.Object.Active);
        Assert.Null(Widgets.FindShown("btn_Upgrade"));
        GameRun.Until(() => Widgets.FindShown("MiniStore_View") || Window.sc_Store_Mini.Object.Active, 4, "the small shop");
        GameRun.Back();
        GameRun.Tap("btn_Upgrade");
        Assert.Equal((second[0] - 1, second[1], 1), (Money, ZItem.GetBoltCount(), Part(Info.ITEMINFO_UserLvUp)));
        GameRun.Until(() => Window.sc_Store_Mini.Object.Active, 4, "the small shop");
        GameRun.Back();
        GameRun.Back();
        Assert.False(Window.Object.Active);
        string strong = Power;
        Assert.NotEqual(weak, strong);
        Restart();
        OpenBag();
        Assert.Equal((strong, second[0] - 1, second[1], 1), (Power, Money, ZItem.GetBoltCount(), Part(Info.ITEMINFO_UserLvUp)));
        Assert.Equal(0, Log.Errors);
    }

    /// <summary>Whatever the item's grade.</summary>
    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void Each_zone_and_a_miss_give_the_share_of_a_step_that_is_told_and_have_their_own_picture(int grade)
    {
        Own(grade, 1_000_000, 200);
        OpenBag();
        GameRun.Tap("go_Btn@1");
        Assert.Equal(grade > 0, Window.sc_Bonus.Object.On);
        for (int zone = 0; zone <= Bag_UpgradeMiniGame.Missed; zone++)
        {
            string told = (zone < Bag_UpgradeMiniGame.Missed ? Window.Label_GradeValue : Window.Label_ResultValue)[zone].Text;
            int[] gun = Game.GetInventory(0, 0);
            float step = ZItem.GetShownStat(gun, zone + 1).Y - ZItem.GetShownStat(gun, zone).Y, before = Strength();
            StopIn(zone);
            Assert.Equal(told, Window.Label_ResultValue[zone].Text);
            // power is counted in whole numbers
            Assert.Equal(int.Parse(told.TrimEnd('%')), 100 * (Strength() - before) / step, 10f);
            Assert.Equal(zone, Array.FindIndex(Window.go_Result, result => result.Active));
            Assert.Single(Window.go_Result, result => result.Active);
            GameRun.Run(2.2f);
        }

        static float Strength()
        {
            Game.Reequip();
            return Game.Gunner.GetGunPowerMax(0).GetHp();
        }
    }

    /// <summary>Several can be marked at once: the account's upgrades wait until the item has all of its own.</summary>
    [Fact]
    public void Of_all_that_he_can_pay_the_bag_makes_one_button_golden()
    {
        Own(0, 1_000_000, 90);
        OpenBag();
        Assert.Equal("go_Btn@1", Golden());
        GameRun.Tap("go_Btn@0");
        GameRun.Run(0.3f);
        Assert.Equal("go_Btn@0", Golden());
        GameRun.Tap("go_Btn@0");
        Game.SetInventoryItem(0, 0, 0, Info.ITEMINFO_UserLvUp, Slots);
        GameRun.Tap("sc_Bag_ItemBox@0");
        GameRun.Run(0.3f);
        Assert.Equal("btn_Upgrades", Golden());
        // nobody is invited to put on a weaker one
        Game.SetInventoryItem(0, 1, ZItem.GetNewItem(0, Info.GUNNUM_SMG, 0, 0));
        GameRun.Tap("sc_Bag_ItemBox@1");
        GameRun.Run(0.3f);
        Assert.Equal("go_Btn@1", Golden());

        static string Golden()
        {
            List<Button> all = [];
            Game.sc_Bag!.Object.AllBelow(all);
            return string.Join(' ', all.Where(b => b.Object.Active && b.DefaultColor == Info.GetColor(255, 181, 46)).Select(b => b.Object.Name));
        }
    }

    [Fact]
    public void Three_centre_hits_raise_the_skill_of_a_magic_gun_and_full_slots_take_no_money()
    {
        Own(1, 1_000_000, 90);
        OpenBag();
        int skill = ZItem.GetItemSkillLv(0, 0, 0);
        GameRun.Tap("go_Btn@1");
        foreach (int zone in new[] { 0, 2, 0, 0 })
        {
            Assert.Equal(skill, ZItem.GetItemSkillLv(0, 0, 0));
            StopIn(zone);
            GameRun.Run(2.2f);
        }
        Assert.True(Window.sc_Bonus.Object.On);
        Assert.Equal((skill + 1, "3/3"), (ZItem.GetItemSkillLv(0, 0, 0), Window.sc_Bonus.Label_Count[0].Text));
        Assert.All(Window.Label_Price.Append(Window.Label_Ok), label => Assert.Equal("Max", label.Text));
        int money = Money;
        GameRun.Tap("btn_Upgrade");
        Assert.Equal((money, Slots), (Money, Part(Info.ITEMINFO_UserLvUp)));

        // few slots leave the panel where it is, but what they can't reach is faint
        foreach (int slots in new[] { 2, 5, 6 })
        {
            Game.SetInventoryItem(0, 0, 0, Info.ITEMINFO_UpgradeMax, slots);
            Window.Open(0, 0, false);
            Assert.Equal((true, 180f), (Window.sc_Bonus.Object.On, Window.tm_Root.LocalPosition.X));
            Assert.Equal([slots >= 3, slots == 6], Window.sc_Bonus.Label_Count.Select(label => label.Alpha == 1));
        }
        Assert.Equal(0, Log.Errors);
    }

    /// <summary>In the fourth place, where most have found one by then.</summary>
    [Fact]
    public void The_second_gun_is_spoken_of_only_while_a_hand_is_empty()
    {
        Reach(4);
        FileSaveLoad.SetTuto(TUTOLIST.Equip_Gun_1, false);
        BagSteps.Own((0, Info.GUNNUM_SMG, 0), (0, Info.GUNNUM_SHOTGUN, 0));
        (BagSteps.Worn[0], BagSteps.Worn[1]) = (0, 1);
        Arrive();
        Assert.Null(Widgets.FindShown("btn_HintBag"));
        BagSteps.Worn[1] = -1;
        Game.SetCurrentStageNum(4);
        Arrive();
        GameRun.Tap("btn_HintBag");
        // he would rather go out with one
        GameRun.Run(1);
        BagSteps.Close();
        Game.sc_Menu!.btn_GamePlayStart();
        Assert.Equal((0, -1, MENU.Loading), (BagSteps.Worn[0], BagSteps.Worn[1], Game.GetMode()));
    }

    /// <summary>Before the window that marks free places is there.</summary>
    [Fact]
    public void Nobody_goes_out_without_a_gun_while_one_lies_in_his_bag()
    {
        Reach(3);
        BagSteps.Own((0, Info.GUNNUM_SMG, 0));
        Game.SetCurrentStageNum(3);
        Arrive();
        BagSteps.Worn[0] = -1;
        Game.sc_Menu!.btn_GamePlayStart();
        Assert.Equal([0, -1], BagSteps.Worn[..2]);
    }

    static void Arrive()
    {
        Scenes.Load("1_Menu");
        GameRun.WaitForMenu();
        GameRun.Run(0.5f);
    }

    [Theory]
    [InlineData(4, 0, 0, "set bonuses")]
    [InlineData(0, 6, 6, "weaker")]
    [InlineData(0, 0, 1, "must be bought again")]
    [InlineData(0, 6, 0, null)]
    public void A_level_up_tells_before_the_press_what_it_takes_away(int type, int level, int upgrades, string? warning)
    {
        BagSteps.Own((type, Info.GUNNUM_SMG, level));
        int bag = ZItem.GetItemInvenType(type);
        Game.SetInventoryItem(0, bag, 0, Info.ITEMINFO_UserLvUp, upgrades);
        BagSteps.OpenInMenu();
        Press($"img_Menu@{bag}", "sc_Bag_ItemBox@0", "go_btn_LvUp");
        string told = Game.sc_Bag!.sc_Bag_ItemUp.Label_Loss.Text;
        if (warning is null) Assert.Empty(told);
        else Assert.Contains(warning, told);
    }

    [Fact]
    public void A_level_is_free_after_its_wait_costs_red_stones_before_and_empties_the_slots()
    {
        Own(0, 0, 0);
        Game.SetInventoryItem(0, 0, 0, Info.ITEMINFO_UserLvUp, 2);
        Game.AddItem_Etc((int)EQUIPWEAPON.Etc, ETC_ITEMTYPE.Ston_Red, 0, 40);
        OpenBag();
        GameRun.Tap("go_btn_LvUp");
        GameRun.Tap("btn_LvUp");
        Assert.Equal(0, Part(Info.ITEMINFO_ItemLv));
        int price = Bag_ItemUp.GetPrice(0, Game.sc_Bag!.sc_Bag_ItemUp.Second);
        GameRun.Tap("go_NowUp");
        Assert.Equal((1, 0, Slots), (Part(Info.ITEMINFO_ItemLv), Part(Info.ITEMINFO_UserLvUp), Part(Info.ITEMINFO_UpgradeMax)));
        Assert.Equal((35, 5), (price, Stones()));
        GameRun.Back();
        Assert.True(Game.sc_Bag!.go_btn_Close.On);

        // the next wait is half a day: too dear now, free once it is over
        GameRun.Until(() => !Game.sc_Bag!.sc_Bag_ItemUp.Object.Active, 3, "the end of the window");
        GameRun.Tap("go_btn_LvUp");
        GameRun.Tap("go_NowUp");
        Assert.Equal((1, 5), (Part(Info.ITEMINFO_ItemLv), Stones()));
        GameRun.Until(() => Game.sc_Bag!.sc_Bag_ItemUp.sc_Store_Mini.Object.Active, 3, "the small shop");
        GameRun.Back();
        Game.SetInventoryItem(0, 0, 0, Info.ITEMINFO_UpTime, Game.GetCurrentTime_Second());
        GameRun.Tap("btn_LvUp");
        Assert.Equal((2, 5), (Part(Info.ITEMINFO_ItemLv), Stones()));
        Assert.Equal(0, Log.Errors);

        static int Stones() => ZItem.GetItemKeepCount((int)EQUIPWEAPON.Etc, (int)ETC_ITEMTYPE.Ston_Red, 0, false);
    }
}
