using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// What buttons, joysticks, the tutorial and shows press to move the gunner.
public sealed partial class Manager
{
    public ui_Shake? shake_MainUi;
    /// Where collected money flies to.
    public SceneObject? tm_MoneyPos;
    /// The direction that the move controls asked for last.
    [NotAuthored] public EnumList.DIR MoveJoystickDir;
    [NotAuthored] public Delegate_Void? Event_bagClose_Menu;
    public Bag? sc_Bag;

    public void btn_GunAttack(EnumList.DIR dir, int weaponBtnNum) => throw new NotImplementedException();
    public void btn_Down() => throw new NotImplementedException();
    public void btn_AutoNextAttack(int attackBtnNum) => throw new NotImplementedException();
    public void btn_Item() => throw new NotImplementedException();
    public void btn_Hammer() => throw new NotImplementedException();
    public void AttackStop() => throw new NotImplementedException();
    public void btn_Jump() => throw new NotImplementedException();
    public void Climb_Up() => throw new NotImplementedException();
    public void ClimbJump_LR(EnumList.DIR dir) => throw new NotImplementedException();
    public void btn_Move(EnumList.DIR dir) => throw new NotImplementedException();
    public void btn_PlayerIdle() { }
    public void MoveJostickDir_Init() { }
    public void SetWeaponEquip(EnumList.EQUIPWEAPON type) => throw new NotImplementedException();
    /// Type 0 heals the gunner, type 1 refills the guns, both by percent.
    public void Heal(int type, int amount) => throw new NotImplementedException();
    public void IngameCameraPosUpdate() { }
    public void ui_btn_ClimbActive(EnumList.DIR moveDir, EnumList.DIR btnDir) { }
    public void OnClimbJump_Move(EnumList.DIR dir) { }

    public void btn_Open_Bag() => throw new NotImplementedException();
    public void btn_Close_Bag() => throw new NotImplementedException();
    public void btn_Open_Bag_Menu(Delegate_Void onClose) => throw new NotImplementedException();
    public void btn_Close_Bag_Menu() => throw new NotImplementedException();
    public void Bag_Tuto() { }

    public void btn_D() => throw new NotImplementedException();
    public void btn_D_CreateTree(SceneObject go) => throw new NotImplementedException();
    public void Tuto_WeaponEquip_Init() { }

    public void OnCameraShake(EnumList.CAMERASHAKE power, bool reStart) { }
    public void OnCameraShake(float value, float time, bool reStart) { }
    public void OnCameraShake_Ui(float time, float power) { }
    public void Show_Fx(string name, SceneObject tm) { }
    public Vector3 GetMoneyPos() => tm_MoneyPos ? tm_MoneyPos.Position : default;
}
