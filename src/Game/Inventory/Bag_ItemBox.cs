using Nightward.Engine;

namespace Nightward.Game;

/// A box of the bag window: the thing in one slot, and the marks on it.
public sealed class Bag_ItemBox : Component
{
    static readonly Color chosen = new(1, 0.35f, 0.35f);

    public SceneObject tm_ItemPos = null!, go_Lock = null!, go_Chack = null!, go_Item_Equip = null!, go_ItemBox_EquipAlarm = null!, go_Alarm_LvHeight = null!, Img_ItemCountBg = null!;
    public Label Label_Into = null!, Label_ItemCount = null!;
    public ui_Shake sc_ui_Shake = null!;
    [NotAuthored] public Delegate_Void_SetInt? Event_Select;

    int shown = -1;

    public void SetEvent_Click(Delegate_Void_SetInt _event) => Event_Select = _event;

    public void btn_Select(SceneObject _go) => Event_Select?.Invoke(Info.GetSceneObjectNametoNum(_go.Name));

    public void Item_Update(int bagLv, int bag, int slot)
    {
        shown = slot;
        int[] item = Manager.Instance.GetInventory(bag, slot);
        tm_ItemPos.DestroyChildren();
        if (item[Info.ITEMINFO_ItemType] >= 0 && SpawnPfList.Instance.GetMeshUiPf(item[Info.ITEMINFO_ItemType], item[Info.ITEMINFO_ItemNum]) is { } picture)
            Info.TransformLocalReset(picture.Copy(tm_ItemPos));
        Label_Into.Text = Bag.GetItem_LV_Update(bagLv, bag, slot);
        Label_ItemCount.Text = Bag.CountText(Bag.GetItem_Count_Update(bagLv, bag, slot));
        Img_ItemCountBg.On = Label_ItemCount.Text.Length > 0;
        Equip_Update(bag);
        Lock_Update(bag, slot);
    }

    public void Equip_Update(int bag) => go_Item_Equip.On = shown >= 0 && Bag.GetItemEquip(bag, shown);

    public void Lock_Update(int bag, int slot) =>
        go_Lock.On = Manager.Instance.GetInventory(bag, slot, Info.ITEMINFO_ItemType) >= 0 && Manager.Instance.GetInventory(bag, slot, Info.ITEMINFO_ItemLock) == 1;

    /// Marked among many, or in the colour of its grade.
    public void Choice_Update(int bag, int slot, bool state)
    {
        go_Chack.On = state;
        Get<Button>()!.Tint = state ? chosen : GradeColor(Manager.Instance.GetInventory(bag, slot, Info.ITEMINFO_Grade));
    }

    public void Alarm_Update(int bag, int slot)
    {
        int type = Manager.Instance.GetInventory(bag, slot, Info.ITEMINFO_ItemType);
        go_ItemBox_EquipAlarm.On = type < (int)EnumList.EQUIPWEAPON.Etc && Bag.ui_Alarm_Equip_Update(slot, type, Manager.Instance.GetInventory(bag, slot, Info.ITEMINFO_ItemNum));
        go_Alarm_LvHeight.On = Bag.IsHigher(bag, slot);
    }

    internal static Color GradeColor(int grade) => grade switch
    {
        1 => Info.Color_Bag_Magic,
        2 => Info.Color_Bag_Rare,
        _ => Info.Color_Bag_Nor
    };
}
