using System.Runtime.InteropServices;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The three bags: weapons, armour and everything else. Each has 64 slots, of which the bag skill opens the first ones.
/// An empty slot holds -1 everywhere. Equipment places name slots, so whatever moves an item takes them along.</summary>
public sealed partial class Data_Manager
{
    const int Slots = Info.ItemSaveFileBlock * Info.ItemSaveFileBlockCount;
    const int EtcBag = (int)EnumList.BAGMENU.Etc;
    const int MagicFound = 18, RareFound = 19;

    /// <summary>Bags whose worn items lie in other slots than their files say.</summary>
    readonly bool[] wornMoved = new bool[Info.InvenTypeCount];

    public void Inventory_Init() => Inventory = EmptyBags();

    static int[,,,] EmptyBags()
    {
        var bags = new int[Info.ChrCount, Info.InvenTypeCount, Slots, Info.ItemInfoCount];
        MemoryMarshal.CreateSpan(ref bags[0, 0, 0, 0], bags.Length).Fill(-1);
        return bags;
    }

    public int[] GetInventory(int _invenType, int _invenNum) => Item(_invenType, Math.Max(_invenNum, 0)).ToArray();

    public int GetInventory(int _invenType, int _invenNum, int _itemInfoNum)
    {
        if (_invenType < 0) Log.Error("_invenType -1");
        if (_invenNum < 0) Log.Error("_invenNum -1");
        if (_itemInfoNum < 0) Log.Error("_itemInfoNum -1");
        return (_invenType | _invenNum | _itemInfoNum) < 0 ? -1 : Inventory[0, _invenType, _invenNum, _itemInfoNum];
    }

    /// <summary>What each upgrade step gave.</summary>
    public int[] GetInventoryItem_UpgradValue(int _invenType, int _invenNum) =>
        Item(_invenType, Math.Max(_invenNum, 0)).Slice(Info.ITEMINFO_UpValue0, Info.ItemUpgradeMaxLv).ToArray();

    /// <summary>Outside play the bags are put in order at once. Nothing is saved.</summary>
    public void SetInventoryItem(int _invenType, int _invenNum, int[] _itemInfo)
    {
        _itemInfo.AsSpan(0, Info.ItemInfoCount).CopyTo(Item(_invenType, _invenNum));
        if (Manager.Instance.isGamePlay()) return;
        Inventory_Sort_Count();
        Inventory_Sort_Empty();
    }

    public void SetInventoryItem(int _chrNum, int _invenType, int _invenNum, int _itemInfoNum, int _value) =>
        Inventory[_chrNum, _invenType, _invenNum, _itemInfoNum] = _value;

    public bool GetEmpty(int _invenType, int _bagLv) => GetEmptyNum(_invenType, _bagLv) >= 0;

    /// <summary>The first free slot that the bag level opens, or -1.</summary>
    public int GetEmptyNum(int _invenType, int _bagLv)
    {
        int capacity = ZItem.GetBag_Inventory_ItemCount(_bagLv);
        for (int slot = 0; slot < capacity; slot++)
            if (IsEmpty(_invenType, slot)) return slot;
        return -1;
    }

    /// <summary>Whether so many of an item fit into the bag for everything else.</summary>
    public bool GetEmpty_Etc(int _bagLv, int _itemType, int _itemNum, int _itemLv, int _count)
    {
        int capacity = ZItem.GetBag_Inventory_ItemCount(_bagLv);
        long room = 0;
        for (int slot = 0; slot < capacity; slot++)
        {
            var item = Item(EtcBag, slot);
            if (item[Info.ITEMINFO_ItemType] < 0) room += Info.ItemOverlapCount;
            else if (IsKind(item, _itemType, _itemNum, _itemLv)) room += Math.Max(Info.ItemOverlapCount - item[Info.ITEMINFO_ItemCount], 0);
        }
        return room >= _count;
    }

