using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The boxes of one page, the chosen item, and what he does with it.</summary>
public sealed partial class Bag
{
    /// <summary>Boxes of the chosen item's kind, and the others beside them.</summary>
    const float Large = 1.2f, Small = 0.8f;
    const int ManyItems = 100;

    /// <summary>Five runes became one, or the new one would find no slot.</summary>
    public SceneObject go_fx_Rune = null!, go_NoRoom_Rune = null!;

    /// <summary>What each box lies in.</summary>
    public SceneObject[] go_Tray = null!;

    /// <summary>The keys went from the chosen item to its buttons.</summary>
    bool atButtons;

    /// <summary>The slot of the chosen box.</summary>
    public int GetItemSelectNum() => SlotOf(ItemSelectNum);

    int SlotOf(int box) => box + Info.ItemCount * MenuPage;

    /// <summary>The box that shows this slot, or none.</summary>
    [Living]
    Bag_ItemBox? BoxOf(int slot)
    {
        int box = slot - Info.ItemCount * MenuPage;
        return box >= 0 && box < sc_Bag_ItemBox.Length ? sc_Bag_ItemBox[box] : null;
    }

    void Grid_Update()
    {
        int usable = ZItem.GetBag_Inventory_ItemCount(Lv);
        for (int box = 0; box < sc_Bag_ItemBox.Length; box++)
        {
            int slot = SlotOf(box);
            sc_Bag_ItemBox[box].Object.On = go_Tray[box].On = slot < usable;
            if (slot < usable) sc_Bag_ItemBox[box].Item_Update(Lv, MenuSelectNum, slot);
        }
    }

    /// <summary>Marks what is chosen: the one item, or the many of a mode.</summary>
    void Choice_Update()
    {
        var many = Mode == MODE.Merge ? MergetemCountList : DisassembleNumList;
        for (int box = 0; box < sc_Bag_ItemBox.Length; box++)
        {
            sc_Bag_ItemBox[box].Choice_Update(box == ItemSelectNum, many.Contains(SlotOf(box)));
            sc_Bag_ItemBox[box].go_Unfit.On = Mode == MODE.Merge && IsUnfitToMerge(SlotOf(box));
        }
        Label_Disassemble_BlueStoneCount.Text = Num.Grouped(BlueStones());
        Shake_btn_Disassemble_Ok.Object.GetBelow<Button>()!.Grey = DisassembleNumList.Count == 0;
        Loss_Update();
    }

    /// <summary>Things of the chosen kind stand out: the others are smaller and dim.</summary>
    void Size_Update()
    {
        int chosen = ItemSelectNum < 0 ? -1 : Game.GetInventory(MenuSelectNum, GetItemSelectNum(), Info.ITEMINFO_ItemNum);
        for (int box = 0; box < sc_Bag_ItemBox.Length; box++)
        {
            bool large = ItemSelectNum < 0 || Game.GetInventory(MenuSelectNum, SlotOf(box), Info.ITEMINFO_ItemNum) == chosen;
            sc_Bag_ItemBox[box].Resize(large ? Large : Small, Large);
            sc_Bag_ItemBox[box].go_Other.On = !large;
        }
    }

    /// <summary>"Lv 5", green with a bonus; nothing for an empty slot.</summary>
    public static string GetItem_LV_Update(int _bagLv, int _invenType, int _invenNum)
    {
        int[] item = Game.GetInventory(_invenType, _invenNum);
        int type = item[Info.ITEMINFO_ItemType], number = item[Info.ITEMINFO_ItemNum];
        if (type < 0 || _invenNum >= ZItem.GetBag_Inventory_ItemCount(_bagLv)) return "";
        if (_invenType == Etc && number == (int)EnumList.ETC_ITEMTYPE.Bandage)
            return LevelText(Skill_Manager.GetTotalLv((int)Skill_Manager.SKILL.BandagePower));
        int bonus = Skill_Manager.GetSkillBonus_ItemLv(type, number, true);
        return (bonus > 0 ? "[00FF00]" : "") + LevelText(Math.Max(bonus, 0) + item[Info.ITEMINFO_ItemLv]);
    }

    /// <summary>A bandage is one, however many the skill gives for a stage.</summary>
    public static int GetItem_Count_Update(int _bagLv, int _invenType, int _invenNum)
    {
        int[] item = Game.GetInventory(_invenType, _invenNum);
        if (item[Info.ITEMINFO_ItemType] < 0 || _invenNum >= ZItem.GetBag_Inventory_ItemCount(_bagLv)) return 0;
        return _invenType == Etc && item[Info.ITEMINFO_ItemNum] == (int)EnumList.ETC_ITEMTYPE.Bandage ? 1 : item[Info.ITEMINFO_ItemCount];
    }

