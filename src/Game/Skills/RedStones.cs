namespace Nightward.Game;

/// <summary>What skills and runes are drawn anew or taken back for.</summary>
static class RedStones
{
    const EnumList.ETC_ITEMTYPE Item = EnumList.ETC_ITEMTYPE.Ston_Red;

    public static int Held => Wallet.Held(Item);

    /// <summary>Pays and tells the service what for. With too few, nothing is taken: the counter shakes and the small shop opens.</summary>
    public static bool Pay(int price, string purpose, Store_Mini shop, Delegate_Void_SetInt shopClosed, ui_Shake counter)
    {
        if (!Wallet.Pay(Item, price))
        {
            shop.Show((int)Item, price, -1, -1, shopClosed);
            counter.OnShake();
            return false;
        }
        if (!Session.Developer) BackEnd_Manager.Instance.Log(purpose, Engine.Num.Text(price));
        return true;
    }
}
