using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Keeps its object across scene changes, until the player logs out.</summary>
[Agreed]
public sealed class DontDestroySceneObject : Component
{
    public override void Created() => Object.Kept = true;
}