    /// <summary>Puts the item into the slot and moves what lies there toward the nearest free slot. False when the bag is full.</summary>
    public bool AddItem(int _bagLv, int _invenType, int _invenNum, int[] _itemInfo)
    {
        int free = GetEmptyNum(_invenType, _bagLv);
        if (free < 0) return false;

        int capacity = ZItem.GetBag_Inventory_ItemCount(_bagLv);
        int slot = Math.Clamp(_invenNum, 0, capacity - 1);
        for (int behind = slot; behind < capacity; behind++)
            if (IsEmpty(_invenType, behind))
            {
                free = behind;
                break;
            }
        for (; free > slot; free--) MoveItem(_invenType, free - 1, free);
        for (; free < slot; free++) MoveItem(_invenType, free + 1, free);
        EmptySlot(_invenType, slot);
        _itemInfo.AsSpan(0, Info.ItemInfoCount).CopyTo(Item(_invenType, slot));

        var quests = Quest_Manager.Instance;
        quests.AddCollectQuest(_itemInfo[Info.ITEMINFO_ItemType], 1);
        if (_itemInfo[Info.ITEMINFO_Grade] == 1) quests.AddCollectQuest(MagicFound, 1);
        else if (_itemInfo[Info.ITEMINFO_Grade] == 2) quests.AddCollectQuest(RareFound, 1);

        if (!Manager.Instance.isGamePlay()) Local_Save_Inventory(_invenType, false);
        return true;
    }

    public int GetItemEquipInfo(EnumList.EQUIPWEAPON _type) => equipinfo[(int)_type];
    public int[] GetItemEquipInfo() => equipinfo;
    public void SetItemEquipInfo(EnumList.EQUIPWEAPON _type, int _invenNum) => equipinfo[(int)_type] = _invenNum;
    public void SetItemEquipInfo(int[] _info) => equipinfo = _info;

    /// <summary>Puts like items of the third bag together.</summary>
    public void Inventory_Sort_Count()
    {
        if (SplitStacks() | MergeStacks()) Local_Save_Inventory(EtcBag, false);
    }

    /// <summary>What a stack holds beyond the limit goes to free slots. Without one it stays, so that nothing is lost.</summary>
    bool SplitStacks()
    {
        bool changed = false;
        for (int slot = 0; slot < Slots; slot++)
        {
            var item = Item(EtcBag, slot);
            if (item[Info.ITEMINFO_ItemType] < 0 || item[Info.ITEMINFO_ItemCount] <= Info.ItemOverlapCount) continue;
            int free = 0;
            while (free < Slots && !IsEmpty(EtcBag, free)) free++;
            if (free == Slots) break;
            var rest = Item(EtcBag, free);
            item.CopyTo(rest);
            rest[Info.ITEMINFO_ItemCount] -= Info.ItemOverlapCount;
            item[Info.ITEMINFO_ItemCount] = Info.ItemOverlapCount;
            // the rest may still be too much for one slot, wherever that lies
            slot = Math.Min(slot, free - 1);
            changed = true;
        }
        return changed;
    }

    bool MergeStacks()
    {
        bool changed = false;
        for (int slot = 0; slot < Slots; slot++)
        {
            var item = Item(EtcBag, slot);
            ref int count = ref item[Info.ITEMINFO_ItemCount];
            if (item[Info.ITEMINFO_ItemType] < 0 || count < 0) continue;
            for (int other = Slots - 1; other > slot && count < Info.ItemOverlapCount; other--)
            {
                var stack = Item(EtcBag, other);
                if (!IsKind(stack, item[Info.ITEMINFO_ItemType], item[Info.ITEMINFO_ItemNum], item[Info.ITEMINFO_ItemLv])) continue;
                int moved = Math.Min(stack[Info.ITEMINFO_ItemCount], Info.ItemOverlapCount - count);
                count += moved;
                stack[Info.ITEMINFO_ItemCount] -= moved;
                changed = true;
                if (stack[Info.ITEMINFO_ItemCount] > 0) continue;
                MoveEquipment(EtcBag, other, slot);
                EmptySlot(EtcBag, other);
            }
        }
        return changed;
    }

