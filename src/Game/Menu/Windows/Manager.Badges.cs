using Nightward.Engine;

namespace Nightward.Game;

public sealed partial class Manager
{
    /// <summary>The menu's buttons that were open when the player last saw the map: a further one lights up.</summary>
    [NotAuthored] public HashSet<int>? SeenMenuButtons;
}