    internal static string CountText(int count) => count >= ManyItems ? "+99" : count > 1 ? count.ToString() : "";

    public static bool GetItemEquip(int _invenType, int _invenNum)
    {
        var (first, end) = _invenType switch
        {
            Weapons => (EnumList.EQUIPWEAPON.Gun_0, EnumList.EQUIPWEAPON.cap),
            Armour => (EnumList.EQUIPWEAPON.cap, EnumList.EQUIPWEAPON.Etc),
            Etc => (EnumList.EQUIPWEAPON.Etc, EnumList.EQUIPWEAPON.Bag),
            _ => default
        };
        for (var place = first; place < end; place++)
            if (Game.GetItemEquipInfo(place) == _invenNum) return true;
        return false;
    }

    [Agreed] public void btn_ItemSelect(SceneObject _go) => ItemSelect(Info.GetSceneObjectNametoNum(_go.Name));

    public void ItemSelect(int _num)
    {
        switch (Mode)
        {
            case MODE.Disassemble: Disassemble_Select(SlotOf(_num)); break;
            case MODE.Merge: Merge_Select(_num); break;
            case MODE.ItemSelect:
                Click();
                Choose(Filled(_num));
                sc_Bag_ItemBox[_num].sc_Picture.tm_ItemPos.Replay();
                // keys have shown him the item already: he wants to do something with it
                atButtons = ItemSelectNum >= 0 && (Input.UsesKeys || Input.UsesPad) && sc_Bag_ItemInfo.go_Btn[0].Object.On;
                if (atButtons) sc_Bag_ItemInfo.NextButton.TakeKeys();
                Tuto_Select(SlotOf(_num));
                break;
        }
    }

    /// <summary>Keys show what they come to. From the item's own buttons they come back to it.</summary>
    void ItemReach(int box)
    {
        if (Mode != MODE.ItemSelect || box == ItemSelectNum) return;
        if (atButtons && ItemSelectNum >= 0) sc_Bag_ItemBox[ItemSelectNum].Get<Button>()!.TakeKeys();
        else Choose(Filled(box));
        atButtons = false;
    }

    /// <summary>The box, or -1 when nothing lies in it.</summary>
    int Filled(int box) => Game.GetInventory(MenuSelectNum, SlotOf(box), Info.ITEMINFO_ItemType) < 0 ? -1 : box;

    /// <summary>Shows the item of this box in the item panel; -1 shows none.</summary>
    void Choose(int box)
    {
        (ItemSelectNum, itemTime) = (box, 0);
        int slot = box < 0 ? -1 : SlotOf(box);
        foreach (var other in sc_Bag_ItemBox) ItemPicture.Spin(other.sc_Picture.tm_ItemPos, 0);
        sc_Bag_ChrInfo.Select_Equip(MenuSelectNum, slot);
        sc_Bag_ItemInfo.Active(box >= 0);
        go_NoItem.On = box < 0 && Mode == MODE.ItemSelect;
        sc_Bag_StatChange.ui_btn_Update(MenuSelectNum, slot);
        Choice_Update();
        Size_Update();
        if (box < 0) return;

        int[] item = Game.GetInventory(MenuSelectNum, slot);
        int type = item[Info.ITEMINFO_ItemType], number = item[Info.ITEMINFO_ItemNum];
        sc_Bag_ItemInfo.Item_Update(SpawnPfList.Instance.GetItemModel(type, number), MenuSelectNum, slot);
        go_Alarm_Equip.On = ui_Alarm_Equip_Update(slot, type, number);
        go_Alarm_ItemUpgrade.On = ui_Alarm_Upgrade_Update(MenuSelectNum, slot);
        ui_Alarm_Select_ItemLvUp();
        if (item[Info.ITEMINFO_NewAlarm] != 1) return;
        Game.SetInventoryItem(0, MenuSelectNum, slot, Info.ITEMINFO_NewAlarm, 0);
        Save(MenuSelectNum);
    }

    void Event_SelectItemBox_LockUpdate()
    {
        sc_Bag_ItemBox[ItemSelectNum].Lock_Update(MenuSelectNum, GetItemSelectNum());
        Save(MenuSelectNum);
    }

