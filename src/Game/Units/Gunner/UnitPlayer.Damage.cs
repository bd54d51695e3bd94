using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What hurts the gunner, what protects him, how he is thrown and how he dies.</summary>
public partial class UnitPlayer
{
    const int LeastDamage = 5;
    const float JumpProtection = 0.2f, ThrowProtection = 2, ThrowRise = 0.3f;
    /// <summary>Share of his health from which on a blow throws him back.</summary>
    const float HeavyBlow = 0.08f;
    /// <summary>How hard a blow throws his chest and head, and at which part of his height it strikes.</summary>
    const float Smart = 15, Chin = 0.78f;
    const string PoisonFx = "fx_PosionDamage_01";

    static readonly Color healthy = new(0, 1, 0), poisoned = Info.GetColor(255, 0, 255);

    /// <summary>Whether the game is lost with this one.</summary>
    private protected virtual bool DeathEndsGame => true;

    /// <summary>With the check on, the short protection after jumps and throws counts.</summary>
    public virtual void Damage(int _damage, DIR _targetDir, bool _noDamageCheck)
    {
        var manager = Manager.Instance;
        if (MainState == UNITACTION.death || manager.IsWon || bResurrection_NoDamage || _noDamageCheck && bNoDamage) return;
        if (GetDodge())
        {
            Icons?.ShowIcon(IconList.TYPE.Dodge, FOLLOWTYPE.Pos, GetTm_Pos(BIP.Head) + new Vector3(0, 0.3f, 0), -1);
            return;
        }
        Sound.Instance.Play(Sound.SOUNDMENU.Damage_Pc);
        HitFlash.Show(Object, HitFlash.Hurt);
        int lost = (int)MathF.Max((_damage - Def) * DefPercent, LeastDamage);
        CurrentHp = h_CurrentHp - lost;
        if (h_CurrentHp <= 0)
        {
            Death();
            return;
        }
        Flinch(_targetDir, lost);
        hurts = PainTime;
        ShowDamageFx(_targetDir);
        manager.ShowDamageBg(_targetDir, IsWeak);
        manager.OnHpShake();
        manager.OnCameraShake(CAMERASHAKE.middle, false);
        manager.Hp_Update(h_CurrentHp);
    }

    /// <summary>A blow that goes this way is seen on him, whatever he does, and stops nothing of it.</summary>
    private protected void Flinch(DIR way, int lost)
    {
        if (!sc_UnitAnimation) return;
        bool front = way is DIR.Left or DIR.Right && way != Dir, heavy = lost > Hp * HeavyBlow;
        struggles = false;
        sc_UnitAnimation.Wince(front ? Smart : -Smart, Chin, false);
        sc_UnitAnimation.Jolt(HandsHold ? "blow_held" : front ? heavy ? "blow_front_heavy" : "blow_front" : heavy ? "blow_back_heavy" : "blow_back");
    }

    /// <summary>A giant's blow carries his body off and he comes back into it, unless something stands behind him: he himself never left his place.</summary>
    internal void Reel(DIR way)
    {
        const float Room = 0.65f;
        if (!sc_UnitAnimation || HandsHold || bDamageFly || MainState == UNITACTION.death) return;
        var stops = GetDamageStopPosX(way);
        float x = Tm.Position.X, room = way == DIR.Left ? x - stops.X : stops.Y - x;
        if (room > Room) sc_UnitAnimation.Jolt(way == Dir ? "blow_back_giant" : "blow_front_giant");
    }

    bool HandsHold => isClimb() || MainState is UNITACTION.climb_end or UNITACTION.push or UNITACTION.sit_move or UNITACTION.sit_idle;

    /// <summary>What his hands do beside all else, if they are free.</summary>
    void Handle(string clip)
    {
        if (sc_UnitAnimation && !HandsHold) sc_UnitAnimation.Jolt(clip);
    }

    public void DamageKill() => Death();

