using Nightward.Engine;

namespace Nightward.Game;

/// Starts the appear tweens of its object again.
public sealed partial class Sc_Reset : Component
{
    public void OnReset() { }
}
