using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>One gift in the mailbox.</summary>
public sealed class Coupon_Bar : Component
{
    const int TimeLeftText = 222, HourSeconds = 3600, PackageSeconds = 30 * 24 * HourSeconds;
    /// <summary>An end that is farther away isn't counted down to.</summary>
    const int NoHurry = 365 * 24 * HourSeconds;

    static readonly Dictionary<PACKAGEINFO, (ETC_ITEMTYPE Item, int Count, int Text)> packages = new()
    {
        [PACKAGEINFO.Day_Key_0] = (ETC_ITEMTYPE.StageKey, 30, 307), [PACKAGEINFO.Day_Key_1] = (ETC_ITEMTYPE.StageKey, 75, 296),
        [PACKAGEINFO.Day_Cash_0] = (ETC_ITEMTYPE.Cash, 200, 308), [PACKAGEINFO.Day_Cash_1] = (ETC_ITEMTYPE.Cash, 750, 298)
    };

    public Label Label_Name = null!, Label_DeathTime = null!, Label_Count = null!;
    public Store_Goods sc_Goods = null!;

    [NotAuthored] public Delegate_Void_SetInt3? event_Click;
    /// <summary>Its place in the window; its chart row, post or package entry; and its kind.</summary>
    [NotAuthored] public int MyNum, CouponNum, CouponType;
    /// <summary>When the offer ends, in game seconds.</summary>
    [NotAuthored] public int DeathTime;
    [NotAuthored] public float CheckTime;

    static Manager Game => Manager.Instance;

    public static int GetPackageItemNum(int _entry) => (int)packages[(PACKAGEINFO)_entry].Item;
    public static int GetPackageItemCount(int _entry) => packages[(PACKAGEINFO)_entry].Count;
    public static string GetPackageItemText(int _entry) => SystemText(packages[(PACKAGEINFO)_entry].Text);

    public static (ETC_ITEMTYPE Item, int Count) RewardOf(int num, int type) =>
        GiftOf(num, type) is { } gift ? ((ETC_ITEMTYPE)gift.ItemNum, gift.Count) : ((ETC_ITEMTYPE)GetPackageItemNum(num), GetPackageItemCount(num));

    /// <summary>When today's offer of a chart gift ends, in game seconds.</summary>
    public static int EndToday(LocalCoupon_Data_Email gift) => Rewards.DayStart + (gift.SendTime + gift.DeathTime) * HourSeconds;

    /// <summary>None for a package.</summary>
    static LocalCoupon_Data_Email? GiftOf(int num, int type) => type switch
    {
        Coupon_View.COUPONTYPE_Local => Data_Manager.Instance.Info_LocalCoupon_Email_Data[num],
        Coupon_View.COUPONTYPE_Admin => Data_Manager.Instance.Info_AdminCoupon_Email_Data[num],
        Coupon_View.COUPONTYPE_StoneRed => new()
        {
            English = "Didn't fit in your bag", ItemNum = (int)ETC_ITEMTYPE.Ston_Red, Count = Math.Min(Game.GetBaseInfo(BASEINFOTYPE.StoneRedMail), Info.ItemOverlapCount),
            DeathTime = 24, Loop_Date_End = int.MaxValue
        },
        _ => null
    };

    public override void Step()
    {
        CheckTime += Clock.RealDelta;
        if (CheckTime < 1) return;
        CheckTime--;
        ui_LifeTime_Update();
    }

    public void Active(bool _state) => Object.On = _state;

    public void SetInit(int _myNum, int _couponNum, int _couponType, Delegate_Void_SetInt3 _selectEvent)
    {
        (MyNum, CouponNum, CouponType, event_Click) = (_myNum, _couponNum, _couponType, _selectEvent);
        var (item, count) = RewardOf(CouponNum, CouponType);
        ShowItem(item);
        Label_Count.Text = $"X {count}";
        if (GiftOf(CouponNum, CouponType) is { } gift)
        {
            Label_Name.Text = Object.GetAbove<Coupon_View>()!.NameOf(gift);
            DeathTime = CouponType == Coupon_View.COUPONTYPE_Admin ? gift.Loop_Date_End : Coupon_View.EndOf(gift);
        }
        else (Label_Name.Text, DeathTime) = (GetPackageItemText(CouponNum), Game.GetCurrentTime_Second() + PackageSeconds);
        ui_LifeTime_Update();
    }

    void ShowItem(ETC_ITEMTYPE _itemNum)
    {
        if (Rewards.IsKnown(_itemNum)) sc_Goods.Show(_itemNum);
        else sc_Goods.Label_Goods.Text = "";
        sc_Goods.img_Goods.Image = Rewards.Picture(_itemNum);
    }

    public void ui_LifeTime_Update()
    {
        int left = DeathTime - Game.GetCurrentTime_Second();
        Label_DeathTime.Text = left is < 0 or > NoHurry ? "" : $"{SystemText(TimeLeftText)}{Languages.Colon}{Info.GetTime_SecondToTimeTxt(left, true)}";
    }

    public void btn_Select() => event_Click?.Invoke(MyNum, CouponNum, CouponType);
}
