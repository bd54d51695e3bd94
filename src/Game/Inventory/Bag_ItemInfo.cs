using Nightward.Engine;

namespace Nightward.Game;

/// All about the item that is chosen in the bag, and what can be done with it.
public sealed class Bag_ItemInfo : Component
{
    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    public SceneObject tm_PreviewPos = null!, go_UpgradeInfo = null!, go_ItemCount = null!;
    public Sprite img_PreviewBg = null!;
    /// Level, name and description.
    public Label[] Label_Info = null!;
    /// Equip, upgrade, and make one rune of five.
    public Button[] go_Btn = null!;
    public Label Label_Btn = null!, Label_RuneUpgradeCount = null!, Label_ItemCount = null!;
    /// One for each upgrade that the item allows.
    public Sprite[] img_RareInfo = null!;
    public SceneObject go_btn_Lock = null!, go_btn_LvUp = null!;
    /// Locked and open.
    public SceneObject[] go_Lock = null!;
    [NotAuthored] public int InvenType, InvenNum;
    [NotAuthored] public Delegate_Void? Event_LockUpdate;

    public void SetEvent_LockUpdate(Delegate_Void _event) => Event_LockUpdate = _event;

    public void Active(bool _state) => Object.On = _state;

    public void Item_Update(SceneObject _pf, int _invenType, int _invenNum)
    {
        (InvenType, InvenNum) = (_invenType, _invenNum);
        tm_PreviewPos.DestroyChildren();
        Info.TransformLocalReset(_pf.Copy(tm_PreviewPos));
        ui_Info_Update(_invenType, _invenNum);
        img_PreviewBg.Tint = Bag_ItemBox.GradeColor(Manager.Instance.GetInventory(_invenType, _invenNum, Info.ITEMINFO_Grade));
        int count = Manager.Instance.GetInventory(_invenType, _invenNum, Info.ITEMINFO_ItemCount);
        go_ItemCount.On = count > 1;
        Label_ItemCount.Text = Num.Text(count, "#,##0");
        ui_ItemLock_Update();
    }

    public void ui_Info_Update(int _invenType, int _invenNum)
    {
        int[] item = Manager.Instance.GetInventory(_invenType, _invenNum);
        Label_Btn.Text = Text_Localization.GetLocalizationText(Text_Localization.TYPE.System, Bag.GetItemEquip(_invenType, _invenNum) ? 22 : 31, -1);
        string[] info = ZItem.GetItemInfo_Total(_invenType, _invenNum);
        for (int line = 0; line < Label_Info.Length; line++) Label_Info[line].Text = info[line].TrimEnd('\n');
        bool worn = item[Info.ITEMINFO_ItemType] < (int)EnumList.EQUIPWEAPON.Etc, rune = !worn && ZItem.GetRune(item[Info.ITEMINFO_ItemNum]);
        go_Btn[0].Object.On = go_Btn[1].Object.On = go_btn_LvUp.On = go_UpgradeInfo.On = worn;
        Bag.ui_GradValue_Update(item, img_RareInfo);
        Bag.ui_ItemUpValue_Update(item[Info.ITEMINFO_UpgradeMax], img_RareInfo);
        go_Btn[2].Object.On = rune;
        if (rune) ui_RuneUpgrade_Update(item[Info.ITEMINFO_ItemCount]);
    }

    void ui_RuneUpgrade_Update(int count)
    {
        bool enough = count >= Info.RuneUpgrade_Price;
        Label_RuneUpgradeCount.Text = $"{(enough ? "" : "[FF0000]")}{count}[FFFFFF]/{Info.RuneUpgrade_Price}";
        go_Btn[2].CanClick = enough;
        go_Btn[2].Tint = enough ? Color.White : grey;
    }

    public void btn_Lock()
    {
        bool locked = Manager.Instance.GetInventory(InvenType, InvenNum, Info.ITEMINFO_ItemLock) == 1;
        Manager.Instance.SetInventoryItem(0, InvenType, InvenNum, Info.ITEMINFO_ItemLock, locked ? -1 : 1);
        ui_ItemLock_Update();
        Event_LockUpdate?.Invoke();
    }

    void ui_ItemLock_Update()
    {
        go_btn_Lock.On = InvenType != (int)EnumList.BAGMENU.Etc;
        Info.SceneObjectArray_Active(Manager.Instance.GetInventory(InvenType, InvenNum, Info.ITEMINFO_ItemLock) == 1 ? 0 : 1, go_Lock);
    }
}
