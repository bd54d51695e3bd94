using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The calendar and the mailbox.</summary>
public sealed class GiftTests() : MenuTest(at: Morning)
{
    static Attendance_View Calendar => Menu.sc_Attendance_View!;
    static Coupon_View Mailbox => Menu.sc_Coupon_View!;

    static Coupon_Bar[] Bars => [.. Mailbox.sc_Coupon_Bar.Where(bar => bar.Object.On)];

    static void Take(Coupon_Bar bar) => Press(bar.Object.GetBelow<Button>()!);

    [Fact]
    public void The_game_s_own_gifts_are_translated_and_count_down_only_to_a_real_end()
    {
        Game.Text_LanguageNum = Info.LANGUAGE_RUSSIAN;
        var gifts = Data.Info_LocalCoupon_Email_Data.Where(gift => gift.Loop_Date_End > Info.GetTime_IntToSecond(2019, 1, 1));
        Assert.All(gifts.Concat(Data.Info_AdminCoupon_Email_Data), gift => Assert.NotEqual(gift.English, Mailbox.NameOf(gift)));
        Data.Info_LocalCoupon_Email_Data[1] = Gift(loop: 0);
        Press("btn_Mailbox");
        Assert.Equal(("", "Алмазы"), (Bars[0].Label_DeathTime.Text, Bars[0].sc_Goods.Label_Goods.Text));
        Assert.Equal(Info.GetTime_IntToSecond(2028, 6, 4), Bars[1].DeathTime);
    }

    static LocalCoupon_Data_Email Gift(int loop, int from = 0, int hours = 24) => new()
    {
        ItemNum = (int)ETC_ITEMTYPE.Cash, Count = 5, Loop = loop, TimeCheckNum = 1, SendTime = from, DeathTime = hours,
        Loop_Date_Start = Info.GetTime_IntToSecond(2028, 6, 1), Loop_Date_End = Info.GetTime_IntToSecond(2028, 6, 4)
    };

    static void Offer(params LocalCoupon_Data_Email[] gifts)
    {
        Data.Info_LocalCoupon_Email_Data = gifts;
        Data.Info_AdminCoupon_Email_Data.Clear();
    }

    static Coupon_Bar Post(string name) => Bars.Single(bar => bar.Label_Name.Text.Contains(name, StringComparison.Ordinal));

    [Fact]
    public void Red_stones_that_found_no_room_wait_until_there_is_some()
    {
        Offer();
        FillItemBag();
        Game.StoreStoneRed(12);
        Press("btn_Mailbox");
        Take(Bars.Single());
        Assert.Equal((0, true), (Red, Mailbox.go_NoRoom.On));
        EmptyItemBag();
        Take(Bars.Single());
        Assert.Equal((12, true), (Red, Mailbox.go_Empty.On));
        Restart();
        Assert.Equal((12, 0), (Red, Of(BASEINFOTYPE.StoneRedMail)));
    }

    [Fact]
    public void One_key_takes_one_letter_after_the_other()
    {
        Offer(Gift(loop: 1), Gift(loop: 1), Gift(loop: 1));
        SetTime(new(2028, 6, 2, 10, 0, 0));
        Hit(Key.Left);
        Menu.btn_Coupon_View_Open();
        GameRun.Run(0.5f);
        int letters = Bars.Length;
        Assert.Equal(3, letters);
        for (; letters > 0; letters--)
        {
            Assert.Equal(letters, Bars.Length);
            GameRun.Hit(Key.Enter, held: 0.05f, after: 0.15f);
        }
        Assert.Equal((15, true), (Held(ETC_ITEMTYPE.Cash), Mailbox.go_Empty.On));
    }

