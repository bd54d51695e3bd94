using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

public sealed partial class UnitZombie
{
    [NotAuthored] public readonly List<SceneObject> go_LinkFxList = [];

    public void ZombieDamage(float _targetX, Kb_BicInt _damage, float _stopDelay, IconList.TYPE _damageType, bool _x2) => throw new NotImplementedException();
    public void ZombieDamage(float _targetX, Kb_BicInt _damage, float _stopDelay, IconList.TYPE _damageType, Vector3 _damagePoint, bool _x2) => throw new NotImplementedException();
    public void DamageKill() => throw new NotImplementedException();
    public void DamageKill(float _deley) => throw new NotImplementedException();
    public new void Death() => throw new NotImplementedException();

    public void OnFireDamage(Kb_BicInt _power, float _delay, float _duration) { }
    public void OnLightingDamage(Kb_BicInt _damage, float _delay, float _stun) { }
    public void OnElectricDamage(Kb_BicInt _power, float _delay) { }
    public void ShowStunFx(float _duration) { }
    public void SetStunActive(bool _state) => bSturnActive_Sub = _state;
    public void StunActive_Reset() => bSturnActive_Sub = StunActive;
    public void SetItemDropActive(bool _state) { }
    public bool isLife() => !CurrentHp.GetZero();
    public bool isFinishMode() => bFinishMode_Start;
    public bool FinishMode_Check() => false;
    public void OnFinishModeStart() { }
    public void DamageColl_Active(bool _state) { }
    public void ui_HpUpdate() { }
    public Vector3 GetWeakPoint() => throw new NotImplementedException();
    public Vector3 GetBodyPoint() => throw new NotImplementedException();
    /// Runs once at the zombie's death.
    public void Event_AddDeath(Delegate_Void _event) => throw new NotImplementedException();
    public void AddLinkFx(SceneObject _go) => go_LinkFxList.Add(_go);
    public void HideLinkFx() { }
}
