using Nightward.Engine;

namespace Nightward.Game;

/// Marks a group of collision boxes and things that live: it is never melted.
public sealed class MapCombine_Road : Component
{
    public List<CombineRoadList> RoadList = [];
}
