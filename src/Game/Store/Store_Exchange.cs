using Nightward.Engine;

namespace Nightward.Game;

/// An entry of the exchange counter.
public sealed partial class Store_Exchange : Component
{
    /// What it is paid with.
    public enum TYPE { Money, Cash }
}
