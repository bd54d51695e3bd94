namespace Nightward.Game;

/// <summary>A row of the balance table: a name for the designers and eight numbers.</summary>
public sealed class GT_Data
{
    public string Name = "";
    public float Value_0, Value_1, Value_2, Value_3, Value_4, Value_5, Value_6, Value_7;
}
