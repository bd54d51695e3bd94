using System.Numerics;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Three early stages give equipment that the next ones are made for, once each. A gift is owed from the win until the player has chosen.</summary>
public static class EarlyGift
{
    public const int None = -1;

    static readonly (int Scene, int Reached, TUTOLIST Taken)[] all =
        [(1, 2, TUTOLIST.GetArmor), (2, 4, TUTOLIST.GetShot_Laser), (6, 9, TUTOLIST.GetShot_Laser_Lv2)];

    static Manager Game => Manager.Instance;

    /// <summary>One bit for each.</summary>
    static int Debts => Game.GetBaseInfo(BASEINFOTYPE.GiftsOwed);

    /// <summary>The oldest.</summary>
    public static int Owed => Debts == 0 ? None : BitOperations.TrailingZeroCount(Debts);

    public static int Of(int scene) => Array.FindIndex(all, gift => gift.Scene == scene && gift.Reached == Game.GetMaxStageNum(0) && !FileSaveLoad.GetTuto(gift.Taken));

    /// <summary>With the win, which is saved together with it.</summary>
    public static void Earn(int scene)
    {
        if (Of(scene) is var gift && gift != None) Game.SetBaseInfo(BASEINFOTYPE.GiftsOwed, Debts | 1 << gift, false);
    }

    /// <summary>He has it. Whoever gave it saves.</summary>
    public static void Settle(int gift)
    {
        FileSaveLoad.SetTuto(all[gift].Taken, true);
        Game.SetBaseInfo(BASEINFOTYPE.GiftsOwed, Debts & ~(1 << gift), false);
    }
}
