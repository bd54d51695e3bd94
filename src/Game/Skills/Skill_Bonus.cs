using Nightward.Engine;

namespace Nightward.Game;

/// The bonus slots of a group of the skill tree.
public sealed partial class Skill_Bonus : Component
{
    public enum SKILLBONUS
    {
        LvUp_Gun, LvUp_Hammer, LvUp_Hat, LvUp_Body, LvUp_Panth, LvUp_Rune_Attack, LvUp_Rune_Hp, LvUp_Rune_DoublePower,
        LvUp_Rune_Heal_Death, LvUp_Rune_Heal_Hit, LvUp_Rune_Def, Gun_Power, Hammer_Power, Hat_Hp, Body_Hp, Panth_Hp,
        Hat_SetStat, Body_SetStat, Panth_SetStat, BandageCount, None = 9999
    }

    const int BonusRow = 250;

    public const int SkillBonusCount = 20;

    /// Draws the kind of a slot. The first slot of a group never raises gun levels.
    public static int GetNewSkillBonus(int _num, bool _passGunLv)
    {
        var deck = new Kb_Random();
        for (int kind = _num == 0 && _passGunLv ? 1 : 0; kind < SkillBonusCount; kind++)
            deck.AddProbability(kind, Math.Max((int)Data_Manager.GetDataValue(BonusRow + kind, 1), 1));
        return deck.GetRandom();
    }

    public static int GetNewSkillBonusNum() => ZItem.GetItemNum(0);
}