    public new void Death()
    {
        if (MainState == UNITACTION.death) return;
        var manager = Manager.Instance;
        Sound.Instance.Play(Sound.SOUNDMENU.Death_Pc);
        CurrentHp = 0;
        LetGo();
        if (go_fx_Move) go_fx_Move.On = false;
        if (DeathEndsGame)
        {
            manager.YouDie();
            manager.Hp_Update(0);
            manager.OnHpShake();
            manager.OnCameraShake(CAMERASHAKE.middle, false);
        }
        base.Death();
        run_UpperBody();
        if (sc_ItemAttach && sc_ItemAttach.Equip == EQUIPWEAPON.Hammer) sc_ItemAttach.FreeHands(true);
    }

    public override void MainStateChange(UNITACTION _type, bool _showPlay, string _playShow)
    {
        base.MainStateChange(_type, _showPlay, _playShow);
        FigureTime_Update();
    }

    /// <summary>With his death the time comes to a halt, but not his fall.</summary>
    void FigureTime_Update()
    {
        if (DeathEndsGame && sc_UnitAnimation && sc_UnitAnimation.sc_Ani) sc_UnitAnimation.sc_Ani.RealTime = MainState == UNITACTION.death;
    }

    /// <summary>Ends a climb, a scripted move and the wait after a blow: left running, they would block or take the controls later.</summary>
    void LetGo()
    {
        // below a ledge he is in the wall already, and would lie in the air
        if (MainState == UNITACTION.climb_end && ClimbEndState == 0) UnitPos = Tm.Position = Tm.Position with { X = ClimbEnd_StartPos.X };
        if (isClimb() || GetMoveLerpActive()) ClimbButtons(DIR.None, DIR.None);
        LerpStop();
        KB_StopCoroutine(co_MainChange);
        SubStateChange(UNITACTION.idle);
    }

    public void ShowDamageFx(DIR _dir) => PoolManager.Instance.Show_ObjectPool(_dir == DIR.Right ? "fx_ChrDamage_01" : "fx_ChrDamage_02", GetPosition());

    public bool GetDodge() => Rng.Int(0, 101) < DodgePercent;

    [Agreed] public bool isNoDamage() => bNoDamage;

    public void SetNoDamage(bool _state, float _time)
    {
        bNoDamage = _state;
        NoDamageTime = _time;
    }

    public void run_NoDamage_Update()
    {
        if (!bNoDamage) return;
        NoDamageTime -= Clock.Delta;
        if (NoDamageTime < 0) bNoDamage = false;
    }

    [Agreed] public bool isResurrection_NoDamage() => bResurrection_NoDamage;

    public void SetResurrection_NoDamage(float _time)
    {
        bResurrection_NoDamage = true;
        Resurrection_NoDamageTime = _time;
    }

    public void run_Resurrection_NoDamage_Update()
    {
        if (!bResurrection_NoDamage) return;
        Resurrection_NoDamageTime -= Clock.Delta;
        if (Resurrection_NoDamageTime < 0) bResurrection_NoDamage = false;
    }

    /// <summary>Jumps dodge what hits in their first moment.</summary>
    public override void OnJump(string _showName)
    {
        SetNoDamage(true, JumpProtection);
        pushesOff = !isClimb() && !isJump();
        if (pushesOff) PoolManager.Instance.Show_ObjectPool("fx_land", GetPosition());
        base.OnJump(_showName);
    }

    /// <summary>Hurts every `_damageTime` seconds as long as it lasts.</summary>
    public void DotDamage(DAMAGETYPE _type, int _power, float _damageTime, float _duration)
    {
        if (_type is DAMAGETYPE.Poison or DAMAGETYPE.Trap_Sticky) Manager.Instance.ui_PlayerHpColor(poisoned);
        KB_StartCoroutine(IE_DotDamage(_type, _power, _type == DAMAGETYPE.Poison ? PoisonFx : "", _damageTime, _duration));
    }

    public IEnumerator<Wait> IE_DotDamage(DAMAGETYPE _type, int _power, string _fxName, float _delay, float _duration)
    {
        yield return Wait.Seconds(_delay);
        if (_power > 0)
        {
            Damage(_power, DIR.None, true);
            if (_fxName.Length > 1) PoolManager.Instance.Show_ObjectPool(_fxName, GetPosition());
        }
        _duration -= _delay;
        // sums of frames must not add a tick
        if (_duration <= 0.0001f) Manager.Instance.ui_PlayerHpColor(healthy);
        else DotDamage(_type, _power, _delay, _duration);
    }

