using Nightward.Engine;

namespace Nightward.Game;

/// The left or right limit of every unit's way.
public sealed class StageWidth : Component
{
    public EnumList.DIR Dir = EnumList.DIR.Left;
}
