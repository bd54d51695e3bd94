using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The mailbox: red stones for which the bag had no room, gifts of the chart, the daily share of bought packages, and the operators' posts.</summary>
public sealed class Coupon_View : Component
{
    public const int COUPONTYPE_Local = 0, COUPONTYPE_Admin = 1, COUPONTYPE_PackageItem = 2, COUPONTYPE_StoneRed = 3;

    /// <summary>A chart gift's Loop; any other value keeps no record.</summary>
    const int Once = 0, Daily = 1;
    /// <summary>Behind a package's own entry lie the day of its last claim and the days that are left.</summary>
    const int ClaimDay = 1, DaysLeft = 2;

    static readonly PACKAGEINFO[] packages = [PACKAGEINFO.Day_Cash_0, PACKAGEINFO.Day_Cash_1, PACKAGEINFO.Day_Key_0, PACKAGEINFO.Day_Key_1];

    public Coupon_Bar[] sc_Coupon_Bar = null!;
    /// <summary>Used in turn.</summary>
    public SceneObject[] go_fx_Get = null!;
    public ScrollPanel sc_List = null!;
    public SceneObject go_Empty = null!, go_NoRoom = null!, go_Refused = null!;
    public Caption[] Text_Gifts = [];

    [NotAuthored] public Delegate_Void? Event_Close;
    [NotAuthored] public int fxNum;

    static Manager Game => Manager.Instance;
    static Data_Manager Data => Data_Manager.Instance;
    static BackEnd_Manager Link => BackEnd_Manager.Instance;

    public void Open(Delegate_Void _eventClose)
    {
        Event_Close = _eventClose;
        foreach (var effect in go_fx_Get) effect.On = false;
        go_NoRoom.On = go_Refused.On = false;
        Object.On = true;
        ShowCouponList();
        sc_List.Reset();
    }

    public void btn_Close()
    {
        Object.On = false;
        Event_Close?.Invoke();
    }

    /// <summary>True when there is something to take.</summary>
    public bool ShowCouponList()
    {
        var offers = Offers().ToList();
        for (int bar = 0; bar < sc_Coupon_Bar.Length; bar++)
        {
            sc_Coupon_Bar[bar].Active(bar < offers.Count);
            if (bar < offers.Count) sc_Coupon_Bar[bar].SetInit(bar, offers[bar].Num, offers[bar].Type, EventState_SelectCoupon);
        }
        go_Empty.On = offers.Count == 0;
        return offers.Count > 0;
    }

    public string NameOf(LocalCoupon_Data_Email gift) =>
        Array.Find(Text_Gifts, name => name.En == gift.English) is { } known ? known.Text
        : Game.Text_LanguageNum == Info.LANGUAGE_KOREA ? gift.Korea : gift.English;

    /// <summary>A gift that comes once and at any hour waits until its last day.</summary>
    public static int EndOf(LocalCoupon_Data_Email gift) =>
        gift is { Loop: Once, SendTime: 0, DeathTime: >= 24 } ? gift.Loop_Date_End : Coupon_Bar.EndToday(gift);

    static IEnumerable<(int Num, int Type)> Offers()
    {
        if (Game.GetBaseInfo(BASEINFOTYPE.StoneRedMail) > 0) yield return (0, COUPONTYPE_StoneRed);
        for (int row = 0; row < Math.Min(Data.Info_LocalCoupon_Email_Data.Length, Info.LocalCouponCount); row++)
            if (IsOffered(Data.Info_LocalCoupon_Email_Data[row], Data.SecretData.Coupon_Check[row])) yield return (row, COUPONTYPE_Local);
        foreach (var package in packages)
            if (Data.GetPackageInfo(package) == 1 && !Game.IsPaid(Data.GetPackageInfo(package + ClaimDay))) yield return ((int)package, COUPONTYPE_PackageItem);
        for (int post = 0; post < Data.Info_AdminCoupon_Email_Data.Count; post++) yield return (post, COUPONTYPE_Admin);
    }

