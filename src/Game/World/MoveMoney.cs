/*
 * Holds the type, speed and target fields of a flying reward icon; the shorter SetMove forms
 * forward to the one with four arguments and fill in what the caller left out.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// A reward icon that flies to its counter.
public sealed partial class MoveMoney : Component
{
    public enum TYPE { Money, Cash, Bullet, StoneRed, None }

    public TYPE Type;
    public Vector2 MoveSpeedRange;
    public float Speed = 1.5f;
    [NotAuthored] public SceneObject? Tm_End;
    public SceneObject? go_Fx;
    [NotAuthored] public Delegate_Void? Event_Death;
    public Sound.SOUNDMENU DeathSound = Sound.SOUNDMENU.None;

    public void SetMove(float _speed, SceneObject? _goHide, SceneObject _tmEnd, Delegate_Void _deathEvent) { }
    /// <summary>
    /// The speed passed on is a literal 1, not the 1.5 that Speed starts with.
    /// </summary>
    public void SetMove(SceneObject? _goHide, SceneObject _tmEnd, Delegate_Void _deathEvent) => SetMove(1, _goHide, _tmEnd, _deathEvent);
    public void SetMove(SceneObject _tmEnd, Delegate_Void _deathEvent) => SetMove(1, null, _tmEnd, _deathEvent);
    /// <summary>
    /// SetMove(2, end, done) becomes SetMove(2, null, end, done).
    /// </summary>
    public void SetMove(float _speed, SceneObject _tmEnd, Delegate_Void _deathEvent) => SetMove(_speed, null, _tmEnd, _deathEvent);
    public void OnUp() { }
    public void OnDown() { }
    public void Hide() { }
    public void ShowFx() { }
    public void SetMoveStarDeathEvent(Delegate_Void _deathEvent) { }
}
