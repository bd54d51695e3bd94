/*
 * Takes calls about a figure's equipment and keeps nothing of them: the setters have empty bodies
 * and GetEquipItem_Dummy returns null, so UnitNpcInfo.SetGun leaves tm_AimEnd[0] as it was.
 */
using Nightward.Engine;

namespace Nightward.Game;

/// The equipment that a figure wears on its bones.
public sealed partial class ItemAttach : Component
{
    public void Init(int _chrNum, int _gun0, int _gun1, int _hammer) { }
    public void Init_Dummy() { }
    public void SetEquipItem_Dummy(EnumList.EQUIPWEAPON _equip, int _gunNum) { }
    public SceneObject? GetEquipItem_Dummy() => null;
    public void OnWeaponEquip_Init() { }
    public void WeaponEquip_Change(EnumList.EQUIPWEAPON _equip) { }
    public void OnPart_Change(EnumList.EQUIPWEAPON _part, int _num) { }
}
