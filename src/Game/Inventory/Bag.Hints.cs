using Nightward.Engine;

namespace Nightward.Game;

/// Shows a beginner how his second gun is put on.
public sealed partial class Bag
{
    /// Arrows at the gun, then at the button that equips.
    public SceneObject[] go_Tuto_Array = null!;

    void HideTuto() => Info.SceneObjectArray_Active(-1, go_Tuto_Array);

    /// Once, and only with a gun to put on.
    public void Tuto_GunEquip()
    {
        if (FileSaveLoad.GetTuto(EnumList.TUTOLIST.Equip_Gun_1)) return;
        FileSaveLoad.SetTuto(EnumList.TUTOLIST.Equip_Gun_1, true);
        MenuSelect(Weapons);
        for (int slot = 0; slot < sc_Bag_ItemBox.Length; slot++)
        {
            if (!IsSpareGun(slot)) continue;
            go_Tuto_Array[0].LocalPosition = sc_Bag_ItemBox[slot].Object.LocalPosition;
            PointAt(0);
            return;
        }
    }

    static bool IsSpareGun(int slot)
    {
        int type = Game.GetInventory(Weapons, slot, Info.ITEMINFO_ItemType);
        return type is 0 or 1 && ui_Alarm_Equip_Update(slot, type, Game.GetInventory(Weapons, slot, Info.ITEMINFO_ItemNum));
    }

    void Tuto_Select(int slot)
    {
        if (go_Tuto_Array[0].On && IsSpareGun(slot)) PointAt(1);
    }

    void PointAt(int hint)
    {
        Info.SceneObjectArray_Active(hint, go_Tuto_Array);
        Sound.Instance.Play(Sound.SOUNDMENU.SpeechBubbleOpen);
    }
}
