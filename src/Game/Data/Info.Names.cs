using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Names of templates and pictures, and short texts.</summary>
public static partial class Info
{
    const int FirstMissionText = 180;

    /// <summary>The pool of a zombie. The first two kinds come in four looks.</summary>
    public static string GetZombieName(int _zombieNum) => _zombieNum is 0 or 1
        ? commonNames[_zombieNum * CommonLooks + Rng.Int(0, CommonLooks)]
        : _zombieNum < Kinds ? zombieNames[_zombieNum] : $"Zombie_{_zombieNum:000}";

    public static string GetGreenName(int _greenNum) => $"Green_{_greenNum:000}";

    // asked for at every spawn
    const int Kinds = 64;
    internal const int CommonLooks = 4;
    static readonly string[] zombieNames = [.. Enumerable.Range(0, Kinds).Select(kind => $"Zombie_{kind:000}")],
        commonNames = [.. Enumerable.Range(0, 2 * CommonLooks).Select(n => $"Zombie_{n / CommonLooks:000}_{n % CommonLooks:00}")];

    /// <summary>What the scenes of a stage group are numbered with.</summary>
    public static string GetGroupText(int _groupNum) => _groupNum switch
    {
        1 => "5",
        2 => "9",
        _ => ""
    };

    public static string GetText_Percent(float _value) => Num.Text(MathF.Floor(_value * 100.001f)) + "%";

    public static string GetStageMissionName(int _stageNum)
    {
        var mission = Data_Manager.Instance.Info_StageMission[_stageNum];
        return GetStageMissionName(mission.Type, mission.TargetCount);
    }

    public static string GetStageMissionName(int _type, int _targetCount)
    {
        string name = SystemText(FirstMissionText + _type);
        switch (_type)
        {
            case StageMission_EnemyPower_X5 or StageMission_EnemyHp_X5:
                return $"{name}{Languages.Colon}{(GetTimesStronger(Manager.Instance.GetGroupNum(), _targetCount) - 1) * 100}%";
            case StageMission_Timeattack:
                return $"{name}{Languages.Colon}{(_targetCount < 10 ? "[FF0000]" : "")}{_targetCount}";
            case StageMission_HpDecrease or StageMission_DamageMoney or StageMission_DamageJump:
                return $"{name}{Languages.Colon}{_targetCount}%";
            case StageMission_BulletMul:
                return $"{name}{Languages.Colon}{_targetCount}";
            default:
                return name;
        }
    }

    /// <summary>What a mission multiplies the zombies' power or health by.</summary>
    internal static int GetTimesStronger(int group, int targetCount) => targetCount * (group is 0 or 2 ? StageMissionNormalStage_AttackHpMul : 1);

    public static string GetItemTypeImgName(EnumList.EQUIPWEAPON _invenType) => _invenType switch
    {
        EnumList.EQUIPWEAPON.Gun_0 or EnumList.EQUIPWEAPON.Gun_1 => "item_gun",
        EnumList.EQUIPWEAPON.Hammer => "item_hammer",
        EnumList.EQUIPWEAPON.Armor => "item_armor",
        EnumList.EQUIPWEAPON.Etc => "item_etc",
        _ => ""
    };

    [Agreed]
    public static string GetItemImgName(EnumList.EQUIPWEAPON _invenType, int _num) => _invenType switch
    {
        EnumList.EQUIPWEAPON.Gun_0 or EnumList.EQUIPWEAPON.Gun_1 => $"img_gun{_num}",
        EnumList.EQUIPWEAPON.Hammer => $"img_hammer{_num}",
        EnumList.EQUIPWEAPON.Armor => $"img_armor{_num}",
        EnumList.EQUIPWEAPON.Etc => $"img_item{_num}",
        _ => ""
    };

    /// <summary>The picture of one of an item's two upgradeable stats.</summary>
    public static string GetItemTypeImgName(EnumList.EQUIPWEAPON _invenType, int _upgreadType, int _itemNum) => (_invenType, _upgreadType == 0) switch
    {
        (EnumList.EQUIPWEAPON.Gun_0 or EnumList.EQUIPWEAPON.Gun_1, true) => "img_up_attack0",
        (EnumList.EQUIPWEAPON.Gun_0 or EnumList.EQUIPWEAPON.Gun_1, false) => "img_up_bullet",
        (EnumList.EQUIPWEAPON.Hammer, true) => "img_up_attack1",
        (EnumList.EQUIPWEAPON.Hammer, false) => "common_25_exit",
        (EnumList.EQUIPWEAPON.Armor, true) => "img_up_hp",
        (EnumList.EQUIPWEAPON.Armor, false) => "img_up_def",
        (EnumList.EQUIPWEAPON.Etc, _) => _itemNum switch
        {
            0 => "79",
            1 => "img_up_bullet",
            2 => "img_up_attack1",
            3 => "item_gun",
            _ => ""
        },
        _ => ""
    };

    /// <summary>Its label.</summary>
    public static string GetItemTypeName(EnumList.EQUIPWEAPON _invenType, int _upgreadType, int _itemNum) => (_invenType, _upgreadType == 0) switch
    {
        (EnumList.EQUIPWEAPON.Gun_0 or EnumList.EQUIPWEAPON.Gun_1 or EnumList.EQUIPWEAPON.Hammer, true) => "POWER",
        (EnumList.EQUIPWEAPON.Gun_0 or EnumList.EQUIPWEAPON.Gun_1, false) => "magazine",
        (EnumList.EQUIPWEAPON.Hammer, false) => "DOOR",
        (EnumList.EQUIPWEAPON.Armor, true) => "HP",
        (EnumList.EQUIPWEAPON.Armor, false) => "DEF",
        (EnumList.EQUIPWEAPON.Etc, _) => _itemNum switch
        {
            0 => "HEAL",
            1 => "magazine",
            2 => "POWER",
            3 => "item_gun",
            _ => ""
        },
        _ => ""
    };

    /// <summary>The authors' notes on an item; none where nobody wrote any.</summary>
    public static ItemInfo? GetItemInfo(int _chrNum, int _invenType, int _itemNum)
    {
        string kind = _invenType switch
        {
            0 or 1 => "Gun_",
            2 => "Armor_",
            3 => "Hammer_",
            4 => "Item_",
            _ => ""
        };
        string path = $"assets/Info/{kind}{_itemNum}";
        return _chrNum == 0 && kind != "" && Content.Exists(path + ".xml") ? Content.Asset<ItemInfo>(path) : null;
    }
}