    [Fact]
    public void The_calendar_gives_one_day_a_day_however_many_were_missed()
    {
        Data.SecretData.AttendanceNum = 17;
        Data.Info_Attendance_Data[2] = new() { CashCount = 50, Card5Count = 2 };
        Press("btn_Calendar");
        Assert.Equal([true, true, false], Calendar.Attendance_Boxes[..3].Select(box => box.go_MeshUi_Cancel.On));
        Assert.Equal([false, true, false, true, false], Calendar.Attendance_Boxes[2].go_Preview_GetItem.Select(preview => preview.On));
        Widget claim = Widgets.FindShown("go_btn_GetItem")!;
        GameRun.Tap(claim);
        GameRun.Tap(claim);
        GameRun.Run(1.5f);
        Assert.Equal((false, true, "50"), (Calendar.Object.On, Menu.go_ui_Menu.On, Menu.Label_GoodsCount[1].Text));

        Restart();
        Press("btn_Calendar");
        Assert.Equal((50, 2, 18), (Held(ETC_ITEMTYPE.Cash), Held(ETC_ITEMTYPE.Card_1), Data.SecretData.AttendanceNum));
        Assert.False(Widgets.FindShown("go_btn_GetItem"));
        GameRun.Back();
        SetTime(Morning.AddDays(9));
        Press("btn_Calendar");
        Assert.Equal(3, Calendar.Attendance_Boxes.Single(box => box.go_btn_GetItem.On).Num);
    }

    [Fact]
    public void The_last_day_gives_its_bag_and_is_kept_though_the_service_did_not_answer()
    {
        Data.SecretData.AttendanceNum = 14;
        Line.Fails = operation => operation == "UpdateRow" ? 503 : null;
        FillItemBag();
        Press("btn_Calendar");
        Hit(Key.Enter);
        Assert.Equal((14, true), (Data.SecretData.AttendanceNum, Calendar.go_NoRoom.On));
        EmptyItemBag();
        Hit(Key.Enter);
        GameRun.Run(2);
        Assert.True(Calendar.go_btn_Close.Active);
        Restart();
        Assert.Equal((15, 50, true, 1, false), (Data.SecretData.AttendanceNum, Held(ETC_ITEMTYPE.Ston_Red), Data.CostumeBagActive_0[0, 5], csKey.GetInt(csKey.PP_ALARM_COSTUME), Calendar.Check()));
    }

    [Fact]
    public void A_later_round_of_the_calendar_promises_no_bag_that_he_has_and_still_gives_something()
    {
        Data.SecretData.AttendanceNum = 19;
        Data.CostumeBagActive_0[0, 1] = true;
        Press("btn_Calendar", "go_btn_GetItem");
        Assert.Equal((-1, 10), (Calendar.Attendance_Boxes[4].BagNum, Red));
    }

    [Fact]
    public void The_calendar_comes_by_itself_from_the_sixth_mark_on_and_leads_back_to_the_options_that_opened_it()
    {
        foreach (int mark in new[] { 5, 6 })
        {
            Game.SetStageMaxNum(0, mark);
            Scenes.Load("1_Menu");
            GameRun.Run(1.5f);
            Assert.Equal(mark == 6, Calendar.Object.On);
        }
        GameRun.Back();
        Press("btn_Options");
        Press("btn_OptionCalendar");
        Press("go_btn_GetItem");
        GameRun.Run(1);
        Assert.True(Widgets.FindShown("btn_OptionCalendar"));
        GameRun.Back();
        GameRun.Run(0.5f);
        Assert.Equal((true, 5), (Menu.go_ui_Menu.Active, Held(ETC_ITEMTYPE.Ston_Red)));
    }

