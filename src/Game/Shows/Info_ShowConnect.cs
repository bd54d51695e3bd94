using Nightward.Engine;

namespace Nightward.Game;

/// A unit's shows by name: two parallel lists.
public sealed class Info_ShowConnect : DataAsset
{
    public List<string> ConnectName = [];
    public List<Info_ShowInfo> ShowFile = [];
}
