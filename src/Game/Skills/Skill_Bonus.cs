using Nightward.Engine;

namespace Nightward.Game;

/// The bonus slots of a group of the skill tree.
public sealed partial class Skill_Bonus : Component
{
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
