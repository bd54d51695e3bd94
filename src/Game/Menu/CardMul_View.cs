using Nightward.Engine;

namespace Nightward.Game;

/// Picks the card that multiplies drops.
public sealed partial class CardMul_View : Component
{
    /// -1 none, 0 the x3 card, 1 the x5 card.
    [NotAuthored] public int SelectNum = -1;

    public void Init() => SelectNum = -1;
}
