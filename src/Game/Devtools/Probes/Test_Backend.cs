using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Brings the link to the service to life in a scene that has none.</summary>
[Agreed]
public sealed class Test_Backend : Component
{
    public override void Shown() => _ = BackEnd_Manager.Instance;
}