    /// <summary>Removes used-up items and closes the gaps.</summary>
    public void Inventory_Sort_Empty()
    {
        for (int bag = 0; bag < Info.InvenTypeCount; bag++)
        {
            int next = 0;
            for (int slot = 0; slot < Slots; slot++)
            {
                if (IsEmpty(bag, slot) || Inventory[0, bag, slot, Info.ITEMINFO_ItemCount] <= 0)
                {
                    EmptySlot(bag, slot);
                    continue;
                }
                if (next < slot) MoveItem(bag, slot, next);
                next++;
            }
        }
        Save_EquipInfo();
    }

    /// <summary>Equipped items first, then the consumables in the order of their table, then the better before the lesser.</summary>
    public void Inventory_Sort_Lv(int _invenType)
    {
        var order = Enumerable.Range(0, Slots).Where(slot => !IsEmpty(_invenType, slot)).OrderByDescending(slot => SortKey(_invenType, slot)).ToArray();
        var items = order.Select(slot => GetInventory(_invenType, slot)).ToArray();
        var (first, end) = Places(_invenType);
        for (int place = first; place < end; place++) equipinfo[place] = Array.IndexOf(order, equipinfo[place]);
        wornMoved[_invenType] = true;
        for (int slot = 0; slot < Slots; slot++)
        {
            if (slot < items.Length) items[slot].CopyTo(Item(_invenType, slot));
            else Item(_invenType, slot).Fill(-1);
        }
        Local_Save_Inventory(_invenType, false);
    }

    int SortKey(int bag, int slot)
    {
        const int top = 2_100_000_000;
        var item = Item(bag, slot);
        int number = item[Info.ITEMINFO_ItemNum];
        if (bag == EtcBag)
        {
            for (int i = 0; i < Consumable.All.Count; i++)
                if ((int)Consumable.All[i].Item == number) return top + Consumable.All.Count - i;
        }
        else
        {
            var (first, end) = Places(bag);
            for (int place = first; place < end; place++)
                if (equipinfo[place] == slot) return top - (place - first);
        }
        return number * 1_000_000 - item[Info.ITEMINFO_ItemType] * 100_000 + item[Info.ITEMINFO_ItemLv] * 1_000
            + item[Info.ITEMINFO_ItemCount] * 100 - slot + 911_164;
    }

    public void Save_Inventory(int _invenType, bool _ignoreGamePlay) => Local_Save_Inventory(_invenType, _ignoreGamePlay);

    public void Save_Inventory_All()
    {
        for (int bag = 0; bag < Info.InvenTypeCount; bag++) Local_Save_Inventory(bag, false);
    }

    /// <summary>Puts the bags in order first. While a stage is played nothing is written unless the caller insists.</summary>
    public void Local_Save_Inventory(int _invenType, bool _ignoreGamePlay)
    {
        Inventory_Sort_Count();
        Inventory_Sort_Empty();
        if (_ignoreGamePlay) Save_Found();
        else WriteBag(_invenType, false);
    }

    /// <summary>As the bags stand.</summary>
    [Agreed]
    public void Local_Save_Inventory_All()
    {
        for (int bag = 0; bag < Info.InvenTypeCount; bag++) WriteBag(bag, false);
    }

    /// <summary>What he finds in play is his at once, whatever ends the program: the bags as they stand, with what he wears from them.</summary>
    public void Save_Found()
    {
        for (int bag = 0; bag < Info.InvenTypeCount; bag++) WriteBag(bag, true);
        SaveEquipment(true);
    }

    void WriteBag(int bag, bool ignoreGamePlay)
    {
        if (ignoreGamePlay || !Manager.Instance.isGamePlay()) wornMoved[bag] = false;
        for (int block = 0; block < Info.ItemSaveFileBlockCount; block++)
        {
            text.Clear();
            for (int slot = 0; slot < Info.ItemSaveFileBlock; slot++)
            {
                AppendJoined(Item(bag, block * Info.ItemSaveFileBlock + slot));
                text.Append('#');
            }
            // one find in a fight changes one block of all
            if (ignoreGamePlay && text.Equals(FileSaveLoad.Load_Inventory(_chrNum: ChrNum, _block: block, _invenType: bag))) continue;
            FileSaveLoad.Save_Inventory(_chrNum: ChrNum, _invenType: bag, _block: block, text.ToString(), ignoreGamePlay);
        }
    }

