using Nightward.Engine;

namespace Nightward.Game;

/// Plays one show at a time.
public sealed partial class ShowPlay : Component
{
    [NotAuthored] public Info_ShowInfo? ShowData;
}
