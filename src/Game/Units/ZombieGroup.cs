using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Plays a show on all zombies of an area.
public sealed partial class ZombieGroup : Component
{
    /// The left and right edge, from the group's x.
    public Vector2 Area;
    public Info_ShowInfo? info_ShowInfo;

    public void PutShow() => PutShow(info_ShowInfo);
    public void PutShow(Info_ShowInfo? _show) { }
}
