using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

public sealed partial class UnitZombie
{
    [NotAuthored] public readonly List<SceneObject> go_LinkFxList = [];

    public bool bDamageCollState = true;

    /// A hit without a place strikes the body, which a tree doesn't feel.
    public void ZombieDamage(float _targetX, Kb_BicInt _damage, float _stopDelay, IconList.TYPE _damageType, bool _x2) =>
        ZombieDamage(_targetX, _damage, _stopDelay, _damageType, Tm.Position + new Vector3(0, 0.7f * Size.Y, 0), _x2);

    public void ZombieDamage(float _targetX, Kb_BicInt _damage, float _stopDelay, IconList.TYPE _damageType, Vector3 _damagePoint, bool _x2)
    {
        if (bTree && _damageType is not (IconList.TYPE.Damage_WeakPoint or IconList.TYPE.Damage_WeakPoint_Shadow)) return;
        DamageColl_Active(false);
        if (MainState == EnumList.UNITACTION.death) return;
        if (bInvincibility)
        {
            ui_HpUpdate();
            return;
        }
        float stop = bSturnActive_Sub && bDamageStopDelayActive ? _stopDelay : 0;
        BaseDamage(_damage);
        if (!bTree) OnStun(stop, bSturnActive_Sub, true);
        ui_HpUpdate();
        Manager.Instance.Icons?.ShowIconDamage(_damageType, _damagePoint, _damage.GetString_LocaldUnit(2), _x2);
        if (!isLife()) Death();
    }

    public void BaseDamage(Kb_BicInt _damage) => CurrentHp.SubCount(_damage);

    public void DamageKill()
    {
        if (MainState == EnumList.UNITACTION.death) return;
        CurrentHp.Init();
        Death();
    }

    public void DamageKill(float _deley) => throw new NotImplementedException();

    public new void Death() => base.Death();

    public override void OnDamageMove(float _targetPosX, float _speed, bool _attackState, bool _ignoreIsAttack)
    {
        if (isLife() && !bTree) base.OnDamageMove(_targetPosX, _speed, _attackState, _ignoreIsAttack || bSturnActive_Sub);
    }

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

    /// Who has been hit lets the next ray through, until the next frame.
    public void DamageColl_Active(bool _state)
    {
        bDamageCollState = _state;
        for (int i = 0; i < DamageColl_List.Count; i++) DamageColl_List[i].Enabled = _state;
        if (!_state) KB_StartCoroutine(IE_DamageColl_On());
    }

    IEnumerator<Wait> IE_DamageColl_On()
    {
        yield return Wait.Frame;
        DamageColl_Active(true);
    }

    public void ui_HpUpdate() { }
    public Vector3 GetWeakPoint() => throw new NotImplementedException();
    public Vector3 GetBodyPoint() => throw new NotImplementedException();
    /// Runs once at the zombie's death.
    public void Event_AddDeath(Delegate_Void _event) => throw new NotImplementedException();
    public void AddLinkFx(SceneObject _go) => go_LinkFxList.Add(_go);
    public void HideLinkFx() { }
}
