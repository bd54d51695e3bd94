using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Plain boxes for a stage without a theme, so that its author sees what he builds.</summary>
static class BareScenery
{
    internal static void Dress(StagePlan plan, MapCombineCheck map)
    {
        foreach (var box in plan.Boxes)
            for (int block = MapCombineCheck.GetParentNum(new(box.Left, 0, 0)); block * MapCombineCheck.BlockSize < box.Right; block++)
            {
                float left = block == 0 ? box.Left : Math.Max(box.Left, block * MapCombineCheck.BlockSize),
                    right = Math.Min(box.Right, (block + 1) * MapCombineCheck.BlockSize);
                var builder = new MeshBuilder(new MeshData(box.What.ToString())) { Paint = Paint(box.What) };
                builder.Box(new((right - left) / 2, (box.Top - box.Bottom) / 2, 0.3f), new(right - left, box.Top - box.Bottom, 1.2f), 0.02f);
                Add(map, builder, left, box.Bottom, box.What == StageBox.Kind.Floor ? MapCombineCheck.strRoadName : MapCombineCheck.strObjName);
            }
        foreach (var ladder in plan.Ladders)
        {
            var builder = new MeshBuilder(new MeshData("Ladder")) { Paint = new(0.6f, 0.45f, 0.25f) };
            for (float y = 0.1f; y < ladder.Z - ladder.Y; y += 0.2f) builder.Box(new(0, y, 0.35f), new(0.3f, 0.05f, 0.05f));
            Add(map, builder, ladder.X, ladder.Y, MapCombineCheck.strObjName);
        }
        foreach (var bar in plan.Bars)
        {
            var builder = new MeshBuilder(new MeshData("Bar")) { Paint = new(0.6f, 0.65f, 0.7f) };
            builder.Tube(new(0, 0, 0.2f), new(bar.Y - bar.X, 0, 0.2f), 0.03f, 0.03f);
            Add(map, builder, bar.X, bar.Z, MapCombineCheck.strObjName);
        }
    }

    static void Add(MapCombineCheck map, MeshBuilder builder, float x, float y, string prefix)
    {
        var o = new SceneObject(builder.Mesh.Name, map.Object) { Position = new(x, y, 0) };
        o.Add<Model>().Data = builder.Mesh.Close();
        map.File(o, prefix);
    }

    static Color Paint(StageBox.Kind kind) => kind switch
    {
        StageBox.Kind.Floor => new(0.3f, 0.33f, 0.4f),
        StageBox.Kind.Climb => new(0.54f, 0.38f, 0.22f),
        StageBox.Kind.Obstacle => new(0.55f, 0.3f, 0.25f),
        _ => new(0.29f, 0.32f, 0.41f)
    };
}
