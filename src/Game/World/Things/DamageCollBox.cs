using Nightward.Engine;

namespace Nightward.Game;

/// A box that strikes who stands in it after a time.
public sealed partial class DamageCollBox : Component
{
    public EnumList.UNITTYPE TargetType;
    public EnumList.AXIS X = EnumList.AXIS.X, Y = EnumList.AXIS.Y;
    public float EndTime;

    public void Set(float _hitTime, int _powerMin, int _powerMax) { }
    public void Set(EnumList.DIR _dir, float _speed, float _hitTime, int _powerMin, int _powerMax) => Set(_hitTime, _powerMin, _powerMax);
    public void Active(bool _state) => Enabled = _state;
    public void OnDeathCollBox(float _time) { }
}
