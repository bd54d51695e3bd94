using Nightward.Engine;

namespace Nightward.Game;

/// Is there or not by a story event key.
public sealed partial class EventKey_Hide : Component
{
    public EventKey_Check EventKey = null!;
    public bool HideState = true;
}