    /// <summary>Puts the chosen item on, or takes it off.</summary>
    public void btn_Use()
    {
        if (ItemSelectNum < 0) return;
        int slot = GetItemSelectNum();
        int[] item = Game.GetInventory(MenuSelectNum, slot), worn = Game.GetItemEquipInfo(0);
        int type = item[Info.ITEMINFO_ItemType];
        int place = GetItemEquip(MenuSelectNum, slot) ? -1 : type is 0 or 1 ? GunPlace(item[Info.ITEMINFO_ItemNum], worn) : ZItem.GetItemEquipNum(type);
        Click();
        bool isLesson = pointed == Hint.EquipSpare;
        Tuto_Check();
        if (place >= 0)
        {
            worn[place] = slot;
            Report(type, item);
        }
        else if (GetItemEquip(MenuSelectNum, slot)) TakeOff(slot, worn);
        else
        {
            BoxOf(worn[0])?.sc_ui_Shake.OnShake(ShakeTime, -1);
            BoxOf(worn[1])?.sc_ui_Shake.OnShake(ShakeTime, -1);
            sc_Bag_ItemInfo.ShowHandsFull(true);
            return;
        }
        Save(MenuSelectNum);
        sc_Bag_ChrInfo.Equip_Update();
        foreach (var box in sc_Bag_ItemBox) box.Equip_Update(MenuSelectNum);
        Choose(ItemSelectNum);
        Alarm_Update();
        sc_Bag_ItemInfo.go_Btn[0].Object.Replay();
        // the button undoes now what it did: a second press of the key falls on the item, and changes nothing
        sc_Bag_ItemBox[ItemSelectNum].Get<Button>()!.TakeKeys();
        atButtons = false;
        if (place >= 0) sc_Bag_ChrInfo.Shine();
        if (isLesson && Get_Alarm_Menu(Armour)) co_Tuto = Run(IE_GoOnWithArmour());
    }

    /// <summary>Two guns of one kind are never worn together. -1 when both hands are full.</summary>
    static int GunPlace(int number, int[] worn)
    {
        for (int place = 0; place < 2; place++)
            if (worn[place] >= 0 && Game.GetInventory(Weapons, worn[place], Info.ITEMINFO_ItemNum) == number) return place;
        return Array.IndexOf(worn, -1, 0, 2);
    }

    void TakeOff(int slot, int[] worn)
    {
        var (first, end) = MenuSelectNum == Weapons ? (0, 3) : MenuSelectNum == Armour ? (3, 6) : (6, 7);
        for (int place = first; place < end; place++)
            if (worn[place] == slot) worn[place] = -1;
    }

    static void Report(int type, int[] item)
    {
        Quest_Mission.TYPE? deed = (EnumList.EQUIPWEAPON)type switch
        {
            EnumList.EQUIPWEAPON.Gun_0 or EnumList.EQUIPWEAPON.Gun_1 => Quest_Mission.TYPE.GunEquip,
            EnumList.EQUIPWEAPON.Hammer => Quest_Mission.TYPE.HammerEquip,
            EnumList.EQUIPWEAPON.cap => Quest_Mission.TYPE.HatEquip,
            EnumList.EQUIPWEAPON.Armor => Quest_Mission.TYPE.BodyEquip,
            EnumList.EQUIPWEAPON.pants => Quest_Mission.TYPE.PanthEquip,
            _ => null
        };
        if (deed is not { } known) return;
        Quest_Mission.SetQuestMission(known, item[Info.ITEMINFO_ItemLv], 1, true);
        if (type >= (int)EnumList.EQUIPWEAPON.Hammer && Game.GetArmorAbility(item[Info.ITEMINFO_ItemNum]))
            Quest_Mission.SetQuestMission(Quest_Mission.TYPE.ItemSet, 0, 1, true);
    }

    public void btn_RuneUpgrade()
    {
        if (ItemSelectNum < 0) return;
        Sound.Instance.Play(Sound.SOUNDMENU.Create);
        (RuneUpgrade(GetItemSelectNum()) ? go_fx_Rune : go_NoRoom_Rune).Replay();
        MenuSelect(MenuSelectNum);
    }

    /// <summary>Five runes of one slot become one of the next level.</summary>
    public static bool RuneUpgrade(int _invenNum)
    {
        int[] rune = Game.GetInventory(Etc, _invenNum);
        int type = rune[Info.ITEMINFO_ItemType], number = rune[Info.ITEMINFO_ItemNum], level = rune[Info.ITEMINFO_ItemLv] + 1;
        if (rune[Info.ITEMINFO_ItemCount] < Info.RuneUpgrade_Price || !Wallet.Fits(new Lot((EnumList.ETC_ITEMTYPE)number, 1, level))) return false;
        Game.SetInventoryItem(0, Etc, _invenNum, Info.ITEMINFO_ItemCount, rune[Info.ITEMINFO_ItemCount] - Info.RuneUpgrade_Price);
        Game.AddItem_Etc(type, number, level, 1);
        Save(Etc);
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.RuneUpgrade, level, 1, true);
        return true;
    }
}
