using System.Numerics;

namespace Nightward.Engine.Tests;

/// <summary>A fresh world for each test.</summary>
public abstract class EngineTest : IDisposable
{
    protected EngineTest()
    {
        Loop.Reset();
        Log.Clear();
        Log.Written = Lines.Add;
        Probe.Said.Clear();
    }

    protected List<string> Lines { get; } = [];

    private protected static Probe NewProbe(string mark = "", SceneObject? parent = null)
    {
        using var building = World.Build();
        var probe = new SceneObject(mark, parent).Add<Probe>();
        probe.Mark = mark;
        return probe;
    }

    protected static Box NewBox(Vector3 center, Vector3 size, string layer = "BG", string tag = "")
    {
        var o = new SceneObject("box") { Layer = Layers.Number(layer), Tag = tag, LocalPosition = center };
        var box = o.Add<Box>();
        box.Size = size;
        return box;
    }

    protected static void Frames(int count, float seconds = 0.02f)
    {
        for (int i = 0; i < count; i++) Loop.Frame(seconds);
    }

    public void Dispose()
    {
        Loop.Reset();
        Log.Written = null;
        GC.SuppressFinalize(this);
    }
}
