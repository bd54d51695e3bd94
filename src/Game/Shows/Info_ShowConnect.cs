using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A unit's shows by name: two parallel lists.</summary>
public sealed class Info_ShowConnect : DataAsset
{
    public List<string> ConnectName = [];
    public List<Info_ShowInfo> ShowFile = [];

    public override IEnumerable<string> Parts => ConnectName;
}
