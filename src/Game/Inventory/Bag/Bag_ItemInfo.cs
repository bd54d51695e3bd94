using Nightward.Engine;
using static Nightward.Game.BagWords;

namespace Nightward.Game;

/// <summary>All about the item that is chosen in the bag, and what can be done with it.</summary>
public sealed class Bag_ItemInfo : Component
{
    const int Use = 0, Upgrade = 1, Rune = 2;
    const float Turning = 30;

    /// <summary>Golden is what he is invited to: the big button to put on, not to take off.</summary>
    static readonly Color gold = Info.GetColor(255, 181, 46), onGold = Info.GetColor(43, 26, 2), plain = Info.GetColor(75, 90, 135);

    public ItemPicture sc_Preview = null!;
    public SceneObject go_UpgradeInfo = null!, go_ItemCount = null!;
    /// <summary>Level, name and description.</summary>
    public Label[] Label_Info = null!;
    /// <summary>Equip, upgrade, and make one rune of five.</summary>
    public Button[] go_Btn = null!;
    public Label Label_Btn = null!, Label_Grade = null!, Label_RuneUpgradeCount = null!, Label_ItemCount = null!, Label_Slots = null!;
    /// <summary>Stands on the button for a gun of a third kind, once somebody wanted to put it on.</summary>
    public Label Label_HandsFull = null!;
    /// <summary>One for each upgrade that the item allows.</summary>
    public Sprite[] img_RareInfo = null!;
    public SceneObject go_btn_Lock = null!, go_btn_LvUp = null!;
    public Button go_btn_Reset = null!;
    /// <summary>Locked and open.</summary>
    public SceneObject[] go_Lock = null!;
    [NotAuthored] public int InvenType, InvenNum;
    [NotAuthored] public Delegate_Void? Event_LockUpdate;

    float time;
    bool isBetter;

    public override void Step() => ItemPicture.Spin(sc_Preview.tm_ItemPos, Turning * (time += Clock.RealDelta));

    public void SetEvent_LockUpdate(Delegate_Void _event) => Event_LockUpdate = _event;

    public void Active(bool _state) => Object.On = _state;

    public void Item_Update(SceneObject? _pf, int _invenType, int _invenNum)
    {
        (InvenType, InvenNum, time) = (_invenType, _invenNum, 0);
        int grade = _invenType == Bag.Etc ? 0 : Manager.Instance.GetInventory(_invenType, _invenNum, Info.ITEMINFO_Grade);
        sc_Preview.Show(_pf, grade);
        Label_Grade.Text = _invenType == Bag.Etc ? "" : GradeText(grade);
        ui_Info_Update(_invenType, _invenNum);
        ui_ItemCount_Update(_invenType, _invenNum);
        ui_ItemLock_Update(_invenType);
    }

    public void ui_Info_Update(int _invenType, int _invenNum)
    {
        int[] item = Manager.Instance.GetInventory(_invenType, _invenNum);
        ui_btn_UseText_Update(_invenType, _invenNum);
        ui_btn_Active_Update(_invenType, _invenNum, item[Info.ITEMINFO_ItemType], item[Info.ITEMINFO_ItemNum]);
        (Label_Info[0].Text, Label_Info[1].Text, var lines) = Describe(item, true);
        StatSigns.Write(Label_Info[2], lines);
        Bag.ui_GradValue_Update(item, img_RareInfo);
        Bag.ui_ItemUpValue_Update(item[Info.ITEMINFO_UpgradeMax], img_RareInfo);
        Label_Slots.Text = SlotsText(item);
        ui_UpgradeInfo_Update(item[Info.ITEMINFO_ItemType]);
    }

    public void ui_btn_UseText_Update(int _invenType, int _invenNum)
    {
        bool worn = Bag.GetItemEquip(_invenType, _invenNum);
        Label_Btn.Text = SystemText(worn ? 22 : 31);
        isBetter = IsBetter(_invenType, _invenNum);
        Dress(go_Btn[Use], isBetter);
        ShowHandsFull(false);
    }

    internal bool PutsOn => go_Btn[Use].Object.On && isBetter;

