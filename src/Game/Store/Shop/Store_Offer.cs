namespace Nightward.Game;

/// <summary>A bundle of the exchange counter as it is sold at this moment: what is shown is what is paid.</summary>
public readonly record struct Store_Offer(int Plain, int Bonus, int Price)
{
    const float BonusPerStep = 0.05f;

    public int Count => Plain + Bonus;

    /// <summary>Step 0 is the single bundle, 1 the double one.</summary>
    public static Store_Offer Of(Store_Exchange.TYPE type, EnumList.ETC_ITEMTYPE item, int step)
    {
        int size = step + 1, bought = Store_View.GetExchangePurchaseCount(type, item);
        int plain = Store_View.GetExchangeItemCount_Update(type, item, bought) * size;
        return new(plain, step == 0 ? 0 : Math.Max((int)(step * BonusPerStep * plain), 1), Store_View.GetExchangePrice_Update(type, item, bought) * size);
    }
}
