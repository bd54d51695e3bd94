using Nightward.Engine;

namespace Nightward.Game;

/// What points the player at things to do in his bags, here and in the menu.
public sealed partial class Bag
{
    const int FewSlots = 4;

    /// On the three tabs.
    public SceneObject[] go_Alarm = null!;
    /// On the button that equips.
    public SceneObject go_Alarm_Equip = null!;
    /// On the button that upgrades.
    public SceneObject go_Alarm_Upgrade = null!;
    /// On the button that raises the level.
    public SceneObject go_Alarm_ItemLvUp = null!;
    public ui_Shake sc_Shake_Disassable = null!;

    static int UsableSlots => ZItem.GetBag_Inventory_ItemCount(Skill_Manager.GetTotalLv((int)Skill_Manager.SKILL.Bag));

    void Alarm_Update()
    {
        for (int tab = 0; tab < go_Alarm.Length; tab++) go_Alarm[tab].On = Get_Alarm_Menu(tab);
        for (int box = 0; box < sc_Bag_ItemBox.Length; box++) sc_Bag_ItemBox[box].Alarm_Update(MenuSelectNum, SlotOf(box));
    }

    /// An empty place that something in this bag would fill.
    public static bool Get_Alarm_Menu(int _invenType)
    {
        if (_invenType == Etc)
            return Game.GetItemEquipInfo(EnumList.EQUIPWEAPON.Etc) < 0 && Game.GetInventory(Etc, 0, Info.ITEMINFO_ItemNum) == (int)EnumList.ETC_ITEMTYPE.Bandage;
        if (_invenType is not (Weapons or Armour)) return false;
        int slots = UsableSlots;
        for (int slot = 0; slot < slots; slot++)
            if (ui_Alarm_Equip_Update(slot, Game.GetInventory(_invenType, slot, Info.ITEMINFO_ItemType), Game.GetInventory(_invenType, slot, Info.ITEMINFO_ItemNum))) return true;
        return false;
    }

    /// Whether an empty place waits for such an item. The slot doesn't matter.
    public static bool ui_Alarm_Equip_Update(int _invenNum, int _itemType, int _itemNum)
    {
        int[] worn = Game.GetItemEquipInfo(0);
        if (_itemType is < 0 or > (int)EnumList.EQUIPWEAPON.Etc) return false;
        if (_itemType > 1) return worn[_itemType] < 0;
        int place = GunPlace(_itemNum, worn);
        return place >= 0 && worn[place] < 0;
    }

    /// Better than what he wears in its place.
    internal static bool IsHigher(int bag, int slot)
    {
        int type = Game.GetInventory(bag, slot, Info.ITEMINFO_ItemType), level = Game.GetInventory(bag, slot, Info.ITEMINFO_ItemLv);
        if (bag == Etc || type < 0 || GetItemEquip(bag, slot)) return false;
        return type > 1 ? level > Worn(type) : level > Math.Min(Worn(0), Worn(1));

        int Worn(int place)
        {
            int at = Game.GetItemEquipInfo(0, place);
            return at < 0 ? -1 : Game.GetInventory(bag, at, Info.ITEMINFO_ItemLv);
        }
    }

    /// -1 stands for the bags of weapons and armour.
    public static bool Get_Alarm_BagFull(int _invenType)
    {
        if (_invenType < 0) return Get_Alarm_BagFull(Weapons) || Get_Alarm_BagFull(Armour);
        int free = 0, slots = UsableSlots;
        for (int slot = 0; slot < slots; slot++)
            if (Game.GetInventory(_invenType, slot, Info.ITEMINFO_ItemType) < 0) free++;
        return free < FewSlots;
    }

    /// The account's upgrades can't be bought while the game has no window for them.
    public static bool ui_Alarm_Upgrade_Update() => false;

    /// The item has a free slot, and the next step can be paid.
    public static bool ui_Alarm_Upgrade_Update(int _invenType, int _invenNum)
    {
        int[] item = Game.GetInventory(_invenType, _invenNum);
        int done = item[Info.ITEMINFO_UserLvUp];
        if (item[Info.ITEMINFO_ItemType] is < 0 or >= (int)EnumList.EQUIPWEAPON.Etc || done >= item[Info.ITEMINFO_UpgradeMax]) return false;
        int[] price = ZItem.GetPrice(item[Info.ITEMINFO_ItemType], item[Info.ITEMINFO_ItemNum], item[Info.ITEMINFO_Grade], item[Info.ITEMINFO_ItemLv], done);
        return Game.GetBaseInfo(EnumList.BASEINFOTYPE.Money) >= price[0] && ZItem.GetBoltCount() >= price[1];
    }

    /// The next level is free.
    public static bool ui_Alarm_ItemLvUp(int _invenType, int _invenNum)
    {
        int[] item = Game.GetInventory(_invenType, _invenNum);
        return item[Info.ITEMINFO_ItemType] is >= 0 and < (int)EnumList.EQUIPWEAPON.Etc && item[Info.ITEMINFO_ItemLv] < Bag_ItemUp.Highest
            && ZItem.GetNextUp_Time(item[Info.ITEMINFO_UpTime], Game.GetCurrentTime()) <= 0;
    }

    /// A full bag asks to be emptied.
    IEnumerator<Wait> IE_Alarm_Disassable_Shake()
    {
        while (true)
        {
            yield return Manager.WaitForSecondsIgnoreTimeScale(1);
            if (Get_Alarm_BagFull(MenuSelectNum)) sc_Shake_Disassable.OnShake(ShakeTime, -1);
        }
    }
}
