using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Every new item comes in here: it is made, finds its bag, and falls to the ground where a stage's player has no room.</summary>
public sealed partial class Manager
{
    const int RandomItem = -1, EtcItem = (int)EnumList.EQUIPWEAPON.Etc, EtcBag = (int)EnumList.BAGMENU.Etc;

    /// <summary>Decides how many slots of a bag can be used, for those who ask for room and those who fill it.</summary>
    internal static int BagLevel => Skill_Manager.GetSkill_Lv(Skill_Manager.SKILL.Bag);

    /// <summary>Type -1 takes any item. True in play, where nothing is lost; false outside, so ask for room first.</summary>
    public bool AddNewItem(int _itemType, int _itemNum, int _itemLv, int _grade)
    {
        bool fits = Store(_itemType, _itemNum, _itemLv, _grade);
        if (!bGamePlay) return false;
        if (fits)
        {
            Display?.ui_BagItemGet_Active(true);
            Data_Manager.Instance.Save_Found();
        }
        else ShowItemCubeDown(_itemType, _itemNum, _grade, Gunner.GetTm_Pos(EnumList.BIP.Pelvis), 0);
        return true;
    }

    static bool Store(int type, int number, int level, int grade)
    {
        int stage = csKey.GetInt(csKey.PP_SCENENUM);
        bool random = type == RandomItem;
        int[] item = random
            ? ZItem.GetNewItem(ZItem.GetRandomItemType(false), ZItem.GetItemLv(stage))
            : ZItem.GetNewItem(type, number, level == -1 ? ZItem.GetItemLv(stage) : level, grade);
        type = item[Info.ITEMINFO_ItemType];
        if (type is < 0 or > EtcItem) return true;
        if (type == EtcItem)
        {
            var rune = random ? ZItem.GetRune_Random() : new Point2(number, item[Info.ITEMINFO_ItemLv]);
            if (!Instance.AddItem_Etc(EtcItem, rune.x, rune.y, 1)) return false;
            csKey.SetInt(csKey.PP_BAGALARM_ETC, 1);
            return true;
        }
        var data = Data_Manager.Instance;
        int bag = ZItem.GetItemInvenType(type), slot = data.GetEmptyNum(bag, BagLevel);
        if (slot < 0 || !data.AddItem(BagLevel, bag, slot, item)) return false;
        csKey.SetInt(bag == 0 ? csKey.PP_BAGALARM_WEAPON : csKey.PP_BAGALARM_ARMOR, 1);
        return true;
    }

    public bool AddItem_Etc(int _itemType, EnumList.ETC_ITEMTYPE _itemNum, int _itemLv, int _count) => AddItem_Etc(_itemType, (int)_itemNum, _itemLv, _count);

    /// <summary>Puts so many pieces onto the stacks of their kind, or with a negative count takes them away. False when not all found room.</summary>
    public bool AddItem_Etc(int _itemType, int _itemNum, int _itemLv, int _count)
    {
        int level = _itemNum == (int)EnumList.ETC_ITEMTYPE.Ston_Blue ? 0 : _itemLv;
        int left = _count;
        while (true)
        {
            int slot = FindStack(_itemType, _itemNum, level, left > 0);
            if (slot < 0 && left > 0) slot = NewStack(_itemType, _itemNum, level);
            if (slot < 0) break;
            int moved = Move(slot, left);
            if (bGamePlay && ZItem.GetRune(_itemNum)) Quest_Manager.Instance.AddCollectQuest(_itemType, moved);
            left -= moved;
            if (left == 0) break;
        }
        if (!bGamePlay) Save_Inventory(0, EtcBag);
        // what is taken beyond all stacks was not there to take
        return left <= 0;
    }

    /// <summary>Changes a stack by as much as it can take or give, and tells by how much. Asked for more than it holds, it frees its slot.</summary>
    static int Move(int slot, int count)
    {
        int[,,,] bags = Data_Manager.Instance.Inventory;
        int before = bags[0, EtcBag, slot, Info.ITEMINFO_ItemCount];
        int after = (int)Math.Clamp((long)before + count, 0, Info.ItemOverlapCount);
        bags[0, EtcBag, slot, Info.ITEMINFO_ItemCount] = after;
        if (count > 0) bags[0, EtcBag, slot, Info.ITEMINFO_NewAlarm] = 1;
        if (before + count < 0) bags[0, EtcBag, slot, Info.ITEMINFO_ItemType] = -1;
        return after - before;
    }

    static int NewStack(int type, int number, int level)
    {
        int slot = Data_Manager.Instance.GetEmptyNum(EtcBag, BagLevel);
        if (slot < 0) return slot;
        int[,,,] bags = Data_Manager.Instance.Inventory;
        bags[0, EtcBag, slot, Info.ITEMINFO_ItemType] = type;
        bags[0, EtcBag, slot, Info.ITEMINFO_ItemLv] = level;
        bags[0, EtcBag, slot, Info.ITEMINFO_ItemNum] = number;
        bags[0, EtcBag, slot, Info.ITEMINFO_ItemCount] = 0;
        return slot;
    }

    /// <summary>The first stack of this kind that can take more, or give some.</summary>
    static int FindStack(int type, int number, int level, bool add)
    {
        int[,,,] bags = Data_Manager.Instance.Inventory;
        int slots = ZItem.GetBag_Inventory_ItemCount(BagLevel);
        for (int slot = 0; slot < slots; slot++)
        {
            if (bags[0, EtcBag, slot, Info.ITEMINFO_ItemType] != type
                || bags[0, EtcBag, slot, Info.ITEMINFO_ItemNum] != number
                || bags[0, EtcBag, slot, Info.ITEMINFO_ItemLv] != level) continue;
            int count = bags[0, EtcBag, slot, Info.ITEMINFO_ItemCount];
            if (add ? count < Info.ItemOverlapCount : count > 0) return slot;
        }
        return -1;
    }

    public void ShowItemCube(int _itemType, int _itemNum, int _grade, Vector3 _pos) => ShowCube("ItemCube_00", false, _itemType, _itemNum, _grade, _pos, 0);

    /// <summary>Falls with a hop to the side.</summary>
    public void ShowItemCubeDown(int _itemType, int _itemNum, int _grade, Vector3 _pos, float _offsetX) =>
        ShowCube("ItemCube_00_Down", false, _itemType, _itemNum, _grade, _pos, _offsetX);

    [Agreed] public void ShowItemCubeDown_OnlyRare(Vector3 _pos, float _offsetX) => ShowCube("ItemCube_00_Down", true, RandomItem, -1, 2, _pos, _offsetX);

    /// <summary>One in five is rare.</summary>
    public void ShowItemCubeDown_MagicAndRare(Vector3 _pos, float _offsetX) =>
        ShowCube("ItemCube_00_Down", true, RandomItem, -1, Rng.Int(0, 5) == 0 ? 2 : 1, _pos, _offsetX);

    void ShowCube(string pool, bool setGrade, int type, int number, int grade, Vector3 pos, float offsetX)
    {
        if (sc_PoolManager && sc_PoolManager.Show_ObjectPool_Go(pool, pos) is { } cube && cube.Get<Item_Cube>() is { } item)
            item.SetNewItem(setGrade, type, number, grade, offsetX);
        Display?.ui_BagFull_Active(true);
    }
}
