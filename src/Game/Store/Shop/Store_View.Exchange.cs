using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What the exchange counter gives and asks: both grow with the exchanges of the day.</summary>
public sealed partial class Store_View
{
    /// <summary>The most steps by which a bundle for cash can grow.</summary>
    public static int Exchange_Cash_ViewMax = 5;

    public Store_Exchange[] sc_Exchange_Cash = null!, sc_Exchange_Money = null!;
    /// <summary>To a smaller bundle, and to a larger one.</summary>
    public SceneObject[] go_btn_Exchange_ViewNum_Change = null!;
    public Label[] Label_ExchangeResetTime = null!;
    public Label Label_ExchangeSize = null!;

    /// <summary>The size of the bundles for cash, less one.</summary>
    [NotAuthored] public int Exchange_Cash_ViewNum;

    public void btn_Exchange_Cash_ViewNum_Next() => ChangeSize(1);

    public void btn_Exchange_Cash_ViewNum_Back() => ChangeSize(-1);

    void ChangeSize(int by)
    {
        Click();
        Exchange_Cash_ViewNum = Math.Clamp(Exchange_Cash_ViewNum + by, 0, Exchange_Cash_ViewMax);
        OnExchange_Cash_ViewNum_Change();
    }

    void OnExchange_Cash_ViewNum_Change()
    {
        foreach (var entry in sc_Exchange_Cash) entry.SetViewNum(Exchange_Cash_ViewNum);
        Label_ExchangeSize.Text = $"×{Exchange_Cash_ViewNum + 1}";
        go_btn_Exchange_ViewNum_Change[0].On = Exchange_Cash_ViewNum > 0;
        go_btn_Exchange_ViewNum_Change[1].On = Exchange_Cash_ViewNum < Exchange_Cash_ViewMax;
    }

    void OnExchange_Money_Init()
    {
        foreach (var entry in sc_Exchange_Money) entry.SetViewNum(0);
    }

    /// <summary>Entries share counters and currencies, so one exchange changes them all.</summary>
    void ui_Exchange_Update()
    {
        foreach (var entry in sc_Exchange_Money.Concat(sc_Exchange_Cash)) entry.Init();
    }

    void ui_ExchangetUseTime_Update()
    {
        if (ExchangeDay_Check()) ui_Money_Update();
        foreach (var label in Label_ExchangeResetTime) label.Text = Game.TimeLeftToday;
    }

    /// <summary>Something can be had for money. The menu asks this too, while the shop is closed.</summary>
    public bool Alarm_Tap_Exchange_Money_Update()
    {
        if (!Object.On) ExchangeDay_Check();
        return sc_Exchange_Money.Any(entry => entry.CanPay);
    }

    /// <summary>Clears the counters of an earlier day. True when it did.</summary>
    public static bool ExchangeDay_Check()
    {
        int stamp = Game.GetBaseInfo(BASEINFOTYPE.ExchangeUseTime);
        if (stamp < 1 || Game.IsPaid(stamp)) return false;
        Data_Manager.Instance.StoreExchageInfo_Reset();
        SaveCounters();
        return true;
    }

    internal static void CountExchange(Store_Exchange.TYPE type, ETC_ITEMTYPE item)
    {
        ExchangeDay_Check();
        Data_Manager.Instance.storeExchange[GetExchangeDataNum(type, item)]++;
        SaveCounters();
    }

    static void SaveCounters()
    {
        Game.SetBaseInfo(BASEINFOTYPE.ExchangeUseTime, Game.Today, false);
        Data_Manager.Instance.Save_BaseInfo();
        Data_Manager.Instance.Save_StoreExchageInfo();
    }

    internal static string WithBonus(int plain, int bonus) => bonus > 0 ? $"{Num.Grouped(plain)} + [FF8F00]{Num.Grouped(bonus)}" : Num.Grouped(plain);

    /// <summary>The row of the table, and the counter, of an entry.</summary>
    public static int GetExchangeDataNum(Store_Exchange.TYPE _type, ETC_ITEMTYPE _item) => (_type == Store_Exchange.TYPE.Cash ? 15 : 20) + _item switch
    {
        ETC_ITEMTYPE.Ston_Red => 1,
        ETC_ITEMTYPE.StageKey => 2,
        ETC_ITEMTYPE.Card_0 => 3,
        ETC_ITEMTYPE.Money or ETC_ITEMTYPE.Card_1 => 4,
        _ => 0
    };

    public static int GetExchangePurchaseCount(Store_Exchange.TYPE _type, ETC_ITEMTYPE _item) =>
        Data_Manager.Instance.storeExchange[GetExchangeDataNum(_type, _item)];

    public static int GetExchangeItemCount_Update(Store_Exchange.TYPE _type, ETC_ITEMTYPE _item, int _purchaseCount)
    {
        var row = Row(_type, _item);
        int count = row.ItemCount_Start + _purchaseCount * row.ItemCount_Add;
        return _item == ETC_ITEMTYPE.Money ? count * CoinValue : count;
    }

    public static int GetExchangePrice_Update(Store_Exchange.TYPE _type, ETC_ITEMTYPE _item, int _purchaseCount)
    {
        var row = Row(_type, _item);
        float price = row.Price_Start + _purchaseCount * row.Price_Add;
        return (int)(_type == Store_Exchange.TYPE.Money ? price * CoinValue : price);
    }

    static Store_Data Row(Store_Exchange.TYPE type, ETC_ITEMTYPE item) => Data_Manager.Instance.Info_Store[GetExchangeDataNum(type, item)];

    static int CoinValue => Info.GetMoneyValue(Manager.Instance.GetMaxStageNum(0));
}
