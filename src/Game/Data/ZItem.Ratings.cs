using System.Numerics;

namespace Nightward.Game;

/// <summary>Plain ratings that need no balance table.</summary>
[Agreed]
public static partial class ZItem
{
    public static Vector2 GetGunPower_UserUpgrade(int _itemNum, int _lv) => Vector2.Zero;

    public static int GetArmorDef_Base(int _itemNum, int _lv) => 0;

    public static int GetArmorDef(int _itemNum, int _lv) => _lv < 0 ? 0 : (int)(_lv + Data_Manager.GetDataValue(42 + _itemNum, 0));

    public static int GetArmorEtcPower(int _itemNum, int _lv) => _itemNum switch
    {
        1 => 1,
        2 or 3 => _lv + 1,
        _ => 0
    };

    public static Vector2 GetHammerPower(int _itemNum, int _statLv) => _itemNum is >= 0 and <= 4 ? new(_statLv + 1) : Vector2.Zero;

    public static int GetHammerEtcPower(int _itemNum, int _statLv) => _itemNum switch
    {
        1 or 3 => 1,
        2 => _statLv + 1,
        _ => 0
    };

    public static int GetHammerExtent(int _itemNum) => 1;

    public static int GetHammerStun(int _itemNum) => _itemNum is >= 0 and <= 4 ? 2 : 1;

    public static Vector2 GetItemPower(int _itemNum, int _lv)
    {
        Vector2 power = Vector2.Zero;
        switch (_itemNum)
        {
            case 0: return new(5 * _lv + 10, 5 * _lv + 15);
            case 1: return new(5 * _lv + 15, 5 * _lv + 20);
            case 2:
                for (int i = 1; i <= _lv + 1; i++) power += new Vector2(10 * i + 10, 30 * i + 30);
                return power;
            case 3:
                for (int i = 0; i <= _lv; i++) power += new Vector2(i + 1, 2 * i + 4);
                return power;
            default: return power;
        }
    }

    public static int GetItemTime(int _itemNum, int _lv) => _itemNum switch
    {
        0 or 1 or 3 => 15,
        2 => 20,
        _ => 0
    };

    public static int GetItemEtc(int _itemNum, int _lv) => _itemNum is >= 0 and <= 3 ? _lv + 2 : 0;
}
