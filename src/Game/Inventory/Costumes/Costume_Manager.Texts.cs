using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The abilities of costumes and costume bags in words.</summary>
public sealed partial class Costume_Manager
{
    public const int Ability_Hp = 0, Ability_AllAttack = 1, Ability_Attack_Smg = 2, Ability_Attack_Shotgun = 3, Ability_Attack_Laser = 4;

    const int Cloth = 0, Bag = 1;

    public static string GetAbilityText(int _abilityNum, float _value)
    {
        // a little more than 100, or 0.53 would read 52
        string percent = $"{Languages.Colon}{(int)(_value * 100.01f)}%";
        return _abilityNum switch
        {
            Ability_Hp => ItemText(8) + percent,
            Ability_AllAttack => ItemText(88) + percent,
            Ability_Attack_Smg => $"{ItemText(40)} [{ItemText(3)}]{percent}",
            Ability_Attack_Shotgun => $"{ItemText(40)} [{ItemText(12)}]{percent}",
            Ability_Attack_Laser => $"{ItemText(40)} [{ItemText(13)}]{percent}",
            _ => ""
        };
    }

    /// <summary>While it is worn. Type 0 is a costume, 1 a bag.</summary>
    public string GetAbility_Equip(int _type, int _costumeNum, int _lv)
    {
        var data = Data_Manager.Instance;
        return _type switch
        {
            Cloth => GetAbilityText(data.Info_Costume_Data[_costumeNum].Equip_AbilityNum,
                (_lv + 1) * data.Info_Costume_Data[_costumeNum].Equip_AbilityValueNum),
            Bag => GetAbilityText(data.Info_CostumeBag_Data[_costumeNum].Equip_AbilityNum,
                (_lv + 1) * data.Info_CostumeBag_Data[_costumeNum].Equip_AbilityValueNum),
            _ => ""
        };
    }

    /// <summary>For owning it.</summary>
    public string GetAbility_Have(int _type, int _costumeNum, int _lv)
    {
        var data = Data_Manager.Instance;
        return _type switch
        {
            Cloth => GetAbilityText(data.Info_Costume_Data[_costumeNum].Have_AbilityNum, (_lv + 1) * data.Info_Costume_Data[_costumeNum].Have_AbilityValueNum),
            Bag => GetAbilityText(data.Info_CostumeBag_Data[_costumeNum].Have_AbilityNum,
                (_lv + 1) * data.Info_CostumeBag_Data[_costumeNum].Have_AbilityValueNum),
            _ => ""
        };
    }

    public string GetTotalAbility_Have(int _abilityNum) => GetAbilityText(_abilityNum, Data_Manager.Instance.Costume_Ability[_abilityNum]);
}
