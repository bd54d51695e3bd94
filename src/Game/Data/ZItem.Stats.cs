using System.Numerics;

namespace Nightward.Game;

/// <summary>What an item is worth in a fight. Ranges hold the minimum in x and the maximum in y.</summary>
public static partial class ZItem
{
    const int GunRow = 2, GunRow2 = 12, HammerRow = 22, CapRow = 32, StepRow = 62, GunSpeedRow = 320;

    public static Vector2 GetGunPower(int _itemNum, int _lv)
    {
        if (_itemNum is < 0 or > 7) return Vector2.Zero;
        int row = GunRow + _itemNum;
        var start = new Vector2(Data_Manager.GetDataValue(row, 0), Data_Manager.GetDataValue(row, 1));
        var growth = new Vector2(Data_Manager.GetDataValue(row, 2), Data_Manager.GetDataValue(row, 3));
        Vector2 power = Vector2.Zero;
        for (int i = 0; i <= _lv; i++) power += start + new Vector2(i) + i * growth;
        return power;
    }

    /// <summary>With the grade and the upgrade steps done. All steps count alike, whatever the timing bar gave.</summary>
    public static Vector2 GetGunPower_Base(int _itemNum, int _grade, int _lv, int _userLvMax, int[] _gradeValue)
    {
        Vector2 power = GetGunPower(_itemNum, _lv) * (_grade + 2);
        Vector2 total = power * GradeFactor(_grade);
        for (int i = 0; i < _userLvMax; i++) total += power * StepFactor(_grade);
        int bonus = _itemNum switch
        {
            Info.GUNNUM_SMG => 30,
            Info.GUNNUM_SHOTGUN => 150,
            Info.GUNNUM_LAZER => 75,
            _ => 0
        };
        return total + new Vector2(bonus);
    }

    /// <summary>A hammer follows the gun of its number.</summary>
    public static Vector2 GetHammerPower_Base(int _itemNum, int _grade, int _lv, int _userLvMax, int[] _gradeValue) =>
        GetGunPower_Base(_itemNum, _grade, _lv, _userLvMax, _gradeValue) * Data_Manager.GetDataValue(HammerRow + _itemNum, 2);

    /// <summary>Of a cap, armour or pants.</summary>
    public static int GetArmorHp(int _itemType, int _itemNum, int _lv)
    {
        if (_itemType is < 3 or > 5) return 0;
        int row = ArmorRow(_itemType, _itemNum);
        float start = Data_Manager.GetDataValue(row, 0), growth = Data_Manager.GetDataValue(row, 1);
        float hp = 0;
        for (int i = 0; i <= _lv; i++) hp += start + MathF.Pow(growth, i);
        return (int)hp;
    }

    public static float GetArmorHp_Base(int _itemType, int _itemNum, int _grade, int _lv, int _userLvMax, int[] _gradeValue)
    {
        float hp = GetArmorHp(_itemType, _itemNum, _lv) * (_grade + 2);
        float total = hp * GradeFactor(_grade);
        for (int i = 0; i < _userLvMax; i++) total += hp * StepFactor(_grade);
        return (int)total;
    }

    public static int GetGunBulletCount(int _itemNum, int _skillLv)
    {
        const Skill_Manager.SKILL skill = Skill_Manager.SKILL.Gun_Bullet;
        return (int)(Skill_Manager.GetSKillValue(skill, (int)skill + _itemNum, _skillLv) + Data_Manager.GetDataValue(GunRow2 + _itemNum, 3));
    }

    /// <summary>Seconds between two shots.</summary>
    public static float GetGunSpeed(int _itemNum, int _skillLv)
    {
        float delay = Data_Manager.GetDataValue(GunRow + _itemNum, 4) * (1 - _skillLv * Data_Manager.GetDataValue(GunSpeedRow + _itemNum, 0));
        return Math.Max(delay, Data_Manager.GetDataValue(GunRow + _itemNum, 5));
    }

    public static float GetGunStun(int _itemNum) => Data_Manager.GetDataValue(GunRow + _itemNum, 6);

    public static float GetGunDist(int _gunNum) => Data_Manager.GetDataValue(GunRow + _gunNum, 7);

    public static int GetHammerDoorPower(int _itemNum) => _itemNum switch
    {
        0 => 2,
        1 or 2 or 3 or 4 => 4,
        _ => 0
    };

    public static float GetHammerDelay(int _itemNum) => 1;

    static int ArmorRow(int itemType, int itemNum) => CapRow + 10 * (itemType - 3) + itemNum;

    static float GradeFactor(int grade) => grade < 1 ? 1 : grade == 1 ? 1.5f : 3;

    static float StepFactor(int grade) => grade switch
    {
        0 => 0.3f,
        1 => 0.35f,
        2 => 0.6f,
        _ => 0
    };
}