    public void Save_EquipInfo() => SaveEquipment(false);

    /// <summary>Never without the bags in which worn items have moved: the next start would put on their neighbours.</summary>
    void SaveEquipment(bool ignoreGamePlay)
    {
        for (int bag = 0; bag < Info.InvenTypeCount; bag++)
            if (wornMoved[bag]) WriteBag(bag, ignoreGamePlay);
        FileSaveLoad.Save_EquipInfo(ChrNum, FileSaveLoad.GetSaveString(equipinfo), ignoreGamePlay);
    }

    public void Load_Inventory()
    {
        Inventory_Init();
        for (int bag = 0; bag < Info.InvenTypeCount; bag++)
            for (int block = 0; block < Info.ItemSaveFileBlockCount; block++)
            {
                var items = FileSaveLoad.Load_Inventory(_chrNum: ChrNum, _block: block, _invenType: bag).AsSpan();
                int slot = 0;
                foreach (Range piece in items.Split('#'))
                {
                    if (slot == Info.ItemSaveFileBlock) break;
                    ReadItem($"ChrItemInfo_{ChrNum}_{block}_{bag}", bag, block * Info.ItemSaveFileBlock + slot, items[piece]);
                    slot++;
                }
            }
    }

    /// <summary>One text a slot.</summary>
    [Agreed]
    public string[] GetSaveData_Inventory(int _invenType)
    {
        var items = new string[Slots];
        for (int slot = 0; slot < Slots; slot++) items[slot] = Joined(Item(_invenType, slot));
        return items;
    }

    [Agreed] public void SetSaveData_Inventory(int _invenType, int _invenNum, string _data) => ReadItem("ChrItemInfo", _invenType, _invenNum, _data);

    /// <summary>An item that isn't complete leaves the slot empty.</summary>
    void ReadItem(string file, int bag, int slot, ReadOnlySpan<char> values)
    {
        var item = Item(bag, slot);
        if (values.IsEmpty || SaveText.Read(file, values, item, -1) < Info.ItemInfoCount) item.Fill(-1);
    }

    Span<int> Item(int bag, int slot) => MemoryMarshal.CreateSpan(ref Inventory[0, bag, slot, 0], Info.ItemInfoCount);

    bool IsEmpty(int bag, int slot) => Inventory[0, bag, slot, Info.ITEMINFO_ItemType] < 0;

    static bool IsKind(ReadOnlySpan<int> item, int type, int number, int level) =>
        item[Info.ITEMINFO_ItemType] == type && item[Info.ITEMINFO_ItemNum] == number && item[Info.ITEMINFO_ItemLv] == level;

    /// <summary>The equipment places that name slots of the bag.</summary>
    static (int First, int End) Places(int bag) => bag switch
    {
        0 => ((int)EnumList.EQUIPWEAPON.Gun_0, (int)EnumList.EQUIPWEAPON.cap),
        1 => ((int)EnumList.EQUIPWEAPON.cap, (int)EnumList.EQUIPWEAPON.Etc),
        _ => ((int)EnumList.EQUIPWEAPON.Etc, (int)EnumList.EQUIPWEAPON.Bag)
    };

    void MoveEquipment(int bag, int from, int to)
    {
        var (first, end) = Places(bag);
        for (int place = first; place < end; place++)
            if (equipinfo[place] == from) (equipinfo[place], wornMoved[bag]) = (to, true);
    }

    /// <summary>Into a free slot.</summary>
    void MoveItem(int bag, int from, int to)
    {
        Item(bag, from).CopyTo(Item(bag, to));
        MoveEquipment(bag, from, to);
        Item(bag, from).Fill(-1);
    }

    void EmptySlot(int bag, int slot)
    {
        Item(bag, slot).Fill(-1);
        MoveEquipment(bag, slot, -1);
    }
}