    static bool IsOffered(LocalCoupon_Data_Email gift, int record)
    {
        int now = Game.GetCurrentTime_Second();
        bool claimed = gift.Loop == Daily ? Game.IsPaid(record) : record == Stamp(gift);
        return !claimed && now >= gift.Loop_Date_Start && now < gift.Loop_Date_End
            && Game.GetCurrentTime().Hour >= gift.SendTime && now < Coupon_Bar.EndToday(gift);
    }

    /// <summary>What a claim of today leaves in the player's record.</summary>
    static int? Stamp(LocalCoupon_Data_Email gift) => gift.Loop switch { Once => gift.TimeCheckNum, Daily => Manager.Instance.Today, _ => null };

    public void EventState_SelectCoupon(int _barNum, int _couponNum, int _couponType)
    {
        // its time may have run out while the window stood open
        if (Offers().Contains((_couponNum, _couponType)))
        {
            var (item, count) = Coupon_Bar.RewardOf(_couponNum, _couponType);
            if (!Rewards.Fits(item, count, go_NoRoom)) return;
            Sound.Instance.Play(Sound.SOUNDMENU.GetMoney_0);
            ShowFx(_barNum);
            Game.Menu.OnShake(0.2f, 10);
            if (_couponType == COUPONTYPE_Admin) ClaimPost(_couponNum, item, count);
            else
            {
                Wallet.Grant(item, count);
                if (_couponType == COUPONTYPE_Local) RecordGift(_couponNum);
                else if (_couponType == COUPONTYPE_PackageItem) RecordPackage((PACKAGEINFO)_couponNum);
                else RecordStones(count);
            }
        }
        ShowCouponList();
        // the list has become shorter
        sc_List.Offset = sc_List.Offset;
    }

    static void RecordGift(int row)
    {
        if (Stamp(Data.Info_LocalCoupon_Email_Data[row]) is { } stamp) Data.SecretData.Coupon_Check[row] = stamp;
        Link.SaveData_Secret(null);
    }

    static void RecordPackage(PACKAGEINFO package)
    {
        Data.SetPackageInfo(package + ClaimDay, Manager.Instance.Today, false);
        Data.SetPackageInfo(package + DaysLeft, Math.Max(Data.GetPackageInfo(package + DaysLeft) - 1, 0), false);
        Data.Save_PackageInfo();
    }

    static void RecordStones(int count)
    {
        Game.SetBaseInfo(BASEINFOTYPE.StoneRedMail, -count, true);
        Data.Save_BaseInfo();
    }

    void ClaimPost(int post, ETC_ITEMTYPE item, int count)
    {
        Link.ReceiveAdminPost($"{post}/{(int)item}/{count}", EventState_AdminPos_Receive);
        Link.Receieved_admin_Indate.RemoveAt(post);
        Data.Info_AdminCoupon_Email_Data.RemoveAt(post);
    }

    /// <summary>The answer may come when the window, or the whole menu, is gone.</summary>
    public void EventState_AdminPos_Receive(int _state, int _itemNum, int _itemCount)
    {
        if (_state >= 0) Wallet.Grant((ETC_ITEMTYPE)_itemNum, _itemCount);
        else if (this) go_Refused.Replay();
        if (!Game.sc_Menu) return;
        Game.sc_Menu.ui_Goods_Update();
        Game.sc_Menu.ui_StageKeyCount_Update();
        // a post that wasn't granted lies in the box again
        Game.sc_Menu.ui_Alarm_Coupon_Check();
    }

    public void ShowFx(int _num)
    {
        go_fx_Get[fxNum].Position = sc_Coupon_Bar[_num].Object.Position;
        go_fx_Get[fxNum].Replay();
        fxNum = (fxNum + 1) % go_fx_Get.Length;
    }
}
