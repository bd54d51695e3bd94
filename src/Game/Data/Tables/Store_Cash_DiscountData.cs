namespace Nightward.Game;

/// <summary>The discounts of the four cash packs: dates in game seconds, and the product sold meanwhile.</summary>
public sealed class Store_Cash_DiscountData
{
    public int[] Cash_Discount_Start = new int[4];
    public int[] Cash_Discount_End = new int[4];
    public int[] Cash_Num = new int[4];
}
