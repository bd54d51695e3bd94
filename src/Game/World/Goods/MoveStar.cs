/*
 * SetMove arms a star and shows it at its start; Step waits until ReadyTime passes ReadyTimeEnd,
 * then moves it along a curve, and Arrive ends the flight and calls Event_Death. State tells
 * waiting from flying, and bMove switches both off.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A star icon that waits for its turn and flies to a counter.</summary>
public sealed partial class MoveStar : Component
{
    [NotAuthored] public EnumList.EVENTSTATE State;
    /// <summary>Seconds between one star and the next.</summary>
    public float ReadTime = 0.1f;
    [NotAuthored] public float ReadyTime, ReadyTimeEnd, MoveTime;
    public float Speed = 1.5f, Power = 0.1f;
    [NotAuthored] public Vector3 StartPos, EndPos;
    public Vector3 StartDir, EndDir;
    /// <summary>Its trail; a copy stays where the star arrives.</summary>
    public SceneObject go_Fx = null!;
    [NotAuthored] public Delegate_Void? Event_Death;
    [NotAuthored] public bool bMove;

    public SceneObject Tm => Object;

    public void SetMove(int _num, float _speed, Vector3 _start, Vector3 _end)
    {
        State = EnumList.EVENTSTATE.Ready;
        ReadyTime = MoveTime = 0;
        // Star 3 waits 0.3 seconds at a ReadTime of 0.1; star 0 leaves as soon as any time has
        // passed.
        ReadyTimeEnd = _num * ReadTime;
        (StartPos, EndPos, Speed) = (_start, _end, _speed);
        bMove = true;
        Tm.Position = _start;
        go_Fx.On = false;
        Object.On = true;
    }

    /// <summary>
    /// SetMove doesn't clear the handler, so it is called again after each later flight until
    /// another replaces it.
    /// </summary>
    public void SetMoveStarDeathEvent(Delegate_Void _deathEvent) => Event_Death = _deathEvent;

    public void ShowFx() => go_Fx.On = true;

    public override void Step()
    {
        if (!bMove) return;
        if (State == EnumList.EVENTSTATE.Ready)
        {
            ReadyTime += Clock.Delta;
            if (ReadyTime <= ReadyTimeEnd) return;
            State = EnumList.EVENTSTATE.Play;
            ShowFx();
            Tm.LocalScale = Vector3.One;
            return;
        }
        // Speed counts flights a second: 1.5 arrives after about 0.67 seconds.
        MoveTime += Clock.Delta * Speed;
        Tm.Position = Info.GetBezier_Dir_Vec3(StartPos, StartDir * Power, EndPos, EndDir * Power, MoveTime);
        if (MoveTime >= 1) Arrive();
    }

    void Arrive()
    {
        // The copy hangs on the star's parent, so it stays in view when the star is turned off.
        var burst = go_Fx.Copy(Tm.Position, Tm.Parent);
        burst.On = true;
        // Comes before Event_Death, so that a handler may call SetMove at once without its new
        // flight being switched off here.
        Object.On = bMove = false;
        Sound.Instance.Play(Sound.SOUNDMENU.GetStar_0);
        Event_Death?.Invoke();
    }
}
