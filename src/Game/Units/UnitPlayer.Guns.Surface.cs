using static Nightward.Game.EnumList;

namespace Nightward.Game;

public partial class UnitPlayer
{
    public override void OnJump(string _showName) => base.OnJump(_showName);
    public virtual void Damage(int _damage, DIR _targetDir, bool _noDamageCheck) => throw Soon();
    public virtual void HammerAttack(UnitZombie _zombie, Kb_BicInt _power) => throw Soon();
    public virtual void SetArmorStat(int[] _itemInfo, bool _ability) => throw Soon();
    public virtual void SetItemStat(int[] _info) => throw Soon();
    public new void Death() => throw Soon();
    public void Heal(int _power, bool _fx) => throw Soon();
    public void run_DamageFly() => throw Soon();
    public void run_New_GunRecharge() => throw Soon();
    public void run_AttackSpeedMul() => throw Soon();
}
