using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>An empty world in which a test puts up what it needs of a stage.</summary>
public abstract class WorldTest : IDisposable
{
    protected WorldTest()
    {
        Loop.Reset();
        Log.Clear();
        Content.AddTypes(typeof(Stages).Assembly);
        ShowFile.Install();
    }

    public virtual void Dispose()
    {
        Loop.Reset();
        GC.SuppressFinalize(this);
    }

    protected static Box Wall(float left, float right, float bottom, float top, string layer = "BG")
    {
        var box = new SceneObject("wall") { Layer = Layers.Number(layer), Tag = "BG_COLL" }.Add<Box>();
        box.Center = new((left + right) / 2, (bottom + top) / 2, 0);
        box.Size = new(right - left, top - bottom, 2);
        return box;
    }

    protected static MapCombineCheck Map()
    {
        var map = new SceneObject("map").Add<MapCombineCheck>();
        map.tm_Navigation = new SceneObject("3_Navigation", map.Object);
        Manager.Instance.sc_MapCombineCheck = map;
        return map;
    }

    /// <summary>"L5,0" is a node at x 5 and height 0 that leads left.</summary>
    protected static void Nodes(MapCombineCheck map, params string[] nodes)
    {
        foreach (string text in nodes)
        {
            int start = text.IndexOfAny([.. "-0123456789"]);
            var place = text[start..].Split(',').Select(p => float.Parse(p, System.Globalization.CultureInfo.InvariantCulture)).ToArray();
            var node = new SceneObject("node", map.tm_Navigation!) { Position = new(place[0], place[1], 0) }.Add<NaviObj>();
            foreach (char way in text[..start])
                if (way == 'J') node.Jump = true;
                else node.Dir_Array.Add(way switch { 'L' => EnumList.DIR.Left, 'R' => EnumList.DIR.Right, 'U' => EnumList.DIR.Up, _ => EnumList.DIR.Down });
        }
        map.OnNaviObj_Init();
    }

    protected static SceneObject At(float x, float y) => new("unit") { Position = new Vector3(x, y, 0) };
}
