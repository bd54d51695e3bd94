using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What shows and things make a zombie do: turn slowly, walk to a place, come in, follow a noise.</summary>
public sealed partial class UnitZombie
{
    const float Arrived = 0.05f;

    // where a slow turn ends: the other side, by way of the viewer's
    static readonly Quaternion toRight = new(0, 0.04361939f, 0, 0.9990482f), toLeft = new(0, -0.9990482f, 0, 0.04361945f);

    [NotAuthored] public bool bTurn;
    [NotAuthored] public float TurnTime, TurnTimMul;
    [NotAuthored] public DIR TurnStartDir;
    [NotAuthored] public Vector3 OrderMovePos, OrderMoveDir, OrderMoveSpeed;
    [NotAuthored] public Sequence? co_ItemActive;

    [Agreed] public bool isTurn() => bTurn;

    [Agreed]
    public void OnTurn(float _turnTime)
    {
        bTurn = true;
        TurnTime = 0;
        TurnTimMul = 1 / MathF.Max(_turnTime, 1e-3f);
        TurnStartDir = Dir;
    }

    public void run_Turn()
    {
        if (!bTurn) return;
        TurnTime += Clock.Delta * TurnTimMul;
        if (TurnTime > 1)
        {
            bTurn = false;
            base.SetDIr(TurnStartDir == DIR.Left ? DIR.Right : DIR.Left);
            return;
        }
        Tm.Rotation = Quaternion.Lerp(Info.GetRotationDir(TurnStartDir), TurnStartDir == DIR.Left ? toRight : toLeft, TurnTime);
    }

    [Agreed]
    public void SetOrderMove(Vector3 _startPos, Vector3 _targetPos, Vector3 _speed)
    {
        Vector3 way = _targetPos - Tm.Position;
        OrderMoveDir = way == default ? default : Vector3.Normalize(way);
        OrderMoveSpeed = _speed;
        OrderMovePos = _targetPos;
        MainStateChange(UNITACTION.OrderMove, false, "");
    }

    public void OrderMove()
    {
        Vector3 left = OrderMovePos - UnitPos, step = OrderMoveDir * OrderMoveSpeed * Clock.Delta;
        bool arrived = true;
        for (int axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(left[axis]) <= Arrived) continue;
            // a long frame must not carry it past the place
            UnitPos[axis] += MathF.Abs(step[axis]) > MathF.Abs(left[axis]) ? left[axis] : step[axis];
            arrived = false;
        }
        if (!arrived) return;
        bMove = false;
        MainStateChange(UNITACTION.idle, true, "");
    }

    [Agreed]
    public void OnSpawn(float _delay, Info_ShowInfo _nextShow)
    {
        Tm.Rotation = Quaternion.Identity;
        MainStateChange(UNITACTION.stop, false, "");
        OnShowPlay(_nextShow, _delay);
    }

    /// <summary>Of several noises it follows the nearest.</summary>
    [Agreed]
    public void SetItemSiren(float _x, float _time)
    {
        float x = Tm.Position.X;
        if (bItemSiren && MathF.Abs(_x - x) >= MathF.Abs(TargetX - x)) return;
        TargetX = _x;
        bItemSiren = true;
    }

    [Agreed] public void SetItemSirenEnd() => bItemSiren = false;

    [Agreed]
    public IEnumerator<Wait> IE_ItemActive(ITEMLIST _type, bool _state, float _delay)
    {
        yield return Wait.Seconds(_delay);
        if (_type == ITEMLIST.siren) bItemSiren = _state;
    }
}
