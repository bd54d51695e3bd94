namespace Nightward.Game;

/// <summary>A costume: what it gives while worn and while owned, its sale dates in game seconds and its prices.</summary>
public sealed class Costume_Data
{
    public int Equip_AbilityNum;
    public float Equip_AbilityValueNum;
    public int Have_AbilityNum;
    public float Have_AbilityValueNum;
    public int Sale_Date_Start, Sale_Date_End;
    public int Price_Cash, Price_Redstone;
}
