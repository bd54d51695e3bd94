using Nightward.Engine;

namespace Nightward.Game;

/// Picks the card that multiplies drops.
public sealed partial class CardMul_View : Component;
