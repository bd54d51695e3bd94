using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>How an attack moves: lunges, dashes and leaps, and the throw that it gives the gunner.</summary>
public sealed partial class UnitZombie
{
    const float BounceSpeed = 2, AttackTime = 1;

    [NotAuthored] public bool bAttackMove;
    [NotAuthored] public float AttackMoveTime, AttackMoveStopTime;
    [NotAuthored] public bool bAttackDash, bDashStop_DamageMove;
    [NotAuthored] public float AttackDashTime, AttackDashTimeMul, AttackDashSpeed, AttackDash__frontCheckOffsetX;
    /// <summary>Speed over the time of the dash, as parts of both.</summary>
    [NotAuthored] public Curve? AttackDashCuve;
    [NotAuthored] public UNITACTION TargetDamageType;
    /// <summary>Speed and height of the throw.</summary>
    [NotAuthored] public Vector2 TargetDamageType_Value;

    bool leapsOver;
    /// <summary>How far a giant has run since the ground last gave way under it.</summary>
    float strode;

    public void SetAttack_TargetDamageType(float _speedX, float _height, UNITACTION _action)
    {
        if (_action != UNITACTION.DamageFly) return;
        TargetDamageType = _action;
        TargetDamageType_Value = new(_speedX, _height);
    }

    public void OnAttackMove(float _delay, float _stopTime)
    {
        if (!bAttackMove) KB_StartCoroutine(IE_AttackMove(_delay, _stopTime));
    }

    public IEnumerator<Wait> IE_AttackMove(float _delay, float _stopTime)
    {
        yield return Wait.Seconds(_delay);
        bAttackMove = true;
        AttackMoveTime = 0;
        AttackMoveStopTime = _stopTime;
    }

    public void run_AttackMove()
    {
        if (!bAttackMove || Front_Check(Dir, Info.CollType_Bg) == UNITACTION.stop) return;
        AttackMoveTime += Clock.Delta;
        Move(Dir, AttackMoveSpeed);
        if (AttackMoveTime >= AttackMoveStopTime) bAttackMove = false;
    }

    public void SetDashState(float _dashTime, float _speed, float _frontCheckOffsetX, Curve? _curve)
    {
        bAttackDash = true;
        AttackDashTime = 0;
        AttackDashTimeMul = 1 / MathF.Max(_dashTime, 1e-3f);
        AttackDashSpeed = _speed;
        AttackDash__frontCheckOffsetX = _frontCheckOffsetX;
        AttackDashCuve = _curve;
    }

    /// <summary>A wall throws the dasher back.</summary>
    public void SetDashStopAction(UNITACTION _action, bool _state)
    {
        if (_action == UNITACTION.damageMove) bDashStop_DamageMove = _state;
    }

    public void run_Dash()
    {
        if (!bAttackDash) return;
        AttackDashTime += Clock.Delta * AttackDashTimeMul;
        if (AttackDashTime > 1)
        {
            DashStop();
            return;
        }
        if (Front_Check(Dir, AttackDash__frontCheckOffsetX, Info.CollType_Bg) != UNITACTION.stop)
        {
            float from = UnitPos.X;
            Move(Dir, AttackDashSpeed * (AttackDashCuve?.At(AttackDashTime) ?? 1));
            Tread(MathF.Abs(UnitPos.X - from));
            return;
        }
        if (bDashStop_DamageMove) OnDamageMove(Tm.Position.X + (Dir == DIR.Left ? -1 : 1), BounceSpeed, true, true);
        DashStop_Coll();
    }

    /// <summary>Where a giant charges, each of its steps throws up dust and stones.</summary>
    void Tread(float way)
    {
        const float Stride = 0.36f;
        strode += way;
        if (strode < Stride || Size.X <= Broad || isJump()) return;
        strode = 0;
        if (PoolManager.Instance.Show_ObjectPool_Go("fx_charge", Tm.Position) is { } dust) dust.LocalRotation = Info.GetRotationDir(Dir);
    }

    void DashStop_Coll()
    {
        DashStop();
        if ((uint)AttackType_SelectNum >= (uint)AttackType.Length || AttackType[AttackType_SelectNum].Show_Sub is not { } show) return;
        PlayAttack(show);
    }

    public void DashStop()
    {
        bAttackDash = false;
        AttackDashTime = 0;
    }

    /// <summary>Leaps to where the gunner stands now, over what is between them; on the spot if he has no ground or a wall is in the way.</summary>
    public void SetDashTargetPos(float _duration)
    {
        Vector3 place = Tm.Position;
        Attack_TargetPos = new(place.X, place.Y);
        OnTargetPos_Update();
        var goal = new Vector3(Attack_TargetPos, 0);
        leapsOver = Rays.Cast(place + new Vector3(0, FrontRayList[0], 0), goal - place, Vector3.Distance(place, goal), Info.CollType_Bg);
        if (leapsOver && !IsArcFree()) return;
        OnMoveLerp(place, goal, _duration, UNITACTION.none);
        // the attack goes on where it lands
        MoveLerp_NextState = MainState;
    }

    void run_Leap()
    {
        run_MoveLerp();
        if (bMoveLerp && leapsOver) UnitPos = Info.GetBezier_Dir_Vec3(MoveLerp_StartPos, Vector3.UnitY, MoveLerp_EndPos, Vector3.UnitY, MoveLerpTime);
    }

    /// <summary>An attack without an asset, for clips that call its blow themselves.</summary>
    public bool OnAttack()
    {
        if (bAttack || MainState is UNITACTION.death or UNITACTION.stop) return false;
        SetAttackState(true, AttackTime);
        HitState_Init();
        bAttackMove = false;
        OnShowPlay("attack01", false);
        return true;
    }

    [Agreed]
    public void OnAttack_Hand()
    {
        if (OnAttack()) OnHit(0.1f);
    }

    [Agreed]
    public void OnAttack_Jump()
    {
        if (!OnAttack()) return;
        OnAttackMove(0.2f, 0.4f);
        OnHit(0.2f);
    }

    [Agreed]
    public void OnAttack_JumpCutter()
    {
        if (!OnAttack()) return;
        OnAttackMove(0, 0.2f);
        OnHit(0);
    }

    /// <summary>Bursting is a show of its own.</summary>
    [Agreed] public void OnAttack_Boom(float _delay) { }

    public void OnHit(float _delay) => KB_StartCoroutine(IE_OnHit(_delay));

    IEnumerator<Wait> IE_OnHit(float delay)
    {
        yield return Wait.Seconds(delay);
        OnHit();
    }

    /// <summary>Whether it stands at its target, or sees something there within its reach.</summary>
    [Agreed]
    public bool GetAttackDistEnter(float _targetX, float _currentX)
    {
        if (MathF.Abs(_currentX - TargetX) < 0.3f) return true;
        int way = _currentX < TargetX ? 1 : -1;
        if (!Rays.Cast(Tm.Position + new Vector3(-way, FrontRayList[1], 0), new(way, 0, 0), 5, Layers.All & ~Info.CollType_IgnoreRay, out RayHit3D))
            return false;
        return Dir switch
        {
            DIR.Right => _currentX <= _targetX && _targetX < _currentX + AttackDist,
            DIR.Left => _targetX <= _currentX && _targetX >= _currentX - AttackDist,
            _ => false
        };
    }
}
