using Nightward.Engine;

namespace Nightward.Game;

/// A show: a timeline of timed steps that a unit or scene object plays.
public sealed partial class Info_ShowInfo : DataAsset
{
    public bool Loop;
    /// Seconds of one pass.
    public float Length = 1;
}
