using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Everything that takes health from it, and what else a hit does.</summary>
public sealed partial class UnitZombie
{
    const int HealsOnHit = 105, LightningStrikes = 6;
    /// <summary>A hit that takes less of its health is told in small, and so is every hit on others while a boss is fought.</summary>
    const float Slight = 0.04f;
    /// <summary>So far from the middle of a boss's head his numbers begin, by his height: his chest and what he winds up with are as wide.</summary>
    const float HalfHead = 0.38f;

    /// <summary>Effects that hang on it.</summary>
    [NotAuthored] public readonly List<SceneObject> go_LinkFxList = [];
    /// <summary>Real seconds until the blow that hurts it now is seen to arrive.</summary>
    [NotAuthored] public float BlowIn;
    public bool bDamageCollState = true;
    [NotAuthored] public int LightingDamageNum;
    [NotAuthored] public Sequence? co_FIreDamage, co_LightingDamage, co_StunObj;

    /// <summary>A push or a stun would end the show in which a boss says his line and gets his name.</summary>
    bool MakesEntrance => bBoss && MainState == UNITACTION.sleep;

    /// <summary>A hit without a place strikes the body, which a tree doesn't feel.</summary>
    public void ZombieDamage(float _targetX, Kb_BicInt _damage, float _stopDelay, IconList.TYPE _damageType, bool _x2) =>
        ZombieDamage(_targetX, _damage, _stopDelay, _damageType, Tm.Position + new Vector3(0, 0.7f * Size.Y, 0), _x2);

    public void ZombieDamage(float _targetX, Kb_BicInt _damage, float _stopDelay, IconList.TYPE _damageType, Vector3 _damagePoint, bool _x2)
    {
        if (bTree && _damageType is not (IconList.TYPE.Damage_WeakPoint or IconList.TYPE.Damage_WeakPoint_Shadow)) return;
        DamageColl_Active(false);
        if (MainState == UNITACTION.death) return;
        if (bInvincibility)
        {
            ui_HpUpdate();
            return;
        }
        float stop = bSturnActive_Sub && bDamageStopDelayActive ? _stopDelay : 0;
        bool counts = _damageType == IconList.TYPE.Damage_WeakPoint && !bChallenge;
        int health = CurrentHp.GetHp();
        BaseDamage(_damage);
        if (stop > 0 || !isLife()) LeaveWall();
        if (!bTree) OnStun(stop, bSturnActive_Sub, true);
        if (isStun())
        {
            StopMoving();
            // a stun holds nobody in the air
            if (!Sleep && Fall_Check() == UNITACTION.fall) MainStateChange(UNITACTION.fall, true, "");
        }
        if (counts) Quest_Manager.Instance.AddZombieDamage_Weakpoint();
        ui_HpUpdate();
        float lost = HpAmount * (health - CurrentHp.GetHp());
        bool slight = !bBoss && (Manager.Instance.Display is { TellsOfBoss: true } || isLife() && lost < Slight);
        Manager.Instance.Icons?.ShowIconDamage(_damageType, _damagePoint, _damage.GetString_LocaldUnit(2), _x2,
            new(bTree ? null : GetTm(BIP.Head), bBoss ? OverHit(_damagePoint) : BarHeight) { IsSlight = slight, HalfHead = bBoss ? HalfHead * Size.Y : 0, Lost = lost, Late = BlowIn });
        HitFlash.Show(Object, HitFlash.Struck, _damagePoint, BlowIn);
        if (isLife())
        {
            Figure.Flinch(_targetX, _stopDelay, (_damagePoint.Y - Tm.Position.Y) / Size.Y, lost);
            HealGunner(HealsOnHit);
            Manager.Instance.OnCameraShake(0.01f, 0.3f, false);
            if (bBoss) Phase_Check();
        }
        else
        {
            Throw(_targetX, _stopDelay);
            Death();
            if (counts) Quest_Manager.Instance.AddZombieKill_Weakpoint();
        }
        bMove = true;
    }

    /// <summary>How far above a boss's head a number stands that is right over the place that was hit: below 0, so that it is before his belly and his eyes are seen.</summary>
    float OverHit(Vector3 hit)
    {
        const float Over = 0.08f, Least = 0.26f, Chin = 0.14f;
        float head = GetTm_Pos(BIP.Head).Y - Tm.Position.Y;
        return MathF.Min(MathF.Max(hit.Y - Tm.Position.Y + Over * Size.Y, Least * Size.Y), head - Chin * Size.Y) - head;
    }

    public void BaseDamage(Kb_BicInt _damage) => CurrentHp.SubCount(_damage);

    static void HealGunner(int rune)
    {
        var manager = Manager.Instance;
        if (manager.sc_Player && Rune_Manager.Instance.GetRuneTotalValue(rune) > 0) manager.sc_Player.Heal_Rune(rune);
    }

