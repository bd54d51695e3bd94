using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What points the player at things to do in his bags, here and in the menu.</summary>
public sealed partial class Bag
{
    const int FewSlots = 4;

    /// <summary>On the three tabs.</summary>
    public SceneObject[] go_Alarm = null!;
    /// <summary>On the button that equips.</summary>
    public SceneObject go_Alarm_Equip = null!;
    /// <summary>On the button of the account's upgrades, and on the one that upgrades the chosen item.</summary>
    public SceneObject go_Alarm_Upgrade = null!, go_Alarm_ItemUpgrade = null!;
    /// <summary>On the button that raises the level.</summary>
    public SceneObject go_Alarm_ItemLvUp = null!;
    /// <summary>The buttons that have such marks, what helps most first.</summary>
    public Button[] Marked = null!;
    public ui_Shake sc_Shake_Disassable = null!, sc_Shake_ItmeUp = null!;
    /// <summary>The pictures on the tabs.</summary>
    public ui_Shake[] Shake_Menu_MeshUi = null!;

    /// <summary>The tabs with something to put on.</summary>
    [NotAuthored] public bool[] Alarm_MenuEquipState = new bool[Info.InvenTypeCount];
    /// <summary>The boxes whose next level is free.</summary>
    [NotAuthored] public List<int> ShakeList_ItemLvUp = [];

    /// <summary>A death has told him that something here is better than what he wears: piece by piece it is marked, until he closes the bag.</summary>
    [NotAuthored] public bool MarksBetter;

    Sequence? co_Equip, co_Alarm_ItemLvUp_Shake, co_Alarm_Disassable_Shake;

    static int UsableSlots => ZItem.GetBag_Inventory_ItemCount(Skill_Manager.GetTotalLv((int)Skill_Manager.SKILL.Bag));

    void Alarm_Update()
    {
        ui_Alram_Menu_Update();
        ui_Alarm_Abilitem_Equip_Update();
        ui_Alarm_LvHeight_Update();
        ui_Alarm_ItemLvUp(MenuSelectNum);
        go_Alarm_Upgrade.On = ui_Alarm_Upgrade_Update();
    }

    /// <summary>One button of the whole bag is golden: the one that puts something on, or else the first marked one.</summary>
    void First_Update()
    {
        bool taken = sc_Bag_ItemInfo.Object.Active && sc_Bag_ItemInfo.PutsOn;
        ReadOnlySpan<SceneObject> marks = [go_Alarm_ItemUpgrade, go_Alarm_ItemLvUp, go_Alarm_Upgrade];
        for (int i = 0; i < Marked.Length; i++)
        {
            bool first = !taken && marks[i].Active;
            Bag_ItemInfo.Dress(Marked[i], first);
            taken |= first;
        }
    }

    public void ui_Alram_Menu_Update()
    {
        int? advised = Advised?.Bag;
        for (int tab = 0; tab < go_Alarm.Length; tab++) go_Alarm[tab].On = Alarm_MenuEquipState[tab] = Get_Alarm_Menu(tab) || tab == advised;
    }

    public void ui_Alarm_Abilitem_Equip_Update()
    {
        for (int box = 0; box < sc_Bag_ItemBox.Length; box++)
        {
            int slot = SlotOf(box), type = Game.GetInventory(MenuSelectNum, slot, Info.ITEMINFO_ItemType);
            sc_Bag_ItemBox[box].go_ItemBox_EquipAlarm.On = MenuSelectNum != Etc
                && ui_Alarm_Equip_Update(slot, type, Game.GetInventory(MenuSelectNum, slot, Info.ITEMINFO_ItemNum));
        }
    }

    public void ui_Alarm_LvHeight_Update()
    {
        var advised = Advised;
        for (int box = 0; box < sc_Bag_ItemBox.Length; box++)
            sc_Bag_ItemBox[box].go_Alarm_LvHeight.On = IsHigher(MenuSelectNum, SlotOf(box)) || advised == (MenuSelectNum, SlotOf(box));
    }

