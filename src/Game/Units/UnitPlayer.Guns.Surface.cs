using static Nightward.Game.EnumList;

namespace Nightward.Game;

public partial class UnitPlayer
{
    public override void OnJump(string _showName) => base.OnJump(_showName);
    public virtual void Damage(int _damage, DIR _targetDir, bool _noDamageCheck) => throw new NotImplementedException();
    public virtual void HammerAttack(UnitZombie _zombie, Kb_BicInt _power) => throw new NotImplementedException();
    public virtual void SetArmorStat(int[] _itemInfo, bool _ability) => throw new NotImplementedException();
    public virtual void SetItemStat(int[] _info) => throw new NotImplementedException();
    public new void Death() => base.Death();
    public void Heal(int _power, bool _fx) { }
    public void run_NoDamage_Update() { }
    public void run_Resurrection_NoDamage_Update() { }
    public void run_DamageFly() { }
    public void run_New_GunRecharge() { }
    public void run_AttackSpeedMul() { }
    public void AutoNextAttack_Init() { }
}
