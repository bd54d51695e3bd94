using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Chooses three items of one level and grade for the merge panel.</summary>
public sealed partial class Bag
{
    public SceneObject go_btn_Merge = null!;
    public Bag_Merge sc_Bag_Merge = null!;
    /// <summary>The chosen slots, in the order of choice.</summary>
    [NotAuthored] public List<int> MergetemCountList = [];

    public void btn_Merge_Open()
    {
        Click();
        SetMode(MODE.Merge);
        sc_Bag_Merge.Open(MenuSelectNum);
    }

    public void Merge_Close() => SetMode(MODE.ItemSelect);

    public void btn_Merge_Close()
    {
        Click();
        Merge_Close();
        sc_Bag_ChrInfo.Equip_Update();
        MenuSelect(MenuSelectNum);
    }

    /// <summary>Ready for the next three.</summary>
    public void btn_Merge_GetItem_Close()
    {
        sc_Bag_ChrInfo.Equip_Update();
        MenuSelect(MenuSelectNum);
        btn_Merge_Open();
    }

    void Merge_Select(int box)
    {
        int slot = SlotOf(box);
        int[] item = Game.GetInventory(MenuSelectNum, slot);
        if (!IsFree(slot, item)) return;
        Click();
        if (!IsLikeFirst(item)) sc_Bag_Merge.Waring_Lv();
        else if (MergetemCountList.IndexOf(slot) is >= 0 and int entry) MergeItem_Del(entry);
        else if (!MergeItem_ItemZero_Check(slot, item[Info.ITEMINFO_ItemType], box) && MergetemCountList.Count < Bag_Merge.Needed)
        {
            MergetemCountList.Add(slot);
            sc_Bag_Merge.SetMeshUi();
            ui_MergeItemCheck_Update();
        }
    }

    bool IsFree(int slot, int[] item) => item[Info.ITEMINFO_ItemType] >= 0 && item[Info.ITEMINFO_ItemLock] != 1 && !GetItemEquip(MenuSelectNum, slot);

    bool IsLikeFirst(int[] item)
    {
        return MergetemCountList.Count == 0 || AsFirst(Info.ITEMINFO_ItemLv) && AsFirst(Info.ITEMINFO_Grade);

        bool AsFirst(int field) => item[field] == Game.GetInventory(MenuSelectNum, MergetemCountList[0], field);
    }

    /// <summary>A press would refuse it.</summary>
    bool IsUnfitToMerge(int slot)
    {
        int[] item = Game.GetInventory(MenuSelectNum, slot);
        return item[Info.ITEMINFO_ItemType] >= 0 && !(IsFree(slot, item) && IsLikeFirst(item) && !IsLast(slot, item[Info.ITEMINFO_ItemType]));
    }

    /// <summary>True, and the box shakes, for the last gun or hammer: one of each stays out of every merge.</summary>
    public bool MergeItem_ItemZero_Check(int _invenNum, int _itemType, int _boxNum)
    {
        bool last = IsLast(_invenNum, _itemType);
        if (last) sc_Bag_ItemBox[_boxNum].sc_ui_Shake.OnShake(0.3f, 20);
        return last;
    }

    bool IsLast(int slot, int type)
    {
        if (type >= (int)EnumList.EQUIPWEAPON.cap) return false;
        bool hammer = IsHammer(type);
        int listed = MergetemCountList.Count(other => other != slot && IsHammer(Game.GetInventory(Weapons, other, Info.ITEMINFO_ItemType)) == hammer);
        return (hammer ? ZItem.GetHammerCount() : ZItem.GetGunCount()) - listed <= 1;

        static bool IsHammer(int type) => type == (int)EnumList.EQUIPWEAPON.Hammer;
    }

    public void MergeItem_Del(int _num)
    {
        sc_Bag_Merge.ItemDel(_num);
        ui_MergeItemCheck_Update();
    }

    public void ui_MergeItemCheck_Update() => Choice_Update();
}
