using Nightward.Engine;

namespace Nightward.Game;

/// Brings the link to the service to life in a scene that has none.
public sealed class Test_Backend : Component
{
    public override void Shown() => _ = BackEnd_Manager.Instance;
}