    /// <summary>Than what he wears of its kind: a higher level alone doesn't make it so.</summary>
    static bool IsBetter(int bag, int slot)
    {
        if (bag == Bag.Etc || Bag.GetItemEquip(bag, slot)) return false;
        int[] item = Manager.Instance.GetInventory(bag, slot);
        int type = item[Info.ITEMINFO_ItemType];
        for (var place = EnumList.EQUIPWEAPON.Gun_0; place < EnumList.EQUIPWEAPON.Etc; place++)
        {
            int worn = Manager.Instance.GetItemEquipInfo(place);
            if (worn < 0 || place >= EnumList.EQUIPWEAPON.cap != (bag == Bag.Armour)) continue;
            int[] other = Manager.Instance.GetInventory(bag, worn);
            // a gun is of the first or the second type by chance
            bool isAlike = bag == Bag.Armour ? other[Info.ITEMINFO_ItemType] == type : other[Info.ITEMINFO_ItemNum] == item[Info.ITEMINFO_ItemNum] && IsHammer(other) == IsHammer(item);
            if (isAlike && Stat(other) >= Stat(item)) return false;
        }
        return true;

        static bool IsHammer(int[] item) => item[Info.ITEMINFO_ItemType] == (int)EnumList.EQUIPWEAPON.Hammer;

        static float Stat(int[] item) => ZItem.GetShownStat(item, item[Info.ITEMINFO_UserLvUp]).Y;
    }

    /// <summary>With its word.</summary>
    internal static void Dress(Button button, bool golden)
    {
        var color = golden ? gold : plain;
        if (button.DefaultColor == color) return;
        button.DefaultColor = color;
        button.Object.GetBelow<Label>()!.Tint = golden ? onGold : Color.White;
    }

    /// <summary>Where keys lead from the item: to put it on, or to make more of what he wears. Nobody takes off what he has just put on by pressing on.</summary>
    public Button NextButton => go_Btn[Bag.GetItemEquip(InvenType, InvenNum) ? Upgrade : Use];

    public void ShowHandsFull(bool state) => (Label_Btn.Object.On, Label_HandsFull.Object.On) = (!state, state);

    public void ui_btn_Active_Update(int _invenType, int _invenNum, int _itemType, int _itemNum)
    {
        bool gear = _invenType != Bag.Etc, usable = _itemType != 0 || _itemNum <= 8;
        go_Btn[Use].Object.On = go_Btn[Upgrade].Object.On = go_btn_LvUp.On = go_btn_Reset.Object.On = gear;
        BtnActive(Use, usable);
        BtnActive(Upgrade, usable);
        go_btn_Reset.CanClick = Manager.Instance.GetInventory(_invenType, _invenNum, Info.ITEMINFO_UserLvUp) > 0;
        if (!(go_Btn[Rune].Object.On = !gear && ZItem.GetRune(_itemNum))) return;
        int count = Manager.Instance.GetInventory(_invenType, _invenNum, Info.ITEMINFO_ItemCount);
        bool enough = count >= Info.RuneUpgrade_Price;
        Label_RuneUpgradeCount.Text = enough ? $"{count}/{Info.RuneUpgrade_Price}" : $"[FF0000]{count}[FFFFFF]/{Info.RuneUpgrade_Price}";
        BtnActive(Rune, enough);
    }

    public void BtnActive(int _num, bool _state) => go_Btn[_num].CanClick = _state;

    public void ui_UpgradeInfo_Update(int _itemType) => go_UpgradeInfo.On = _itemType < (int)EnumList.EQUIPWEAPON.Etc;

    public void ui_ItemCount_Update(int _invenType, int _invenNum)
    {
        int count = Manager.Instance.GetInventory(_invenType, _invenNum, Info.ITEMINFO_ItemCount);
        go_ItemCount.On = count > 1;
        Label_ItemCount.Text = Num.Grouped(count);
    }

    public void btn_Lock()
    {
        Bag.Click();
        Manager.Instance.SetInventoryItem(0, InvenType, InvenNum, Info.ITEMINFO_ItemLock, Locked ? -1 : 1);
        ui_ItemLock_Update(InvenType);
        Event_LockUpdate?.Invoke();
    }

    bool Locked => Manager.Instance.GetInventory(InvenType, InvenNum, Info.ITEMINFO_ItemLock) == 1;

    public void ui_ItemLock_Update(int _invenType)
    {
        go_btn_Lock.On = _invenType != Bag.Etc;
        Info.SceneObjectArray_Active(Locked ? 0 : 1, go_Lock);
    }
}