    public void ui_Alarm_ItemLvUp(int _invenType)
    {
        ShakeList_ItemLvUp.Clear();
        for (int box = 0; box < sc_Bag_ItemBox.Length; box++)
            if (SlotOf(box) < UsableSlots && ui_Alarm_ItemLvUp(_invenType, SlotOf(box))) ShakeList_ItemLvUp.Add(box);
    }

    public void ui_Alarm_Select_ItemLvUp() => go_Alarm_ItemLvUp.On = ui_Alarm_ItemLvUp(MenuSelectNum, GetItemSelectNum());

    /// <summary>An empty place that something in this bag would fill.</summary>
    public static bool Get_Alarm_Menu(int _invenType)
    {
        if (_invenType == Etc)
            return Game.GetItemEquipInfo(EnumList.EQUIPWEAPON.Etc) < 0
                && Game.GetInventory(Etc, 0, Info.ITEMINFO_ItemNum) == (int)EnumList.ETC_ITEMTYPE.Bandage;
        if (_invenType is not (Weapons or Armour)) return false;
        int slots = UsableSlots;
        for (int slot = 0; slot < slots; slot++)
            if (ui_Alarm_Equip_Update(slot, Game.GetInventory(_invenType, slot, Info.ITEMINFO_ItemType),
                Game.GetInventory(_invenType, slot, Info.ITEMINFO_ItemNum))) return true;
        return false;
    }

    /// <summary>Whether an empty place waits for such an item. The slot doesn't matter.</summary>
    public static bool ui_Alarm_Equip_Update(int _invenNum, int _itemType, int _itemNum)
    {
        int[] worn = Game.GetItemEquipInfo(0);
        if (_itemType is < 0 or > (int)EnumList.EQUIPWEAPON.Etc) return false;
        if (_itemType > 1) return worn[_itemType] < 0;
        int place = GunPlace(_itemNum, worn);
        return place >= 0 && worn[place] < 0;
    }

    /// <summary>Better than what he wears in its place.</summary>
    static bool IsHigher(int bag, int slot)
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

    /// <summary>A gun or piece of armour so much stronger than what he wears in its place that he would feel it.</summary>
    public static (int Bag, int Slot)? Better
    {
        get
        {
            int slots = UsableSlots;
            for (int bag = Weapons; bag <= Armour; bag++)
                for (int slot = 0; slot < slots; slot++)
                    if (IsStronger(bag, slot)) return (bag, slot);
            return null;
        }
    }

    /// <summary>What a death told him to wear, as long as he hasn't decided.</summary>
    internal static (int Bag, int Slot)? Advised => Game.sc_Bag && Game.sc_Bag.MarksBetter ? Better : null;

    static bool IsStronger(int bag, int slot)
    {
        const float Felt = 1.25f;
        int[] item = Game.GetInventory(bag, slot), worn = Game.GetItemEquipInfo(0);
        int type = item[Info.ITEMINFO_ItemType];
        if (type is < 0 or (int)EnumList.EQUIPWEAPON.Hammer || GetItemEquip(bag, slot)) return false;
        if (type > 1) return Beats(type);
        int place = GunPlace(item[Info.ITEMINFO_ItemNum], worn);
        return place >= 0 ? Beats(place) : Beats(0) || Beats(1);

        bool Beats(int place) => worn[place] >= 0 && Strength(item) > Felt * Strength(Game.GetInventory(bag, worn[place]));
    }

    /// <summary>Guns of all kinds by what has been made of them: each kind has its own way to fight.</summary>
    static float Strength(int[] item)
    {
        int type = item[Info.ITEMINFO_ItemType], grade = item[Info.ITEMINFO_Grade], level = item[Info.ITEMINFO_ItemLv], steps = item[Info.ITEMINFO_UserLvUp];
        return type > 1 ? ZItem.GetArmorHp_Base(type, item[Info.ITEMINFO_ItemNum], grade, level, steps, []) : ZItem.GetGunPower_Base(0, grade, level, steps, []).Y;
    }

