using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What shots meet, and what that does. Whoever is hit lets rays through until the next frame: so a ray that is cast again pierces.</summary>
public partial class UnitPlayer
{
    const int MostCasts = 100, FanRays = 5;
    /// <summary>Its shots blast.</summary>
    internal const int Revolver = 2;
    const float SplashReach = 0.5f, StopScale = 0.05f, Pellet = 0.5f, MostGrown = 1.6f, Strong = 1.3f;

    /// <summary>Climb areas, hints and switches stop no bullet.</summary>
    private protected static readonly int shotLayers = Info.CollType_Bg | Info.CollType_Zombie;

    /// <summary>How far the last one was that a ray struck.</summary>
    float farthest;

    static ReadOnlySpan<float> FanHeights => [0, 0.6f, 0.3f, -0.3f, -0.6f];

    /// <summary>Draws the powers of the shots to come.</summary>
    public void PlayerRandomPower_Update()
    {
        for (int i = 0; i < RolledPowers; i++)
        {
            Random_Power0[i] = Kb_BicInt.GetRandom(Power_Min[0], Power_Max[0]);
            Random_Power1[i] = Kb_BicInt.GetRandom(Power_Min[1], Power_Max[1]);
        }
    }

    /// <summary>One of them: read it, never change it.</summary>
    public Kb_BicInt GetRandomPower(int _attackBtnNum)
    {
        RandomPowerNum = Rng.Int(0, RolledPowers);
        return (_attackBtnNum == 0 ? Random_Power0 : Random_Power1)[RandomPowerNum];
    }

    // The first shot of an attack strikes at once, those behind it follow as sequences.

    public void OneHit_AttackType_Detail(float _delay, int _attackType, int _attackBtnNum, Vector3 _startPos, Vector3 _dir, float _length)
    {
        if (_delay <= 0) FirstHit(_attackType, _attackBtnNum, _startPos, _dir, _length);
        else KB_StartCoroutine(IE_OneHit_AttackType_Detail(_delay, _attackType, _attackBtnNum, _startPos, _dir, _length));
    }

