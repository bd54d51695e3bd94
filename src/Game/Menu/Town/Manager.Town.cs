using Nightward.Engine;

namespace Nightward.Game;

public sealed partial class Manager
{
    /// <summary>How far the town was lit when the player last saw it: beyond that he sees the lights come on.</summary>
    [NotAuthored] public int? SeenProgress;
}
