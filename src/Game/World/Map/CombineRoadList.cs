using Nightward.Engine;

namespace Nightward.Game;

/// The floor pieces of one row of a collision group.
public sealed class CombineRoadList
{
    public List<SceneObject> Road = [];
}
