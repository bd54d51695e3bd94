using Nightward.Engine;

namespace Nightward.Game;

/// A coin of the stage.
public sealed partial class Money : Component
{
    public SceneObject? tm_Mesh;
    public int MoneySpawnCount = 1;
    public SceneObject[] go_Mesh = [];
}