    public override void OnDamageMove(float _targetPosX, float _speed, bool _attackState, bool _ignoreIsAttack)
    {
        if (!isLife() || bTree || MakesEntrance) return;
        LeaveWall();
        base.OnDamageMove(_targetPosX, _speed, _attackState, _ignoreIsAttack || bSturnActive_Sub);
        if (bDamageMove) StopMoving();
    }

    /// <summary>A climber hangs with its middle on the wall, where no ray would find the wall that it is pushed into.</summary>
    void LeaveWall()
    {
        if (!isClimb() && MainState != UNITACTION.moveLerp) return;
        int way = GetUse_Dir(Dir, false);
        if (!Rays.Cast(Tm.Position + new Vector3(-way * SizeHalf.X, 0.01f, 0), new(way, 0, 0), Size.X, Info.CollType_Bg, out RayHit3D)) return;
        UnitPos.X = RayHit3D.Point.X - way * SizeHalf.X;
        Tm.Position = GetPosition();
    }

    /// <summary>Struck in the middle of a leap, it comes down where it is; on its way into the street, it is there.</summary>
    void StopMoving()
    {
        if (!GetMoveLerpActive()) return;
        LerpStop();
        UnitPos.Z = Math.Clamp(UnitPos.Z, -LaneWidth, LaneWidth);
    }

    /// <summary>Burns until it is dead.</summary>
    public void OnFireDamage(Kb_BicInt _power, float _delay, float _duration)
    {
        KB_StopCoroutine(co_FIreDamage);
        co_FIreDamage = KB_StartCoroutine(IE_FireDamage(_power, _delay));
    }

    IEnumerator<Wait> IE_FireDamage(Kb_BicInt power, float delay)
    {
        do
        {
            yield return Wait.Seconds(delay);
            ZombieDamage(Manager.Instance.GetPlayerPosX(), power, 0, IconList.TYPE.Damage, false);
            EndBy(ZombieFigure.ByFire);
            HangFx("fx_FireDamage_01");
        }
        while (isLife());
    }

    public void OnLightingDamage(Kb_BicInt _damage, float _delay, float _stun)
    {
        LightingDamageNum = 0;
        LightingDamage(_damage, _delay, _stun);
    }

    public void LightingDamage(Kb_BicInt _damage, float _delay, float _stun)
    {
        KB_StopCoroutine(co_LightingDamage);
        co_LightingDamage = KB_StartCoroutine(IE_LightingDamage(_damage, _delay, _stun));
    }

    IEnumerator<Wait> IE_LightingDamage(Kb_BicInt damage, float delay, float stun)
    {
        while (LightingDamageNum < LightningStrikes)
        {
            yield return Wait.Seconds(delay);
            LightingDamageNum++;
            HangFx("fx_ElectricDamage_02");
            ZombieDamage(Manager.Instance.GetPlayerPosX(), damage, stun, IconList.TYPE.Damage, false);
            EndBy(ZombieFigure.ByCurrent);
        }
    }

    [Agreed]
    public void OnElectricDamage(Kb_BicInt _power, float _delay)
    {
        if (MainState == UNITACTION.stop || MakesEntrance || !StunActive && bSturnActive_Sub) return;
        PoolManager.Instance.Show_ObjectPool("fx_ElectricDamage_01", Tm.Position + new Vector3(0, 0.5f * Size.Y, 0));
        DamageColl_Active(false);
        BaseDamage(_power);
        OnStun(_delay, bSturnActive_Sub, true);
    }

    void HangFx(string name)
    {
        if (PoolManager.Instance.Show_ObjectPool_Go(name, Tm.Position) is not { } effect) return;
        effect.SetParent(Tm);
        Info.TransformLocalReset(effect);
        AddLinkFx(effect);
    }

    public void AddLinkFx(SceneObject _go) => go_LinkFxList.Add(_go);

    /// <summary>Gives them back, unless somebody else has borrowed them since.</summary>
    public void HideLinkFx()
    {
        foreach (var effect in go_LinkFxList)
        {
            if (!effect || effect.Parent != Tm) continue;
            effect.On = false;
            effect.SetParent(PoolManager.Instance.tm_Unit, false);
        }
        go_LinkFxList.Clear();
    }

    public void ShowStunFx(float _duration)
    {
        if (!go_fx_Stun)
        {
            Log.Error("go_fx_Stun NULL");
            return;
        }
        if (!go_fx_Stun.On)
        {
            ThinStars(go_fx_Stun);
            go_fx_Stun.On = true;
            if (BlowIn > 0 && go_fx_Stun.Get<Effect>() is { } stars && stars) stars.Await(BlowIn);
        }
        KB_StopCoroutine(co_StunObj);
        co_StunObj = Run(_duration, static (zombie, _) => ((UnitZombie)zombie).HideStunFx());
    }

