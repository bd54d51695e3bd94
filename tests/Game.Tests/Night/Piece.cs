using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>A gun, a hammer or a piece of armour, as it lies in a bag at this moment.</summary>
sealed record Piece(int Bag, int Slot, int[] Item)
{
    public EQUIPWEAPON Part => (EQUIPWEAPON)ZItem.GetItemEquipNum(Item[Info.ITEMINFO_ItemType]);
    public int Number => Item[Info.ITEMINFO_ItemNum];
    public int Level => Item[Info.ITEMINFO_ItemLv];
    public int Grade => Item[Info.ITEMINFO_Grade];
    public int Steps => Item[Info.ITEMINFO_UserLvUp];
    public int Slots => Item[Info.ITEMINFO_UpgradeMax];
    public bool IsGun => Part == EQUIPWEAPON.Gun_0;
    public bool IsWorn => Nightward.Game.Bag.GetItemEquip(Bag, Slot);

    public (int Money, int Bolts) StepPrice => ZItem.GetPrice(Item[Info.ITEMINFO_ItemType], Number, Grade, Level, Steps) is var price ? (price[0], price[1]) : default;

    /// <summary>In red stones.</summary>
    public int LevelPrice => ZItem.SecondsToFreeLevel(Item) is > 0 and var seconds ? Bag_ItemUp.GetPrice(Level, seconds) : 0;

    /// <summary>Against the plainest of its kind, with the next two steps, which he will soon have paid.</summary>
    public float Worth => Strength(Grade, Level, Math.Min(Steps + 2, Slots)) / Strength(0, 0, 0);

    float Strength(int grade, int level, int steps) => Bag == (int)BAGMENU.Weapon
        ? ZItem.GetGunPower_Base(Number, grade, level, steps, []).Y
        : ZItem.GetArmorHp_Base((int)Part, Number, grade, level, steps, []);

    public static IEnumerable<Piece> All =>
        from bag in Enumerable.Range(0, 2)
        from slot in Enumerable.Range(0, 64)
        where MenuTest.Game.GetInventory(bag, slot, Info.ITEMINFO_ItemType) >= 0
        select new Piece(bag, slot, MenuTest.Game.GetInventory(bag, slot));

    public static IEnumerable<Piece> Worn => All.Where(piece => piece.IsWorn);

    /// <summary>Grade, level and steps: "M2+3".</summary>
    public override string ToString() => $"{"NMR"[Grade]}{Level + 1}+{Steps}";
}
