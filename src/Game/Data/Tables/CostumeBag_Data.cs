namespace Nightward.Game;

/// <summary>A costume bag: what it gives while worn and while owned, and where it comes from.</summary>
public sealed class CostumeBag_Data
{
    public int Equip_AbilityNum;
    public float Equip_AbilityValueNum;
    public int Have_AbilityNum;
    public float Have_AbilityValueNum;
    public int Attendance, Show;
}
