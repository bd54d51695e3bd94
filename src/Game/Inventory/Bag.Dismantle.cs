using Nightward.Engine;

namespace Nightward.Game;

/// Turns items into stones: the boxes become a choice of many.
public sealed partial class Bag
{
    enum Notice { None = -1, Worn, Fixed, Nothing, LastGun }

    /// The chosen slots.
    [NotAuthored] public List<int> DisassembleNumList = [];

    public SceneObject go_win_Disassemble = null!, go_fx_Disassemble = null!;
    public Label Label_Disassemble_BlueStoneCount = null!;
    public ui_Shake Shake_btn_Disassemble_Ok = null!;
    /// Worn, can't be dismantled, nothing chosen, the last gun of its kind.
    public SceneObject[] go_Alarm_Disassable = null!;

    public void btn_Win_Disassemble_Open()
    {
        Click();
        Mode = MODE.Disassemble;
        ItemSelectNum = -1;
        sc_Bag_ChrInfo.Active(false);
        sc_Bag_ItemInfo.Active(false);
        go_btn_OptionRoot.On = go_btn_Close.On = false;
        go_win_Disassemble.On = true;
        HideTuto();
        Tell(Notice.None);
        Disassemble_Clear();
        Size_Update();
    }

    public void btn_Win_Disassemble_Close()
    {
        Click();
        Win_Disassemble_Close();
    }

    public void Win_Disassemble_Close()
    {
        Mode = MODE.ItemSelect;
        sc_Bag_ChrInfo.Active(true);
        go_btn_OptionRoot.On = go_btn_Close.On = true;
        go_win_Disassemble.On = false;
        Disassemble_Clear();
    }

    void Disassemble_Clear()
    {
        DisassembleNumList.Clear();
        Choice_Update();
    }

    void Choice_Update()
    {
        Label_Disassemble_BlueStoneCount.Text = Num.Text(MenuSelectNum == Etc ? 0 : BlueStones(), "#,##0");
        for (int box = 0; box < sc_Bag_ItemBox.Length; box++) sc_Bag_ItemBox[box].Choice_Update(MenuSelectNum, SlotOf(box), DisassembleNumList.Contains(SlotOf(box)));
    }

    int BlueStones() => DisassembleNumList.Sum(slot => Game.GetInventory(MenuSelectNum, slot, Info.ITEMINFO_ItemCount)) * (Skill_Manager.GetTotalLv((int)Skill_Manager.SKILL.BlueStone) + 1);

    void Tell(Notice notice) => Info.SceneObjectArray_Active((int)notice, go_Alarm_Disassable);

    void Disassemble_Select(int slot)
    {
        int[] item = Game.GetInventory(MenuSelectNum, slot);
        if (item[Info.ITEMINFO_ItemType] < 0 || item[Info.ITEMINFO_ItemLock] == 1 || MenuSelectNum == Weapons && ZItem.GetGunCount() < 2) return;
        Click();
        if (!DisassembleNumList.Remove(slot))
        {
            var refusal = Refusal(slot, item);
            Tell(refusal);
            if (refusal != Notice.None) return;
            DisassembleNumList.Add(slot);
        }
        Choice_Update();
    }

    Notice Refusal(int slot, int[] item)
    {
        int type = item[Info.ITEMINFO_ItemType], number = item[Info.ITEMINFO_ItemNum];
        if (type is 0 or 1)
        {
            int chosen = DisassembleNumList.Count(other => Game.GetInventory(Weapons, other, Info.ITEMINFO_ItemType) is 0 or 1 && Game.GetInventory(Weapons, other, Info.ITEMINFO_ItemNum) == number);
            if (ZItem.GetGunCount(number) - chosen < 2) return Notice.LastGun;
        }
        if (MenuSelectNum != Etc) return GetItemEquip(MenuSelectNum, slot) ? Notice.Worn : Notice.None;
        return (EnumList.ETC_ITEMTYPE)number is EnumList.ETC_ITEMTYPE.Bandage or EnumList.ETC_ITEMTYPE.Magazine or EnumList.ETC_ITEMTYPE.Mine or EnumList.ETC_ITEMTYPE.Bolt or EnumList.ETC_ITEMTYPE.Ston_Red
            ? Notice.Fixed : Notice.None;
    }

    public void btn_Disassemble()
    {
        if (DisassembleNumList.Count == 0)
        {
            Tell(Notice.Nothing);
            return;
        }
        if (MenuSelectNum != Etc && !TakeStones())
        {
            Tell(Notice.None);
            Shake_btn_Disassemble_Ok.OnShake(0.5f, -1);
            return;
        }
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.Item_Disassemble, 0, DisassembleNumList.Count, true);
        int[] nothing = new int[Info.ItemInfoCount];
        nothing[Info.ITEMINFO_ItemType] = -1;
        // the bag closes up after each: from behind, the numbers of the others stay true
        foreach (int slot in DisassembleNumList.OrderDescending()) Game.SetInventoryItem(MenuSelectNum, slot, nothing);
        Save(MenuSelectNum);
        Win_Disassemble_Close();
        sc_Bag_ChrInfo.Equip_Update();
        MenuSelect(MenuSelectNum);
        go_fx_Disassemble.On = false;
        go_fx_Disassemble.On = true;
        OnShake_BagUi(0.5f, 10);
        Sound.Instance.Play(Sound.SOUNDMENU.Create);
    }

    /// False when the bag has no room for them: then nothing is given and nothing lost.
    bool TakeStones()
    {
        int blue = BlueStones(), better = DisassembleNumList.Count(slot => Game.GetInventory(MenuSelectNum, slot, Info.ITEMINFO_Grade) > 0);
        int red = better == 0 || Skill_Manager.GetTotalLv((int)Skill_Manager.SKILL.RedStone) <= 0 ? 0 : better == 1 ? 1 : Rng.Int(1, better);
        if (!Fits(EnumList.ETC_ITEMTYPE.Ston_Blue, blue) || red > 0 && !Fits(EnumList.ETC_ITEMTYPE.Ston_Red, red)) return false;
        if (!Game.AddItem_Etc((int)EnumList.EQUIPWEAPON.Etc, EnumList.ETC_ITEMTYPE.Ston_Blue, 0, blue)) return false;
        return red == 0 || Game.AddItem_Etc((int)EnumList.EQUIPWEAPON.Etc, EnumList.ETC_ITEMTYPE.Ston_Red, 0, red);
    }

    static bool Fits(EnumList.ETC_ITEMTYPE stone, int count) => Game.GetEmpty_Etc(Manager.BagLevel, (int)EnumList.EQUIPWEAPON.Etc, (int)stone, 0, count);
}
