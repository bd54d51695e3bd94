using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Marks a group of collision boxes and things that live: it is never melted.</summary>
public sealed class MapCombine_Road : Component
{
    [Agreed] public List<CombineRoadList> RoadList = [];
}
