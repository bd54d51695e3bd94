using Nightward.Engine;

namespace Nightward.Game;

/// The ways from the chosen item to the windows that make it stronger.
public sealed partial class Bag
{
    static readonly Color free = new(0.35f, 0.4f, 0.5f);

    public void btn_Win_Upgrade_Open()
    {
        if (ItemSelectNum < 0) return;
        Click();
        HideTuto();
        sc_Bag_Upgrade.Open(MenuSelectNum, GetItemSelectNum(), false);
    }

    public void btn_Win_Upgrade_Close()
    {
        Click();
        sc_Bag_Upgrade.Hide();
        int slot = GetItemSelectNum();
        sc_Bag_ItemInfo.ui_Info_Update(MenuSelectNum, slot);
        go_Alarm_Upgrade.On = ui_Alarm_Upgrade_Update(MenuSelectNum, slot);
        sc_Bag_ChrInfo.Equip_Update();
    }

    public void btn_Bag_ItemUp_Open()
    {
        if (ItemSelectNum < 0) return;
        Click();
        HideTuto();
        sc_Bag_ItemUp.btn_Open(MenuSelectNum, GetItemSelectNum(), EventState_ItemUp);
    }

    public void btn_Bag_ItemUp_Close()
    {
        Click();
        sc_Bag_ItemUp.btn_Close();
    }

    /// The item stays chosen.
    void EventState_ItemUp(int bag)
    {
        int box = ItemSelectNum;
        MenuSelect(bag);
        sc_Bag_ChrInfo.Equip_Update();
        ItemSelect(box);
    }

    /// Filled slots shine.
    public static void ui_GradValue_Update(int[] _itemInfo, Sprite[] _img)
    {
        for (int step = 0; step < _img.Length; step++) _img[step].Tint = step < _itemInfo[Info.ITEMINFO_UserLvUp] ? Info.GradeValue0 : free;
    }

    public static void ui_ItemUpValue_Update(int _count, Sprite[] _img)
    {
        for (int step = 0; step < _img.Length; step++) _img[step].Object.On = step < _count;
    }
}
