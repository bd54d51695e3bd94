using Nightward.Engine;

namespace Nightward.Game;

/// The window with the ranking.
public sealed partial class Rank_View : Component
{
    public void Open(Delegate_Void _closeEvent) => throw new NotImplementedException();
}
