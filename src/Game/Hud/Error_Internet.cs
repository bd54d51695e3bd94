using Nightward.Engine;

namespace Nightward.Game;

/// The panel shown while the network is gone.
public sealed partial class Error_Internet : Component
{
    public ui_Shake Shake_MeshUi = null!;

    public void Active(bool _state) { }
}
