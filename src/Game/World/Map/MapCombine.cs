using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Melts the scenery of one block group into one mesh a floor when the stage loads.</summary>
public sealed class MapCombine : Component
{
    const string Materials = "assets/Color_bg_";

    static readonly string[] kinds = ["Obj", "Wall", "Back", "Road", "Out"];

    /// <summary>Tag of a piece that was made as one mesh and stays as it is.</summary>
    internal const string Whole = "WHOLE";

    public Material? Mtl;

    /// <summary>The group's members by floor.</summary>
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

    public void TypeCheck() => Mtl = MaterialOf(Object.Name) ?? Mtl;

    /// <summary>The material by the kind of scenery that a group's name tells.</summary>
    internal static Material? MaterialOf(string group)
    {
        foreach (string kind in kinds)
            if (group.Contains(kind, StringComparison.Ordinal)) return Content.Asset<Material>(Materials + kind);
        return null;
    }

    /// <summary>Sorts the members by floor.</summary>
    public void FloorCheck()
    {
        for (int i = 0; i <= 6; i++) Floor(i).Clear();
        for (int i = 0; i < Object.ChildCount; i++) Floor(Info.GetFloorNum(Object.Child(i).Position.Y)).Add(Object.Child(i));
    }

    /// <summary>Melts and hides the group; the map shows it with its block.</summary>
    public void OnCombine()
    {
        if (Mtl is null) TypeCheck();
        OnCombineList();
        Object.On = false;
    }

    public void OnCombineList()
    {
        for (int i = 0; i <= 6; i++) CreateCombineMesh(Floor(i));
    }

    public void CreateCombineMesh(List<SceneObject> _list)
    {
        _list.RemoveAll(static piece => !piece || piece.Tag == Whole);
        if (_list.Count == 0) return;
        var models = new List<Model>();
        foreach (var piece in _list) piece.AllBelow(models);
        MeshBuilder? builder = null;
        foreach (var model in models)
        {
            if (!model.Object.On || model.Data is not { IsEmpty: false } shape) continue;
            if (builder is null || builder.Mesh.Body.Room < shape.Body.VertexCount || builder.Mesh.Glow.Room < shape.Glow.VertexCount)
            {
                Show(builder);
                builder = new(new MeshData(Object.Name));
            }
            builder.Place = model.Object.Matrix;
            builder.Paint = model.Tint;
            builder.Add(shape);
        }
        Show(builder);
        foreach (var piece in _list) piece.Destroy();
        _list.Clear();
    }

    void Show(MeshBuilder? built)
    {
        if (built is null) return;
        var whole = new SceneObject(Object.Name, Object) { Position = default };
        var model = whole.Add<Model>();
        model.Data = built.Mesh.Close(true);
        model.Material = Mtl;
    }
}
