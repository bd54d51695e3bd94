namespace Nightward.Game;

/// <summary>How amount and price of a shop entry grow with each purchase.</summary>
public sealed class Store_Data
{
    public int ItemCount_Start;
    public float ItemCount_Mul;
    public int ItemCount_Add;
    public int Price_Start;
    public float Price_Mul;
    public int Price_Add;
}
