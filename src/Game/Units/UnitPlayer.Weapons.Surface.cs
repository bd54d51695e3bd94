using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

public partial class UnitPlayer
{
    // guns
    public void Attack(int _weaponBtnNum, DIR _dir) => throw new NotImplementedException();
    public bool GetAttackDir(int _gunNum, ref DIR _dir) => throw new NotImplementedException();
    public bool Attack_Check(DIR _dir) => throw new NotImplementedException();
    public int GetJumpshot_BulletCount(int _gunNum) => throw new NotImplementedException();
    public void ShowFx_JumpShot() => throw new NotImplementedException();
    public void SetCastPoint_PosAndDir(int _num, Vector3 _pos, DIR _dir) => throw new NotImplementedException();
    public void PlayGunAttackAnimation(GUNATTACKTYPE _type, int _gunNum) => throw new NotImplementedException();
    public void AutoNextAttack_Start(int _attackBtnNum) => throw new NotImplementedException();
    public void AutoNextAttack() => throw new NotImplementedException();
    public void AutoNextAttack_Stop() => throw new NotImplementedException();

    // hits
    public Kb_BicInt GetRandomPower(int _attackBtnNum) => throw new NotImplementedException();
    public void OneHit_AttackType_Detail(float _delay, int _attackType, int _attackBtnNum, Vector3 _startPos, Vector3 _dir, float _length) => throw new NotImplementedException();
    public void PowerShotHit_AttackType_Detail(float _delay, int _attackType, int _attackBtnNum, Vector3 _startPos, Vector3 _dir, float _length) => throw new NotImplementedException();
    public void ShotgunHit_AttackType_Detail(float _delay, int _attackType, int _attackBtnNum, Vector3 _startPos, Vector3 _dir, float _length) => throw new NotImplementedException();
    public void LaserHit_AttackType_Detail(int _attackType, int _attackBtnNum, Vector3 _startPos, Vector3 _dir, float _length) => throw new NotImplementedException();

    // bullets
    public bool Bullet_Update(int _weaponBtnNum, int _gunNum, int _useCount) => throw new NotImplementedException();
    public void OnRecharge(int _weaponBtnNum) => throw new NotImplementedException();
    public void GunReload_Count(int _weaponBtnNum, int _count, bool _fx) => throw new NotImplementedException();
    public void GunReload_Percent(int _weaponBtnNum, float _percent, bool _fx) => throw new NotImplementedException();
    public void Event_GunReload_0() => throw new NotImplementedException();
    public void Event_GunReload_1() => throw new NotImplementedException();
    public void OnAttackSpeedMul() => throw new NotImplementedException();

    // damage
    public void ShowDamageFx(DIR _dir) => throw new NotImplementedException();
    public bool GetDodge() => throw new NotImplementedException();
    public bool isNoDamage() => throw new NotImplementedException();
    public void SetNoDamage(bool _state, float _time) => throw new NotImplementedException();
    public bool isResurrection_NoDamage() => throw new NotImplementedException();
    public void SetResurrection_NoDamage(float _time) => throw new NotImplementedException();
    public void OnDamageFly(float _targetPosX, float _speed, float _height, bool _attackState) => throw new NotImplementedException();

    // items
    public void OnItem() => throw new NotImplementedException();
    public void Heal_Rune(int _runeNum) => throw new NotImplementedException();
    public void TriggerItemAction() => throw new NotImplementedException();

    // what the equipment makes of the gunner, in this order
    public float GetJumpshot(int _gunNum) => throw new NotImplementedException();

    // hammer
    public void OnHammer() => throw new NotImplementedException();
    public bool GetHammerAttack(out bool _hint, out int _dir) => throw new NotImplementedException();
    public void GetHammerAttack(float _time) => throw new NotImplementedException();
    public bool HammerAction() => throw new NotImplementedException();
    public void HammerAttack() => throw new NotImplementedException();
    public void HammerObjHit(LifeObj _lifeObj, int _power, int _hammerNum) => throw new NotImplementedException();
    public void HammerObjSwitch(Trigger_EventKey _objSwitch) => throw new NotImplementedException();
    public bool GetFinishAction() => false;
}
