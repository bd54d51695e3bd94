using System.Numerics;

namespace Nightward.Game;

/// <summary>What the player holds. Only the usable slots of a bag count; a gun counts as type 0, whichever gun type it has.</summary>
public static partial class ZItem
{
    /// <summary>Pieces of one kind of item, without those that are worn if asked.</summary>
    public static int GetItemKeepCount(int _itemType, int _itemNum, int _itemLv, bool _ignoreEquip)
    {
        var data = Data_Manager.Instance;
        int bag = GetItemInvenType(_itemType), slots = UsableSlots(), count = 0;
        for (int slot = 0; slot < slots; slot++)
        {
            if (!Holds(data, bag, slot, _itemType, _itemNum, _itemLv)) continue;
            if (_ignoreEquip && IsWorn(data, _itemType, slot)) continue;
            count += data.Inventory[0, bag, slot, Info.ITEMINFO_ItemCount];
        }
        return count;
    }

    /// <summary>The bags and slots in which they lie.</summary>
    public static List<Point2> GetItemKeep_InvenNumList(int _itemType, int _itemNum, int _itemLv)
    {
        var data = Data_Manager.Instance;
        var found = new List<Point2>();
        int bag = GetItemInvenType(_itemType), slots = UsableSlots();
        for (int slot = 0; slot < slots; slot++)
            if (Holds(data, bag, slot, _itemType, _itemNum, _itemLv)) found.Add(new(bag, slot));
        return found;
    }

    public static int GetGunCount() => CountSlots(0, 1, 0, int.MaxValue);

    public static int GetGunCount(int _gunNum) => CountSlots(0, 1, _gunNum, _gunNum);

    [Agreed] public static int GetBaseGunCount() => CountSlots(0, 0, 0, 0);

    public static int GetHammerCount() => CountSlots(2, 2, 0, int.MaxValue);

    public static int GetHammerCount(int _hammerNum) => CountSlots(2, 2, _hammerNum, _hammerNum);

    /// <summary>Stacks of runes.</summary>
    public static int GetRuneCount() => CountSlots(Etc, Etc, Info.RuneNum_Attack, int.MaxValue);

    /// <summary>Single runes.</summary>
    [Agreed] public static int GetRuneTotalCount() => CountPieces(Info.RuneNum_Attack, int.MaxValue);

    public static int GetBoltCount() => CountPieces((int)EnumList.ETC_ITEMTYPE.Bolt, (int)EnumList.ETC_ITEMTYPE.Bolt);

    /// <summary>Items carry no identifiers.</summary>
    [Agreed] public static int GetItemId(int _invenType) => -1;

    /// <summary>The number's binary digits from the left, filled in from the last flag down.</summary>
    [Agreed]
    public static bool[] GetRareInfo(int _num)
    {
        var flags = new bool[6];
        uint number = (uint)Math.Max(_num, 0);
        int digits = number == 0 ? 0 : BitOperations.Log2(number) + 1;
        for (int i = 0; i < digits && i < flags.Length; i++) flags[5 - i] = (number >> (digits - 1 - i) & 1) != 0;
        return flags;
    }

    static int UsableSlots() => GetBag_Inventory_ItemCount(Skill_Manager.GetSkill_Lv(Skill_Manager.SKILL.Bag));

    static bool Holds(Data_Manager data, int bag, int slot, int type, int number, int level)
    {
        int held = data.Inventory[0, bag, slot, Info.ITEMINFO_ItemType];
        return held >= 0 && GetItemEquipNum(held) == type
            && data.Inventory[0, bag, slot, Info.ITEMINFO_ItemNum] == number
            && data.Inventory[0, bag, slot, Info.ITEMINFO_ItemLv] == level;
    }

    static bool IsWorn(Data_Manager data, int type, int slot) =>
        type < Etc && (data.equipinfo[type] == slot || type == 0 && data.equipinfo[1] == slot);

    static int CountSlots(int firstType, int lastType, int firstNumber, int lastNumber) =>
        Count(firstType, lastType, firstNumber, lastNumber, false);

    static int CountPieces(int firstNumber, int lastNumber) => Count(Etc, Etc, firstNumber, lastNumber, true);

    static int Count(int firstType, int lastType, int firstNumber, int lastNumber, bool pieces)
    {
        var bags = Data_Manager.Instance.Inventory;
        int bag = GetItemInvenType(firstType), slots = UsableSlots(), count = 0;
        for (int slot = 0; slot < slots; slot++)
        {
            int type = bags[0, bag, slot, Info.ITEMINFO_ItemType], number = bags[0, bag, slot, Info.ITEMINFO_ItemNum];
            if (type < firstType || type > lastType || number < firstNumber || number > lastNumber) continue;
            count += pieces ? bags[0, bag, slot, Info.ITEMINFO_ItemCount] : 1;
        }
        return count;
    }
}
