using Nightward.Engine;

namespace Nightward.Game;

/// Keeps its object across scene changes, until the player logs out.
public sealed class DontDestroySceneObject : Component
{
    public override void Created() => Object.Kept = true;
}