    /// <summary>Throws the gunner through the air, away from the target.</summary>
    public void OnDamageFly(float _targetPosX, float _speed, float _height, bool _attackState)
    {
        if (bNoDamage || MainState == UNITACTION.death) return;
        LetGo();
        bAttack = _attackState;
        LayerWeight_Init();
        bDamageFly = true;
        DamageMoveTime = 0;
        DamageMoveSpeed = _speed;
        DamageMove_FlyHeightY = _height;
        // also from a blow at a door, which is a stop already
        var way = UnitPos.X > _targetPosX ? DIR.Right : DIR.Left;
        MoveIn(way == Dir ? "_ahead" : "");
        OnShowPlay("damagefly01", false);
        MainStateChange(UNITACTION.stop, false, "");
        SetUnitPos(Tm.Position);
        SetNoDamage(true, ThrowProtection);
        DamageMoveDir = way;
        DamageMoveStopPosX = GetDamageStopPosX(DamageMoveDir);
        Manager.Instance.OnCameraShake(0.3f, 0.2f, true);
    }

    public void run_DamageFly()
    {
        if (!bDamageFly) return;
        DamageMoveTime += Clock.Delta;
        Vector3 place = Tm.Position;
        int way = Info.GetRayDirToInt(DamageMoveDir, false);
        Vector3 behind = place with { X = place.X - way * Size.X };
        if (DamageMoveTime < ThrowRise)
        {
            if (Up_Check() == UNITACTION.stop || Rays.Cast(behind + new Vector3(0, SizeHalf.Y, 0), Vector3.UnitY, SizeHalf.Y + 0.1f, Info.CollType_Bg, out RayHit3D))
            {
                // who ducks has no room for his whole body
                float below = RayHit3D.Point.Y - Size.Y;
                DropFrom(place with { Y = MathF.Max(below, MathF.Min(FindFloor(), place.Y)), Z = 0 });
                return;
            }
        }
        else if (MeetsFloor(behind))
        {
            LandFromThrow(place with { Y = RayHit3D.Point.Y, Z = 0 });
            return;
        }
        if (DamageMoveCuve is { } curve)
        {
            H_jumpHeight = curve.At(DamageMoveTime) * DamageMove_FlyHeightY;
            if (DamageMoveTime > curve.Length)
            {
                // nothing below that the throw could reach
                DropFrom(GetPosition());
                return;
            }
        }
        if (!Rays.Cast(behind, new(way, 0, 0), 2 * Size.X, Info.CollType_Bg, out RayHit3D))
        {
            UnitPos.X += Clock.Delta * DamageMoveSpeed * way;
            return;
        }
        Vector3 atWall = RayHit3D.Point with { X = RayHit3D.Point.X - way * Size.X };
        atWall.X = WayTo(atWall);
        if (MeetsFloor(behind)) LandFromThrow(atWall with { Y = RayHit3D.Point.Y });
        else DropFrom(atWall);
    }

    /// <summary>From half the body's height, so that a fast fall doesn't pass the floor between two frames.</summary>
    bool MeetsFloor(Vector3 feet) =>
        Rays.Cast(feet + new Vector3(0, SizeHalf.Y, 0), -Vector3.UnitY, SizeHalf.Y + 0.1f, Info.CollType_Bg, out RayHit3D);

    void DropFrom(Vector3 place)
    {
        bDamageFly = false;
        MainStateChange(UNITACTION.fall, true, "damagefall01");
        SetUnitPos(place);
    }

    /// <summary>Lies there for the length of the armed show, if there is one.</summary>
    void LandFromThrow(Vector3 place)
    {
        bDamageFly = false;
        SetUnitPos(place);
        if (!bDownShow || DownShow is not { } show)
        {
            MainStateChange(UNITACTION.idle, true, "");
            return;
        }
        bDownShow = false;
        OnShowPlay(show);
        KB_StopCoroutine(co_MainChange);
        co_MainChange = IE_MainStateChange(UNITACTION.idle, true, show.Length);
    }
}
