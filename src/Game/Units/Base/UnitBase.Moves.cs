using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Motion that isn't the unit's own: knock-backs and scripted moves.</summary>
public abstract partial class UnitBase
{
    const float KnockBackTime = 0.15f;

    int knockBacks;

    /// <summary>Pushes the unit away from a point. An attacking one stands firm unless forced.</summary>
    public virtual void OnDamageMove(float _targetPosX, float _speed, bool _attackState, bool _ignoreIsAttack)
    {
        if (bAttack && !_ignoreIsAttack) return;
        knockBacks++;
        bAttack = _attackState;
        bDamageMove = true;
        DamageMoveTime = 0;
        DamageMoveSpeed = _speed;
        MainStateChange(UNITACTION.damageMove, true, "");
        UnitPos.X = Tm.Position.X;
        DamageMoveDir = UnitPos.X > _targetPosX ? DIR.Right : DIR.Left;
        DamageMoveStopPosX = GetDamageStopPosX(DamageMoveDir);
    }

    /// <summary>The event belongs to this knock-back: a refused one drops it.</summary>
    public virtual void OnDamageMove(float _targetPosX, float _speed, bool _attackState, Delegate_Void _endEvent, bool _ignoreIsAttack)
    {
        int before = knockBacks;
        OnDamageMove(_targetPosX, _speed, _attackState, _ignoreIsAttack);
        if (knockBacks != before) Event_DamageMoveEnd = _endEvent;
    }

    /// <summary>How far a push can go to the left and to the right: to the next wall, else to the end of the stage.</summary>
    public Vector2 GetDamageStopPosX(DIR _dir)
    {
        float[] width = Manager.Instance.StageWidth;
        var stops = new Vector2(width[0], width[1]);
        int sign = Info.GetRayDirToInt(_dir, false);
        if (!Rays.Cast(Tm.Position + new Vector3(0, 0.1f, 0), new(sign, 0, 0), RayLength, Info.CollType_Bg, out RayHit3D)) return stops;
        float side = RayHit3D.Point.X - sign * Size.X * 0.5f;
        return sign > 0 ? stops with { Y = side } : stops with { X = side };
    }

    public virtual void run_DamageMove()
    {
        if (!bDamageMove) return;
        float time = MathF.Min(Clock.Delta, KnockBackTime - DamageMoveTime);
        DamageMoveTime += Clock.Delta;
        if (DamageMoveDir == DIR.Right) UnitPos.X = MathF.Min(UnitPos.X + time * DamageMoveSpeed, DamageMoveStopPosX.Y);
        else UnitPos.X = MathF.Max(UnitPos.X - time * DamageMoveSpeed, DamageMoveStopPosX.X);
        if (DamageMoveTime < KnockBackTime) return;
        bDamageMove = false;
        if (!bStun) MainStateChange(UNITACTION.idle, false, "");
        var end = Event_DamageMoveEnd;
        Event_DamageMoveEnd = null;
        end?.Invoke();
    }

    /// <summary>Moves the unit on a straight line and lets it stand afterwards.</summary>
    public void OnMoveLerp(Vector3 _startPos, Vector3 _endPos, float _endTime, UNITACTION _mainState)
    {
        bMoveLerp = true;
        bMoveLerp_Bezier = false;
        MoveLerpTime = 0;
        StartMove(_startPos, _endPos, _endTime);
        if (_mainState != UNITACTION.none) MainStateChange(_mainState, false, "");
    }

    public void OnMoveLerp(Vector3 _startPos, Vector3 _endPos, string _playShow, string _endShow, float _endTime, UNITACTION _nextState)
    {
        OnMoveLerp(_startPos, _endPos, _endTime, UNITACTION.moveLerp);
        MoveLerp_NextState = _nextState;
        if (_playShow.Length > 2) OnShowPlay(_playShow, true);
        bMoveLerpEndShow = _endShow.Length > 1;
        MoveLerpEndShow = _endShow;
    }

    /// <summary>The handles are relative to the ends. No wall stops the flight.</summary>
    public void OnMoveLerp_Bezier(Vector3 _startPos, Vector3 _startDir, Vector3 _endPos, Vector3 _endDir, float _endTime)
    {
        bMoveLerp = false;
        bMoveLerp_Bezier = true;
        MoveLerpTime_Bezier = 0;
        StartMove(_startPos, _endPos, _endTime);
        MoveLerp_Beizer_StartDir = _startDir;
        MoveLerp_Beizer_EndDir = _endDir;
        MainStateChange(UNITACTION.moveLerp, false, "");
        MovePosX_Limit_Init();
    }

    void StartMove(Vector3 from, Vector3 to, float time)
    {
        // the points are places of the feet, so the height of a jump must not be added to them
        H_jumpHeight = 0;
        MoveLerpMul = 1 / MathF.Max(time, 1e-5f);
        MoveLerp_NextState = UNITACTION.idle;
        MoveLerp_StartPos = from;
        MoveLerp_EndPos = to;
        bMoveLerpEndShow = false;
    }

    public void run_MoveLerp()
    {
        if (!bMoveLerp) return;
        isCarried = true;
        MoveLerpTime += Clock.Delta * MoveLerpMul;
        if (MoveLerpTime > 1)
        {
            bMoveLerp = false;
            EndMove();
            return;
        }
        UnitPos = Blend.Lerp(MoveLerp_StartPos, MoveLerp_EndPos, MoveLerpTime);
        FloorNum = Info.GetFloorNum(UnitPos.Y);
    }

    public void run_MoveLerp_Bezier()
    {
        if (!bMoveLerp_Bezier) return;
        isCarried = true;
        MoveLerpTime_Bezier += Clock.Delta * MoveLerpMul;
        if (MoveLerpTime_Bezier > 1)
        {
            bMoveLerp_Bezier = false;
            EndMove();
            return;
        }
        UnitPos = Info.GetBezier_Dir_Vec3(MoveLerp_StartPos, MoveLerp_Beizer_StartDir, MoveLerp_EndPos, MoveLerp_Beizer_EndDir, MoveLerpTime_Bezier);
    }

    void EndMove()
    {
        MainStateChange(MoveLerp_NextState, false, "");
        UnitPos = MoveLerp_EndPos;
        if (bMoveLerpEndShow) OnShowPlay(MoveLerpEndShow, false);
    }

    /// <summary>The unit stays where it is, in its state.</summary>
    public void LerpStop() => bMoveLerp = bMoveLerp_Bezier = false;

    public bool GetMoveLerpActive() => bMoveLerp || bMoveLerp_Bezier;
}
