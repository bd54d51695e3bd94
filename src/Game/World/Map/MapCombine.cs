using Nightward.Engine;

namespace Nightward.Game;

/// Melts the scenery of one block group into one mesh a floor when the stage loads.
public sealed class MapCombine : Component
{
    public Material? Mtl;
    public List<SceneObject> go_floor_0 = [], go_floor_1 = [], go_floor_2 = [], go_floor_3 = [], go_floor_4 = [], go_floor_5 = [], go_floor_6 = [];

    List<SceneObject> Floor(int number) => number switch
    {
        <= 0 => go_floor_0,
        1 => go_floor_1,
        2 => go_floor_2,
        3 => go_floor_3,
        4 => go_floor_4,
        5 => go_floor_5,
        _ => go_floor_6
    };

    /// The material by the kind of scenery that the group's name tells.
    public void TypeCheck() => throw new NotImplementedException();

    /// Sorts the members by floor.
    public void FloorCheck()
    {
        for (int i = 0; i <= 6; i++) Floor(i).Clear();
        for (int i = 0; i < Object.ChildCount; i++) Floor(Info.GetFloorNum(Object.Child(i).Position.Y)).Add(Object.Child(i));
    }

    public void OnCombine() => throw new NotImplementedException();

    public void OnCombineList()
    {
        for (int i = 0; i <= 6; i++) CreateCombineMesh(Floor(i));
    }

    public void CreateCombineMesh(List<SceneObject> _list) => throw new NotImplementedException();
}
