using Nightward.Engine;

namespace Nightward.Game;

/// A box that kills who stands in it while it is on.
public sealed partial class DeathCollBox : Component
{
    public EnumList.AXIS X = EnumList.AXIS.X, Y = EnumList.AXIS.Y;
    public float EndTime;

    public void Active(bool _state) => Enabled = _state;
    public void OnDeathCollBox(float _time) { }
}
