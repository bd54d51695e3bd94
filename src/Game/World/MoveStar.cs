using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// A star that flies to its place.
public sealed partial class MoveStar : Component
{
    public float ReadTime = 0.1f;
    public float Speed = 1.5f, Power = 0.1f;
    public Vector3 StartDir, EndDir;
    public SceneObject go_Fx = null!;
    [NotAuthored] public Delegate_Void? Event_Death;

    public void SetMove(int _num, float _speed, Vector3 _start, Vector3 _end) { }
    public void SetMoveStarDeathEvent(Delegate_Void _deathEvent) => Event_Death = _deathEvent;
    public void ShowFx() => go_Fx.On = true;
}
