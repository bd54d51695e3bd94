using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.ShopSteps;

namespace Nightward.Game.Tests;

/// <summary>What the shop gives for a video or for blue stones.</summary>
public sealed class FreeGoodsTests : MenuTest
{
    static void PressInVain(Component offer)
    {
        Take(offer);
        Assert.False(AdsHelper.Instance.Showing);
    }

    [Theory]
    [InlineData(Info.AD_MONEY, ETC_ITEMTYPE.Money, 100, 600)]
    [InlineData(Info.AD_CASH, ETC_ITEMTYPE.Cash, 20, 1800)]
    [InlineData(Info.AD_REDSTONE, ETC_ITEMTYPE.Ston_Red, 6, 1200)]
    public void A_watched_video_pays_once_and_its_wait_outlasts_a_restart(int slot, ETC_ITEMTYPE item, int amount, int seconds)
    {
        int before = Held(item);
        OpenShop(Free);
        Take(Shop.sc_Store_FreeBtn_Ad[slot]);
        GameRun.Run(1);
        GameRun.Back();
        Assert.Equal((before, true), (Held(item), Shop.go_btn_Close.Active));
        Take(Shop.sc_Store_FreeBtn_Ad[slot]);
        WatchVideo();
        Assert.Equal(Info.GetTime_SecondToTimeTxt(seconds, false), Shop.sc_Store_FreeBtn_Ad[slot].Label_Price.Text);

        Restart();
        OpenShop(Free);
        var offer = Shop.sc_Store_FreeBtn_Ad[slot];
        PressInVain(offer);
        Assert.Equal((before + amount, false), (Held(item), offer.go_Alarm.On));
        var waits = Data.Info_Data[467 - 2];
        waits.Value_0 = waits.Value_1 = waits.Value_2 = 3700;
        Data.AdTime[slot] = Game.GetCurrentTime_Second() + 3700;
        GameRun.Run(1.2f);
        Assert.StartsWith("01:01:", offer.Label_Price.Text, StringComparison.Ordinal);
        Data.AdTime[slot] = Game.GetCurrentTime_Second();
        GameRun.Run(6);
        Assert.Equal(("", true), (offer.Label_Price.Text, offer.go_Alarm.On));
    }

    [Fact]
    public void Keys_come_twice_a_day_and_no_video_is_shown_for_nothing()
    {
        int before = Held(ETC_ITEMTYPE.StageKey);
        OpenShop(Free);
        var keys = Shop.sc_Store_FreeBtn_Ad[Info.AD_KEY];
        foreach (string left in new[] { "5 (1/2)", "5 ([FF0000]0[FFFFFF]/2)" })
        {
            Take(keys);
            WatchVideo();
            Assert.Equal(left, keys.Label_Lv.Text);
        }
        PressInVain(keys);
        Assert.Equal(before + 10, Held(ETC_ITEMTYPE.StageKey));
        Data.AdTime[Info.AD_KEY]--;
        GameRun.Run(1.2f);
        Assert.Equal("5 (2/2)", keys.Label_Lv.Text);

        FillItemBag();
        PressInVain(Shop.sc_Store_FreeBtn_Ad[Info.AD_REDSTONE]);
        Assert.True(Shop.go_Alarm_BagInven.Active);
    }

    [Fact]
    public void Each_kind_of_box_comes_for_a_video_once_a_day()
    {
        int free = Wallet.FreeSlots(1);
        OpenShop();
        GameRun.Tap(Shop.sc_Store_GachaBtn[1].go_BtnAd);
        WatchVideo();
        GameRun.Tap("go_btn_GachaCash_Close");
        Restart();
        OpenShop();
        GameRun.Tap(Shop.sc_Store_GachaBtn[1].go_BtnAd);
        Assert.Equal((false, free - 3), (AdsHelper.Instance.Showing, Wallet.FreeSlots(1)));
        Assert.Equal([true, false, true], Shop.sc_Store_GachaBtn.Select(box => box.go_Alarm_Ad.On));
    }

    [Fact]
    public void The_dearer_small_box_takes_30_stones_and_is_always_rare()
    {
        int free = Wallet.FreeSlots(0);
        SetHeld(ETC_ITEMTYPE.Ston_Blue, 59);
        OpenShop(Free);
        Take(Shop.sc_Store_FreeBtn_LvHeight[0]);
        GameRun.Run(0.6f);
        GameRun.Back();
        GameRun.Tap("go_btn_GachaFree_Close");
        Take(Shop.sc_Store_FreeBtn_LvHeight[0]);
        Assert.Equal((29, free - 1), (Held(ETC_ITEMTYPE.Ston_Blue), Wallet.FreeSlots(0)));

        // one in ten
        Assert.InRange(RareOf500(Shop.OnFreeItem_Click), 30, 70);
        Assert.Equal(500, RareOf500(Shop.OnFreeItem_LvHeight_Click));

        static int RareOf500(Action<int> open) => Enumerable.Range(0, 500).Count(_ =>
        {
            Data.Inventory_Init();
            SetHeld(ETC_ITEMTYPE.Ston_Blue, 30);
            open(0);
            return Game.GetInventory(0, 0, Info.ITEMINFO_Grade) == 2;
        });
    }
}
