using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>A machine's clock that goes back pays nothing twice, and one that was once far ahead locks nothing.</summary>
public sealed class WrongClockTests() : MenuTest(stage: 8, at: Morning)
{
    const int DailyGift = 1;

    /// <summary>Calendar, a daily gift, a pass's gift, a day's video, and a challenge's reward.</summary>
    static bool[] Offered()
    {
        Menu.sc_Coupon_View!.ShowCouponList();
        var gifts = Menu.sc_Coupon_View.sc_Coupon_Bar.Where(bar => bar.Object.On).ToList();
        return
        [
            Menu.sc_Attendance_View!.Check(),
            gifts.Any(bar => (bar.CouponType, bar.CouponNum) == (Coupon_View.COUPONTYPE_Local, DailyGift)),
            gifts.Any(bar => bar.CouponType == Coupon_View.COUPONTYPE_PackageItem),
            DailyAd.IsDue(Info.AD_SKILLRESET),
            Quest_Challenge.IsReady(0, 0)
        ];
    }

    [Fact]
    public void A_day_that_was_paid_is_not_paid_again_unless_it_lies_years_ahead()
    {
        TakeAll();
        foreach (var (days, pays) in new[] { (0, false), (-1, false), (-7, false), (1, true), (-1825, true) })
        {
            SetTime(Morning.AddDays(days));
            Assert.Equal(Enumerable.Repeat(pays, 5), Offered());
        }
    }

    [Fact]
    public void The_last_day_of_a_leap_year_and_the_next_one_both_pay()
    {
        DateTime last = new(2028, 12, 31, 9, 0, 0);
        SetTime(last);
        TakeAll();
        Assert.DoesNotContain(true, Offered());
        SetTime(last.AddDays(1));
        Assert.DoesNotContain(false, Offered());
        TakeAll();
        SetTime(last);
        Assert.DoesNotContain(true, Offered());
    }

    static void TakeAll()
    {
        var gift = Data.Info_LocalCoupon_Email_Data[DailyGift];
        (gift.Loop, gift.SendTime, gift.DeathTime, gift.Loop_Date_Start, gift.Loop_Date_End) = (1, 0, 23, 0, int.MaxValue);
        int paid = Game.Today;
        Data.SetPackageInfo(PACKAGEINFO.Day_Cash_0, 1, false);
        Data.SetPackageInfo(PACKAGEINFO.Day_Cash_0 + 1, paid, false);
        Data.SecretData.Check_DayNum = Data.SecretData.Coupon_Check[DailyGift] = Data.AdTime[Info.AD_SKILLRESET] = Data.ChallengeTime[0] = paid;
    }

    [Fact]
    public void A_wait_that_is_longer_than_its_own_length_is_over()
    {
        SetTime(Morning.AddYears(5));
        int[] item = ZItem.GetNewItem((int)EQUIPWEAPON.Gun_0, Info.GUNNUM_SMG, 2, 1);
        GivePass();
        StopIdleMoney();
        ShopSteps.OpenShop(ShopSteps.Free);
        var video = ShopSteps.Shop.sc_Store_FreeBtn_Ad[0];
        (bool Money, bool Level) Gets()
        {
            int before = Money;
            ShopSteps.Take(video);
            GameRun.Run(1);
            return (Money > before, ZItem.SecondsToFreeLevel(item) == 0);
        }
        Assert.Equal((true, false), Gets());
        // the server's answers set the clock back by a little
        SetTime(Morning.AddYears(5).AddSeconds(-5));
        Assert.Equal((false, false), Gets());
        SetTime(Morning);
        Assert.Equal((true, true), Gets());
        Assert.Equal((false, true), Gets());
    }

    [Fact]
    public void Reminders_keep_their_hour_though_the_machine_has_slept()
    {
        var shown = new Scheduled();
        Kb_Notification.Scheduler = shown;
        Menu.LocalPush_Init();
        // the game has not heard of the night yet
        SetTime(Morning.AddHours(22.5));
        Game.SetCurrentTime(Morning);
        GameRun.Run(12);
        Kb_Notification.Scheduler = null;
        Assert.NotEmpty(shown);
        Assert.All(shown, reminder => Assert.Equal(10, Game.GetCurrentTime().AddSeconds(reminder.Delay).ToLocalTime().Minute));
    }
}
