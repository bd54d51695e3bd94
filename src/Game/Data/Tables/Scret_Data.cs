namespace Nightward.Game;

/// <summary>The account record that lives on the server.</summary>
public sealed class Scret_Data
{
    public int Cash;
    public int Key;
    public string KeyTime = "";
    public string Code = "";
    public int NicknameActive;
    public int Check_DayNum;
    public int AttendanceNum;
    public int[] Coupon_Check = new int[11];
}