    /// <summary>-1 stands for the bags of weapons and armour.</summary>
    public static bool Get_Alarm_BagFull(int _invenType)
    {
        if (_invenType < 0) return Get_Alarm_BagFull(Weapons) || Get_Alarm_BagFull(Armour);
        int free = 0, slots = UsableSlots;
        for (int slot = 0; slot < slots; slot++)
            if (Game.GetInventory(_invenType, slot, Info.ITEMINFO_ItemType) < 0) free++;
        return free < FewSlots;
    }

    /// <summary>His money pays for one of the account's upgrades.</summary>
    public static bool ui_Alarm_Upgrade_Update() => Bag_Upgrade_New.CanBuyAny(EnumList.ETC_ITEMTYPE.Money);

    /// <summary>The item has a free slot, and the next step can be paid.</summary>
    public static bool ui_Alarm_Upgrade_Update(int _invenType, int _invenNum)
    {
        int[] item = Game.GetInventory(_invenType, _invenNum);
        int done = item[Info.ITEMINFO_UserLvUp];
        if (item[Info.ITEMINFO_ItemType] is < 0 or >= (int)EnumList.EQUIPWEAPON.Etc || done >= item[Info.ITEMINFO_UpgradeMax]) return false;
        int[] price = ZItem.GetPrice(item[Info.ITEMINFO_ItemType], item[Info.ITEMINFO_ItemNum], item[Info.ITEMINFO_Grade], item[Info.ITEMINFO_ItemLv], done);
        return Game.GetBaseInfo(EnumList.BASEINFOTYPE.Money) >= price[0] && ZItem.GetBoltCount() >= price[1];
    }

    /// <summary>The next level is free.</summary>
    public static bool ui_Alarm_ItemLvUp(int _invenType, int _invenNum)
    {
        int[] item = Game.GetInventory(_invenType, _invenNum);
        return item[Info.ITEMINFO_ItemType] is >= 0 and < (int)EnumList.EQUIPWEAPON.Etc && item[Info.ITEMINFO_ItemLv] < Bag_ItemUp.Highest
            && ZItem.SecondsToFreeLevel(item) <= 0;
    }

    public void Loop_Alarm_ItemLvUp_Shake() => Restart(ref co_Alarm_ItemLvUp_Shake, IE_Alarm_ItemLvUp_Shake(1));

    public void Loop_Alarm_Disassable_Shake() => Restart(ref co_Alarm_Disassable_Shake, IE_Alarm_Disassable_Shake(1));

    public void ui_Alarm_Equip_Shake() => Restart(ref co_Equip, IE_Alarm_Equip_Shake(1));

    void Restart(ref Sequence? running, IEnumerator<Wait> steps)
    {
        Stop(running);
        running = Run(steps);
    }

    IEnumerator<Wait> IE_Alarm_ItemLvUp_Shake(float _delay)
    {
        while (true)
        {
            yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
            foreach (int box in ShakeList_ItemLvUp) sc_Bag_ItemBox[box].sc_ui_Shake.OnShake(ShakeTime, -1);
            if (ShakeList_ItemLvUp.Contains(ItemSelectNum)) sc_Shake_ItmeUp.OnShake(ShakeTime, -1);
        }
    }

    /// <summary>A full bag asks to be emptied.</summary>
    IEnumerator<Wait> IE_Alarm_Disassable_Shake(float _delay)
    {
        while (Get_Alarm_BagFull(MenuSelectNum))
        {
            yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
            sc_Shake_Disassable.OnShake(ShakeTime, -1);
        }
    }

    IEnumerator<Wait> IE_Alarm_Equip_Shake(float _delay)
    {
        while (true)
        {
            yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
            for (int tab = 0; tab < Shake_Menu_MeshUi.Length; tab++)
                if (Alarm_MenuEquipState[tab]) Shake_Menu_MeshUi[tab].OnShake();
        }
    }
}
