using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// What the exchange counter gives and asks: both grow with the exchanges of the day.
public sealed partial class Store_View
{
    /// The most steps by which a bundle for cash can grow.
    public static int Exchange_Cash_ViewMax = 5;

    /// The row of the table, and the counter, of an entry.
    public static int GetExchangeDataNum(Store_Exchange.TYPE _type, ETC_ITEMTYPE _item) => (_type == Store_Exchange.TYPE.Cash ? 15 : 20) + _item switch
    {
        ETC_ITEMTYPE.Ston_Red => 1,
        ETC_ITEMTYPE.StageKey => 2,
        ETC_ITEMTYPE.Card_0 => 3,
        ETC_ITEMTYPE.Money or ETC_ITEMTYPE.Card_1 => 4,
        _ => 0
    };

    public static int GetExchangePurchaseCount(Store_Exchange.TYPE _type, ETC_ITEMTYPE _item) => Data_Manager.Instance.storeExchange[GetExchangeDataNum(_type, _item)];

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
