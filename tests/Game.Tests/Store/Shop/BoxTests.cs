using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.ShopSteps;

namespace Nightward.Game.Tests;

/// <summary>Boxes of the shop, bought by taps.</summary>
public sealed class BoxTests : MenuTest
{
    const int Price = 90, RunePrice = 150, Slots = 24;

    /// <summary>Pieces in each bag.</summary>
    static int[] Pieces()
    {
        int[] count = new int[3];
        for (int bag = 0; bag < 3; bag++)
            for (int slot = 0; slot < 64; slot++)
                if (Game.GetInventory(bag, slot, Info.ITEMINFO_ItemType) >= 0) count[bag] += Game.GetInventory(bag, slot, Info.ITEMINFO_ItemCount);
        return count;
    }

    /// <summary>All there is, in whatever order it lies.</summary>
    static string Items() => string.Join('|', Enumerable.Range(0, 3).SelectMany(bag => Enumerable.Range(0, Slots).Select(slot => string.Join(',', Game.GetInventory(bag, slot)))).Order(StringComparer.Ordinal));

    static void Own(int cash, int tickets, int weapons)
    {
        Game.SetBaseInfo(BASEINFOTYPE.CashCount, cash, false);
        Game.SetBaseInfo(BASEINFOTYPE.Card_Cash, tickets, false);
        Data_Manager.Instance.Save_BaseInfo();
        Data_Manager.Instance.Inventory_Init();
        for (int slot = 0; slot < weapons; slot++) Game.SetInventoryItem(0, slot, ZItem.GetNewItem(0, Info.GUNNUM_SMG, 0, 0));
        Data_Manager.Instance.Save_Inventory_All();
    }

    static void Buy(Store_GachaBtn.TYPE box, bool ticket = false)
    {
        var shop = Shop.sc_Store_GachaBtn[(int)box];
        GameRun.Tap(ticket ? shop.img_CardBg : shop.Object.GetBelow<Button>()!);
    }

    [Fact]
    public void A_box_takes_its_price_and_its_items_are_still_there_after_a_restart()
    {
        Own(cash: 2 * Price + RunePrice, tickets: 2, weapons: 0);
        OpenShop();
        Assert.Equal("2/1", Shop.sc_Store_GachaBtn[0].Label_CardCount.Text);
        foreach (var (box, ticket) in new[] { (Store_GachaBtn.TYPE.Weapon, true), (Store_GachaBtn.TYPE.Weapon, false), (Store_GachaBtn.TYPE.Armor, false), (Store_GachaBtn.TYPE.Rune, false) })
        {
            Buy(box, ticket);
            GameRun.Tap("go_btn_GachaCash_Close");
        }
        int[] held = Pieces();
        Assert.Equal((0, 1), (Cash, Game.GetBaseInfo(BASEINFOTYPE.Card_Cash)));
        Assert.Equal([6, 3], held[..2]);
        Assert.InRange(held[2], 3, 6);
        Assert.All(Enumerable.Range(0, 6), slot => Assert.InRange(Game.GetInventory(0, slot, Info.ITEMINFO_Grade), 1, 2));
        string items = Items();
        GameRun.Back();
        GameRun.Until(() => Widgets.FindShown("go_btn_MenuList@2"), 2, "the way to the bag");

        Restart();
        Assert.Equal(items, Items());
        Assert.Equal((0, 1), (Cash, Game.GetBaseInfo(BASEINFOTYPE.Card_Cash)));
    }

    [Fact]
    public void Nobody_can_leave_a_box_before_he_has_seen_all_that_was_in_it()
    {
        Own(cash: Price, tickets: 0, weapons: 0);
        OpenShop();
        Buy(Store_GachaBtn.TYPE.Armor);
        GameRun.Until(() => Shop.go_btn_GachaCash_Close.Active, 3, "the way out");
        Assert.All(Shop.sc_Store_GetItem_Cash, item => Assert.True(item.go_Root.Active));
    }