    /// <summary>Where others are dazed already, fewer and smaller stars do.</summary>
    void ThinStars(SceneObject stars)
    {
        const float Near = 2.5f;
        if (stars.Get<Effect>() is not { } effect || !effect) return;
        int dazed = 0;
        foreach (var other in Manager.Instance.ZombieList)
            if (other.go_fx_Stun is { } theirs && theirs && theirs.On && MathF.Abs(other.UnitPos.X - UnitPos.X) < Near) dazed++;
        (effect.Share, effect.Grain) = dazed switch { 0 => (1, 1), 1 => (0.6f, 0.9f), _ => (0.3f, 0.8f) };
    }

    void HideStunFx()
    {
        if (go_fx_Stun) go_fx_Stun.On = false;
    }

    public void SetStunActive(bool _state) => bSturnActive_Sub = _state;
    public void StunActive_Reset() => bSturnActive_Sub = StunActive;
    public bool isLife() => !CurrentHp.GetZero();

    /// <summary>Who has been hit lets the next ray through, until the next frame.</summary>
    public void DamageColl_Active(bool _state)
    {
        bDamageCollState = _state;
        for (int i = 0; i < DamageColl_List.Count; i++) DamageColl_List[i].Enabled = _state;
        if (!_state) Run(0, hitAgain);
    }

    static readonly Action<Component, int> hitAgain = static (zombie, _) => ((UnitZombie)zombie).DamageColl_On();

    void DamageColl_On()
    {
        // shots fly over the fallen, to who comes behind them
        if (isLife()) DamageColl_Active(true);
    }

    /// <summary>A place on the stage where it can be hurt most, and where at all.</summary>
    [Agreed] public Vector3 GetWeakPoint() => bWeakPoint && tm_WeakPointPos ? tm_WeakPointPos.Position : GetBodyPoint();
    public Vector3 GetBodyPoint() => GetTm_Pos(BIP.Pelvis);

    /// <summary>His boxes stay upright on the floor, however a clip lifts and bends him: a hit shows on the body that is drawn, not in the air beside it.</summary>
    public Vector3 SeenAt(Vector3 hit)
    {
        const float Ankle = 0.15f, Thick = 0.13f, Crown = 0.5f;
        hit += Figure.Aside;
        if (GetTm(BIP.Foot_L) is not { } left || !left || GetTm(BIP.Foot_R) is not { } right || !right) return hit;
        Vector3 hips = GetBodyPoint(), neck = GetTm_Pos(BIP.Head), feet = (left.Position + right.Position) / 2;
        float lowest = MathF.Min(MathF.Min(left.Position.Y, right.Position.Y), MathF.Min(hips.Y, neck.Y));
        hit.Y += MathF.Max(lowest - Tm.Position.Y - Ankle * Size.Y, 0);
        Vector2 at = new(hit.X, hit.Y), low = Nearest(at, feet, hips), high = Nearest(at, hips, neck + Crown * (neck - hips));
        Vector2 bone = MathF.Abs(at.Y - low.Y) < MathF.Abs(at.Y - high.Y) ? low : high, away = at - bone;
        float reach = Thick * Size.Y / MathF.Max(away.Length(), 1e-5f);
        return reach >= 1 ? hit : new(bone + away * reach, hit.Z);
    }

    /// <summary>Where a shot that met him there leaves him again: at the edge of his body that is turned away from the gunner, and behind it, so that nothing hides how he takes it.</summary>
    public Vector3 FarSide(Vector3 hit, DIR shot)
    {
        const float Wide = 0.2f, Deep = 0.26f, Crown = 0.5f;
        if (bTree || GetTm(BIP.Head) is not { } neck || !neck) return hit;
        Vector3 hips = GetBodyPoint();
        Vector2 middle = Nearest(new(hit.X, hit.Y), hips, neck.Position + Crown * (neck.Position - hips));
        return new(middle.X + GetUse_Dir(shot, false) * Wide * Size.Y, hit.Y, hit.Z + Deep * Size.Y);
    }

    /// <summary>The point between two bones that is nearest to this one, above all in height: who is hit in the chest leans away with that.</summary>
    static Vector2 Nearest(Vector2 at, Vector3 from, Vector3 to)
    {
        Vector2 aside = new(0.2f, 1), start = new(from.X, from.Y), way = new Vector2(to.X, to.Y) - start, seen = way * aside;
        return start + way * Math.Clamp(Vector2.Dot((at - start) * aside, seen) / MathF.Max(seen.LengthSquared(), 1e-6f), 0, 1);
    }
}
