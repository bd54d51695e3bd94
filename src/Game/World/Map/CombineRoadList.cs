using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The floor pieces of one row of a collision group.</summary>
public sealed class CombineRoadList
{
    public List<SceneObject> Road = [];
}