    [Fact]
    public void A_gift_is_offered_within_its_days_and_hours_as_often_as_its_row_says()
    {
        Offer(Gift(0), Gift(1), Gift(2), Gift(1, from: 20, hours: 10), Gift(1, from: 9, hours: 1));
        Press("btn_Mailbox");
        Assert.Equal([0, 1, 2, 4], Bars.Select(bar => bar.CouponNum));
        for (int press = 0; press < 4; press++) Take(Bars[0]);
        Assert.Equal(20, Held(ETC_ITEMTYPE.Cash));
        // too late for the one that is still shown
        SetTime(Morning.AddHours(1));
        Take(Bars[1]);
        Assert.Equal(20, Held(ETC_ITEMTYPE.Cash));

        (int Day, int Hour, int[] Rows)[] cases = [(0, 19, [2]), (0, 20, [2, 3]), (1, 2, [1, 2]), (1, 9, [1, 2, 4]), (3, 0, []), (-1, 23, [])];
        foreach (var (day, hour, rows) in cases)
        {
            SetTime(Morning.Date.AddDays(day).AddHours(hour));
            Assert.Equal(rows.Length > 0, Mailbox.ShowCouponList());
            Assert.Equal(rows, Bars.Select(bar => bar.CouponNum));
        }
        SetTime(Morning.AddHours(3));
        Data.Info_LocalCoupon_Email_Data[0].TimeCheckNum = 2;
        Mailbox.ShowCouponList();
        Assert.Equal([0, 2], Bars.Select(bar => bar.CouponNum));
    }

    [Fact]
    public void Packages_pay_daily_in_the_bars_that_gifts_leave_free()
    {
        Offer([.. Enumerable.Repeat(Gift(2), 9)]);
        foreach (var package in new[] { PACKAGEINFO.Day_Key_0, PACKAGEINFO.Day_Key_1, PACKAGEINFO.Day_Cash_1 }) Data.SetPackageInfo(package, 1, false);
        Data.SetPackageInfo(PACKAGEINFO.Day_Key_Deadline_0, 30, false);
        Press("btn_Mailbox");
        Assert.Equal(["X 750", "X 30"], Bars[9..].Select(bar => bar.Label_Count.Text));
        Offer();
        Mailbox.ShowCouponList();
        int keys = Held(ETC_ITEMTYPE.StageKey);
        Hit(Key.Enter, Key.Enter, Key.Enter);
        Assert.True(Mailbox.go_Empty.On);
        Restart();
        Assert.Equal((750, keys + 105, 29), (Held(ETC_ITEMTYPE.Cash), Held(ETC_ITEMTYPE.StageKey), Data.GetPackageInfo(PACKAGEINFO.Day_Key_Deadline_0)));
        Offer();
        Assert.False(Mailbox.ShowCouponList());
        SetTime(Morning.AddDays(1));
        Assert.True(Mailbox.ShowCouponList());
    }

    [Fact]
    public void Mail_that_arrives_late_lights_the_badge_and_shows_in_the_open_box()
    {
        Offer();
        Press("btn_Mailbox");
        GameRun.Back();
        Assert.False(Menu.go_Alarm_Email.On);
        Press("btn_Mailbox");
        BackEnd_Manager.Instance.GetPostList();
        GameRun.Run(0.1f);
        Assert.Equal((2, true), (Bars.Length, Menu.go_Alarm_Email.On));
    }

    [Fact]
    public void A_new_player_collects_his_mail_and_loses_none_to_a_full_bag_or_a_failed_call()
    {
        Assert.True(Menu.go_Alarm_Email.On);
        Press("btn_Mailbox");
        FillItemBag();
        Take(Post("guns"));
        EmptyItemBag();
        Line.Fails = operation => operation == "ReceivePost" ? 503 : null;
        Take(Post("guns"));
        Assert.Equal((0, true), (Held(ETC_ITEMTYPE.Ston_Blue), Mailbox.go_Refused.On));
        Assert.True(Post("guns").Object.Active);

        Restart();
        Press("btn_Mailbox");
        Take(Post("guns"));
        Assert.Equal((20, 0), (Held(ETC_ITEMTYPE.Ston_Blue), Held(ETC_ITEMTYPE.Cash)));
        for (int press = 0; press < 3; press++) Take(Bars[0]);
        GameRun.Back();
        Assert.Equal(("400", false), (Menu.Label_GoodsCount[1].Text, Menu.go_Alarm_Email.On));
        Restart();
        Assert.Equal((400, 2, false), (Held(ETC_ITEMTYPE.Cash), Held(ETC_ITEMTYPE.Card_0), Menu.go_Alarm_Email.On));
    }
}
