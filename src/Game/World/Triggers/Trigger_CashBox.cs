using Nightward.Engine;

namespace Nightward.Game;

/// A box that only some players find.
public sealed partial class Trigger_CashBox : Component
{
    public bool Show;
}
