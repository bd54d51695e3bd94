using System.Numerics;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Each win gives a choice, which is owed until the player has made it. Three early stages offer equipment that
/// the next ones are made for, once each; all others what was drawn.</summary>
public static class EarlyGift
{
    /// <summary>No early gift: the boxes are drawn.</summary>
    public const int None = -1;

    static readonly (int Scene, int Reached, TUTOLIST Taken)[] all =
        [(1, 2, TUTOLIST.GetArmor), (2, 4, TUTOLIST.GetShot_Laser), (6, 9, TUTOLIST.GetShot_Laser_Lv2)];

    static Manager Game => Manager.Instance;

    /// <summary>One bit for each gift, and above them how many choices of what was drawn.</summary>
    static int Debts => Game.GetBaseInfo(BASEINFOTYPE.GiftsOwed);

    public static bool IsOwed => Debts != 0;

    /// <summary>The oldest, and what was drawn last of all.</summary>
    public static int Owed => BitOperations.TrailingZeroCount(Debts) is var gift && gift < all.Length ? gift : None;

    static int Bit(int gift) => 1 << (gift == None ? all.Length : gift);

    public static int Of(int scene) => Array.FindIndex(all, gift => gift.Scene == scene && gift.Reached == Game.GetMaxStageNum(0) && !FileSaveLoad.GetTuto(gift.Taken));

    /// <summary>With the win, which is saved together with it. Without a gun there are no boxes to draw.</summary>
    public static void Earn(int scene)
    {
        int gift = Of(scene);
        if (gift == None && ZItem.GetGunCount() < 1) return;
        Game.SetBaseInfo(BASEINFOTYPE.GiftsOwed, gift == None ? Debts + Bit(None) : Debts | Bit(gift), false);
    }

    /// <summary>He has it, or has left it. Whoever gave it saves.</summary>
    public static void Settle(int gift)
    {
        if (gift == None) Game.SetBaseInfo(BASEINFOTYPE.GiftBoxes, 0, false);
        else FileSaveLoad.SetTuto(all[gift].Taken, true);
        if (Debts >= Bit(gift)) Game.SetBaseInfo(BASEINFOTYPE.GiftsOwed, gift == None ? Debts - Bit(None) : Debts & ~Bit(gift), false);
    }
}