    public IEnumerator<Wait> IE_OneHit_AttackType_Detail(float _delay, int _attackType, int _attackBtnNum, Vector3 _startPos, Vector3 _dir, float _length)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        FirstHit(_attackType, _attackBtnNum, _startPos, _dir, _length);
    }

    public void PowerShotHit_AttackType_Detail(float _delay, int _attackType, int _attackBtnNum, Vector3 _startPos, Vector3 _dir, float _length)
    {
        if (_delay <= 0) PowerShot(_attackType, _attackBtnNum, _startPos, _dir, _length);
        else KB_StartCoroutine(IE_PowerShotHit_AttackType_Detail(_delay, _attackType, _attackBtnNum, _startPos, _dir, _length));
    }

    public IEnumerator<Wait> IE_PowerShotHit_AttackType_Detail(float _delay, int _attackType, int _attackBtnNum, Vector3 _startPos, Vector3 _dir, float _length)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        PowerShot(_attackType, _attackBtnNum, _startPos, _dir, _length);
    }

    public void ShotgunHit_AttackType_Detail(float _delay, int _attackType, int _attackBtnNum, Vector3 _startPos, Vector3 _dir, float _length)
    {
        if (_delay <= 0) Shotgun(_attackType, _attackBtnNum, _startPos, _dir, _length);
        else KB_StartCoroutine(IE_ShotgunHit_AttackType_Detail(_delay, _attackType, _attackBtnNum, _startPos, _dir, _length));
    }

    public IEnumerator<Wait> IE_ShotgunHit_AttackType_Detail(float _delay, int _attackType, int _attackBtnNum, Vector3 _startPos, Vector3 _dir, float _length)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        Shotgun(_attackType, _attackBtnNum, _startPos, _dir, _length);
    }

    public void LaserHit_AttackType_Detail(int _attackType, int _attackBtnNum, Vector3 _startPos, Vector3 _dir, float _length)
    {
        if (_attackType == 0) Laser(_attackType, _attackBtnNum, _startPos, _dir, _length);
        else KB_StartCoroutine(IE_LaserHit_AttackType_Detail(_attackType, _attackBtnNum, _startPos, _dir, _length));
    }

    public IEnumerator<Wait> IE_LaserHit_AttackType_Detail(int _attackType, int _attackBtnNum, Vector3 _startPos, Vector3 _dir, float _length)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_attackType * 0.1f);
        Laser(_attackType, _attackBtnNum, _startPos, _dir, _length);
    }

    /// <summary>Bursts on the zombie that it strikes.</summary>
    void PowerShot(int attackType, int slot, Vector3 start, Vector3 way, float length)
    {
        if (!FirstHit(attackType, slot, start, way, length)) return;
        HitStop(0.06f);
        Vector3 center = RayHit3D.Point;
        for (int i = 0; i < 2 * FanRays; i++)
            Pierce(attackType, slot, center, Fan(length * (i < FanRays ? way.X : -way.X), i % FanRays), SplashReach, i == 0, true, false);
    }

    /// <summary>A fan of pellets that go through whole rows.</summary>
    void Shotgun(int attackType, int slot, Vector3 start, Vector3 way, float length)
    {
        // whoever is struck lets the pellets behind it through, yet they are seen to end in him, as they do at a wall or a shield
        Span<Vector3> bodies = stackalloc Vector3[FanRays];
        Span<float> ends = stackalloc float[FanRays];
        for (int i = 0; i < FanRays; i++)
        {
            ends[i] = length;
            if (!Rays.Cast(start, Fan(length * way.X, i), length, shotLayers, out RayHit3D)) continue;
            ends[i] = RayHit3D.Distance;
            if (ZombieHit() is { } zombie) bodies[i] = zombie.SeenAt(RayHit3D.Point) - start;
        }
        bool struck = false;
        for (int i = 0; i < FanRays; i++)
        {
            Vector3 pellet = Fan(length * way.X, i);
            farthest = 0;
            struck |= Pierce(attackType, slot, start, pellet, length, i == 0, false, false);
            if (bodies[i] != default) ShowInBody(start, Vector3.Normalize(bodies[i]), bodies[i].Length());
            else ShowTracer(start, pellet, ends[i], Pellet);
        }
        if (struck) HitStop(0.05f);
    }

    /// <summary>It ends in the first body; a thin rest goes on to the last one that it strikes behind that.</summary>
    void ShowInBody(Vector3 start, Vector3 pellet, float body)
    {
        const float Deep = 0.08f, Rest = 0.2f;
        ShowTracer(start, pellet, body + Deep, Pellet);
        if (farthest > body + Deep) Tracer.Show(start + pellet * (body + Deep), start + pellet * farthest, Rest);
        else if (farthest == 0) ShowHit("fx_pellet", start + pellet * body, pellet.X < 0 ? DIR.Left : DIR.Right);
    }

    void ShowTracer(Vector3 start, Vector3 way, float length, float strength) => Tracer.Show(start, start + way * length, strength, Muzzle);

    /// <summary>One beam through a whole row.</summary>
    void Laser(int attackType, int slot, Vector3 start, Vector3 way, float length)
    {
        Pierce(attackType, slot, start, way, length, true, false, attackType == ATTACK_TYPE_SHADOW);
        if (Muzzle is { } gunEnd) ShotBeam.Stop(gunEnd, RayHit3D.Box ? RayHit3D.Point : null, OwnerOfHit<UnitZombie>());
    }

    static Vector3 Fan(float x, int ray) => Vector3.Normalize(new(x, FanHeights[ray], 0));

    /// <summary>Strikes the first thing on its way. True when it was a zombie.</summary>
    bool FirstHit(int attackType, int slot, Vector3 start, Vector3 way, float length)
    {
        bool met = Rays.Cast(start, way, length, shotLayers, out RayHit3D);
        Vector3 seen = met && ZombieHit() is { } zombie ? zombie.SeenAt(RayHit3D.Point) - start : way * (met ? RayHit3D.Distance : length);
        ShowTracer(start, Vector3.Normalize(seen), seen.Length(), 1);
        return met && Strike(attackType, slot, true, RollPower(slot, attackType == ATTACK_TYPE_SHADOW));
    }

    /// <summary>Strikes all zombies up to the first wall, each with a power of its own.</summary>
    bool Pierce(int attackType, int slot, Vector3 start, Vector3 way, float length, bool findsWeakPoints, bool plain, bool slows)
    {
        bool struck = false;
        Box? last = null;
        for (int i = 0; i < MostCasts; i++)
        {
            // who can't be hurt there stays in the way
            if (!Rays.Cast(start, way, length, shotLayers, out RayHit3D) || RayHit3D.Box == last) return struck;
            last = RayHit3D.Box;
            bool critical = false;
            if (plain) Power.Set(GetRandomPower(slot));
            else critical = RollPower(slot, false);
            var zombie = ZombieHit();
            float distance = RayHit3D.Distance;
            if (!Strike(attackType, slot, findsWeakPoints, critical)) return struck;
            (struck, farthest) = (true, distance);
            if (slows && Rng.Int(1, 101) <= SlowAttackValue[slot]) zombie!.OnSpeedDown(0.5f, 0.5f);
        }
        return struck;
    }

    /// <summary>Sets the power of the next hit. True when it is a critical one.</summary>
    bool RollPower(int slot, bool shadow)
    {
        Power.Set(GetRandomPower(slot));
        bool critical = Rng.Int(1, 101) <= DoublePowerValue[slot];
        if (critical) Power.SetMul(2);
        if (shadow && ShadowPowerValue[slot] > 1) Power.SetMul_float(ShadowPowerValue[slot]);
        if (isJump() && JumpShot[slot]) Power.SetMul_float(JumpShotPower[slot]);
        return critical;
    }

    UnitZombie? ZombieHit() => RayHit3D.Tag is "Body" or "WeakPoint" ? OwnerOfHit<UnitZombie>() : null;

    /// <summary>Boxes that are hit hang below what they belong to.</summary>
    T? OwnerOfHit<T>() where T : Component => RayHit3D.Parent is { } owner ? owner.Get<T>() : null;

    /// <summary>Hurts the zombie that the ray met; false, and sparks, when it was anything else.</summary>
    bool Strike(int attackType, int slot, bool findsWeakPoints, bool critical)
    {
        if (ZombieHit() is not { } zombie)
        {
            var behindShield = OwnerOfHit<UnitZombie>();
            ShowHit(behindShield ? "fx_strike_metal" : OwnerOfHit<LifeObj>() is { } thing ? thing.Struck : GunNum[slot] == Info.GUNNUM_LAZER ? "fx_beam_end"
                : RayHit3D.Box is { } ground && ground.Object.Get<Surface>() is { } surface ? surface.Struck : ShowFx_attack_w[0], behindShield ? OnShield(behindShield!) : RayHit3D.Point, Dir);
            if (behindShield) behindShield.Figure.Flinch(UnitPos.X, GunStun[slot]);
            return false;
        }
        DIR side = Tm.Position.X > RayHit3D.Point.X ? DIR.Left : DIR.Right;
        bool beam = GunNum[slot] == Info.GUNNUM_LAZER;
        Vector3 seen = zombie.SeenAt(RayHit3D.Point);
        // a beam is seen all its way, so it goes in and out at its own height
        if (beam) seen.Y = RayHit3D.Point.Y;
        if (findsWeakPoints && RayHit3D.Tag == "WeakPoint") Hit_Weakpoint(attackType, zombie, slot, seen, Power, GunStun[slot], side, critical);
        else Hit_Body(attackType, zombie, slot, seen, Power, GunStun[slot], side, critical);
        // who is struck by a beam glows along his edges, and its dead do so in a way of their own
        if (beam && zombie.isLife()) HitFlash.Show(zombie.Object, HitFlash.Beamed, seen);
        Hit_SpecialAbiliy(zombie, GunNum[slot]);
        return true;
    }

    /// <summary>Where that shield is seen, and never nearer than the end of his gun: the box of who touches him begins inside him.</summary>
    Vector3 OnShield(UnitZombie bearer)
    {
        const float Gun = 0.46f;
        Vector3 hit = RayHit3D.Point + bearer.Figure.Aside;
        int way = bearer.UnitPos.X < UnitPos.X ? -1 : 1;
        return hit with { X = UnitPos.X + way * MathF.Max((hit.X - UnitPos.X) * way, Gun) };
    }

    public void Hit_Body(int _attackType, UnitZombie _zombie, int _attackBtnNum, Vector3 _hitPoint, Kb_BicInt _power, float _stun, DIR _fxDir, bool _x2)
    {
        Hurt(_attackType, _zombie, _hitPoint, _power, _stun, _x2, IconList.TYPE.Damage, IconList.TYPE.Damage_Shadow);
        ShowStrike(_zombie, GunNum[_attackBtnNum], _hitPoint, _fxDir, Grown(_zombie));
    }

    /// <summary>What flies where a shot goes in, and on the far side.</summary>
    void ShowStrike(UnitZombie zombie, int gun, Vector3 hit, DIR way, float size)
    {
        if (ShowEnd(zombie.EndBy(gun), zombie, way)) return;
        // a beam tears nothing off him: it burns its way in, and on a giant that is to be told from afar
        const float Flares = 1.5f;
        bool beam = gun == Info.GUNNUM_LAZER;
        if (beam)
        {
            if (ShowHit("fx_beam_in", hit, way, zombie.bBoss ? size * Flares : size, thick: Thickness(zombie)) is { } flare) flare.Get<OnBody>()!.Hold(zombie);
        }
        else ShowHit(zombie.Struck, InBody(zombie, hit, way), way, size, zombie.Figure.Lint, zombie.Figure.Goo, thick: Thickness(zombie));
        // a giant is too thick for small bullets
        if (!zombie.bBoss || gun != Info.GUNNUM_SMG) ShowHit(StrikeOf(gun), zombie.FarSide(hit, way), way, size, zombie.Figure.Lint, zombie.Figure.Goo);
    }

    /// <summary>The picture in which a shot strikes shows small ones thrown back already.</summary>
    Vector3 InBody(UnitZombie zombie, Vector3 hit, DIR shot)
    {
        const float Thrown = 0.11f;
        return zombie.bBoss ? hit : hit + new Vector3(GetUse_Dir(shot, false) * Thrown, 0, 0);
    }

    /// <summary>The last blow has a burst of its own, in place of those of all others.</summary>
    static bool ShowEnd(string? effect, UnitZombie zombie, DIR dir, float late = 0)
    {
        if (effect is null) return false;
        ShowHit(effect, zombie.GetBodyPoint(), dir, own: zombie.Figure.Goo, late: late);
        return true;
    }

    public void Hit_Weakpoint(int _attackType, UnitZombie _zombie, int _attackBtnNum, Vector3 _hitPoint, Kb_BicInt _power, float _stun, DIR _fxDir, bool _x2)
    {
        _power.SetMul(Math.Max((int)(GunWeakPoint_Power[_attackBtnNum] + _zombie.WeakPoint_Damage), 2));
        Hurt(_attackType, _zombie, _hitPoint, _power, _stun, _x2, IconList.TYPE.Damage_WeakPoint, IconList.TYPE.Damage_WeakPoint_Shadow);
        ShowHit("fx_damage_weakpoint_01", _zombie.FarSide(_hitPoint, _fxDir), _fxDir, Grown(_zombie));
        ShowStrike(_zombie, GunNum[_attackBtnNum], _hitPoint, _fxDir, Grown(_zombie) * Strong);
    }

    /// <summary>Where it strikes, too, each kind of gun is known at a glance.</summary>
    static string StrikeOf(int gun) => gun switch
    {
        Info.GUNNUM_SMG => "fx_strike_burst",
        Revolver => "fx_strike_blast",
        Info.GUNNUM_SHOTGUN => "fx_strike_pellets",
        Info.GUNNUM_LAZER => "fx_strike_beam",
        _ => "fx_strike_bullet"
    };

    /// <summary>How large a hit on him is: on a giant it is a giant's.</summary>
    float Grown(UnitZombie zombie) => Math.Clamp(MathF.Sqrt(zombie.Size.Y / Size.Y), 1, MostGrown);

    /// <summary>How much nearer to the viewer the skin of a giant is than a common one's: what shows a hit would be inside him.</summary>
    static float Thickness(UnitZombie zombie)
    {
        const float Deep = 0.34f, Common = 0.2f;
        return MathF.Max(Deep * zombie.Size.Y - Common, 0);
    }

    /// <summary>The extra shot of a double attack does half the damage.</summary>
    void Hurt(int attackType, UnitZombie zombie, Vector3 point, Kb_BicInt power, float stun, bool critical, IconList.TYPE first, IconList.TYPE shadow)
    {
        if (attackType is not (ATTACK_TYPE_NORMAL or ATTACK_TYPE_SHADOW)) return;
        if (attackType == ATTACK_TYPE_SHADOW) power.SetMul_float(0.5f);
        zombie.ZombieDamage(UnitPos.X, power, stun, attackType == ATTACK_TYPE_SHADOW ? shadow : first, point, critical);
    }

    /// <summary>`own` is the colour of what he wears, `wet` that of what is in him.</summary>
    [Living]
    static SceneObject? ShowHit(string effect, Vector3 point, DIR dir, float size = 1, Color? own = null, Color? wet = null, float late = 0, float thick = 0)
    {
        // its particles are nearer to the viewer, and are to be seen right there
        Vector3 near = Manager.Instance.InFront(point, Manager.Front + thick);
        if (PoolManager.Instance.Show_ObjectPool_Go(effect, near with { Z = near.Z + Manager.Front }) is not { } burst) return null;
        burst.LocalScale = new(size);
        burst.LocalRotation = Info.GetRotationDir(dir);
        if (burst.Get<Effect>() is not { } bits || !bits) return burst;
        if (own is { } color) (bits.Own, bits.Wet) = (color, wet ?? color);
        if (late > 0) bits.Await(late);
        return burst;
    }

    /// <summary>Heavy guns push.</summary>
    public void Hit_SpecialAbiliy(UnitZombie _zombie, int _gunNum)
    {
        if (_gunNum is 2 or 3) _zombie.OnDamageMove(UnitPos.X, 1, false, false);
    }

    /// <summary>The world holds its breath, so that a heavy blow is felt. Slow motion of others has the right of way.</summary>
    void HitStop(float seconds)
    {
        if (Type != UNITTYPE.Player || Clock.Scale != 1) return;
        Clock.Scale = StopScale;
        Manager.Instance.Run(Manager.Instance.IE_TimeScale_Deley(seconds, StopScale));
    }
}
