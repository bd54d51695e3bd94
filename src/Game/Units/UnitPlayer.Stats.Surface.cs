using static Nightward.Game.EnumList;

namespace Nightward.Game;

public partial class UnitPlayer
{
    public void StatMul_Init() { }
    public void StatMul_Update() { }
    public void SetGunStat(int _weaponBtnNum, int[] _itemInfo) { }
    public void SetGunStat_Bullet() { }
    public void SetHammerStat(int[] _itemInfo) { }
    public void Armor_Init() { }
    public void SetRuneStat() { }
    public void PlayerRandomPower_Update() { }
    public void GunRecharge_Init() { }
    public void DamageKill() => Death();
    public void DotDamage(DAMAGETYPE _type, int _power, float _damageTime, float _duration) => throw new NotImplementedException();
}