    [Fact]
    public void Nothing_is_taken_for_a_box_that_is_too_dear_or_finds_no_room()
    {
        Own(cash: Price, tickets: 1, weapons: Slots - 2);
        Assert.True(Game.AddItem_Etc((int)EQUIPWEAPON.Etc, ETC_ITEMTYPE.Ston_Blue, 0, Store_View.FreePrice));
        OpenShop();
        string items = Items();
        foreach (var (box, ticket, alarm) in new[] { (Store_GachaBtn.TYPE.Rune, false, "btn_Lack_Close"), (Store_GachaBtn.TYPE.Weapon, false, "btn_BagInven_Close"), (Store_GachaBtn.TYPE.Weapon, true, "btn_BagInven_Close") })
        {
            Buy(box, ticket);
            GameRun.Tap(alarm);
        }
        Assert.Equal(items, Items());
        Assert.Equal((Price, 1), (Cash, Game.GetBaseInfo(BASEINFOTYPE.Card_Cash)));

        // a small box needs one place only, and stones
        Turn(Free);
        for (int i = 0; i < 2; i++) GameRun.Tap(Shop.sc_Store_FreeBtn[0].img_btn_bg);
        GameRun.Tap("go_btn_GachaFree_Close");
        GameRun.Tap(Shop.sc_Store_FreeBtn[0].img_btn_bg);
        Assert.Equal([Slots - 1, 0, 0], Pieces());
    }

    [Theory]
    [InlineData(Store_GachaBtn.TYPE.Weapon, "Weapons: 2 free, 3 needed")]
    [InlineData(Store_GachaBtn.TYPE.Armor, "Armour: 2 free, 3 needed")]
    [InlineData(Store_GachaBtn.TYPE.Rune, "Items: 2 free, 3 needed")]
    public void A_box_that_lacks_room_tells_which_bag_and_comes_once_there_is_room(Store_GachaBtn.TYPE type, string notice)
    {
        int bag = (int)type;
        Own(cash: RunePrice, tickets: 1, weapons: 0);
        for (int slot = 0; slot < Slots - 2; slot++)
            Game.SetInventoryItem(bag, slot, type == Store_GachaBtn.TYPE.Rune ? ZItem.GetNewItem_Etc((int)ETC_ITEMTYPE.Mine, 0, Info.ItemOverlapCount) : ZItem.GetNewItem(bag * 3, 0, 0, 0));
        OpenShop();
        var box = Shop.sc_Store_GachaBtn[bag];
        string items = Items();
        foreach (var button in new[] { box.go_Btn, box.img_CardBg, box.go_BtnAd })
        {
            GameRun.Tap(button);
            Assert.Equal((true, notice, false), (Shop.go_Alarm_BagInven.Active, Shop.Label_NoRoom.Text, AdsHelper.Instance.Showing));
            GameRun.Back();
        }
        Assert.Equal((items, RunePrice, 1, true), (Items(), Cash, Of(BASEINFOTYPE.Card_Cash), box.GetAd()));

        Game.SetInventoryItem(0, bag, 0, Info.ITEMINFO_ItemType, -1);
        GameRun.Tap(box.go_BtnAd);
        WatchVideo();
        GameRun.Tap("go_btn_GachaCash_Close");
        Assert.NotEqual(items, Items());
        Assert.False(box.GetAd());
    }

    [Theory]
    [InlineData(StandIn.Fails, false)]
    [InlineData(StandIn.Unavailable, true)]
    public void A_video_spends_the_day_s_box_as_it_begins_and_none_when_it_can_t(StandIn conduct, bool isLeft)
    {
        Own(cash: 0, tickets: 0, weapons: 0);
        OpenShop();
        AdsHelper.Instance.sc_HouseVideo!.Conduct = conduct;
        var box = Shop.sc_Store_GachaBtn[0];
        GameRun.Tap(box.go_BtnAd);
        GameRun.Run(4);
        Assert.Equal((isLeft, 0, "[FF0000]0[FFFFFF]/1"), (box.GetAd(), Pieces()[0], box.Label_CardCount.Text));
    }
}
