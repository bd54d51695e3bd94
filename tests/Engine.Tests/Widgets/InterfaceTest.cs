using System.Numerics;

namespace Nightward.Engine.Tests;

/// <summary>An interface at 1280 x 720, where one unit is one pixel.</summary>
public abstract class InterfaceTest : EngineTest
{
    protected InterfaceTest()
    {
        Screen.Resize(1280, 720);
        int layer = Layers.Number("UI");
        var eye = new SceneObject("eye") { LocalPosition = new(0, 1000, 0) }.Add<Camera>();
        (eye.Interface, eye.Size, eye.Layers) = (true, 1, 1 << layer);
        Root = new SceneObject("interface") { Layer = layer, LocalPosition = new(0, 1000, 1) };
        Root.Add<Canvas>();
    }

    protected SceneObject Root { get; }

    protected T New<T>(string name, float x = 0, float y = 0, float width = 100, float height = 40, SceneObject? parent = null) where T : Widget, new()
    {
        var widget = new SceneObject(name, parent ?? Root) { LocalPosition = new(x, y, 0) }.Add<T>();
        if (widget is not Label) (widget.Width, widget.Height) = (width, height);
        return widget;
    }

    /// <summary>A button that writes down what happens to it.</summary>
    protected Button NewButton(string name, float x = 0, float y = 0, SceneObject? parent = null)
    {
        var button = New<Button>(name, x, y, parent: parent);
        button.Press.Add(o => Said.Add(o.Name + " press"));
        button.Release.Add(o => Said.Add(o.Name + " release"));
        button.Click.Add(o => Said.Add(o.Name + " click"));
        return button;
    }

    protected List<string> Said { get; } = [];

    /// <summary>What was said since the last question.</summary>
    protected string Heard()
    {
        string said = string.Join(", ", Said);
        Said.Clear();
        return said;
    }

    /// <summary>Interface units from the middle of the picture.</summary>
    protected static void Down(float x, float y, int id = 0) => Input.Feed.PointerDown(id, 640 + x, 360 - y);
    protected static void Move(float x, float y, int id = 0) => Input.Feed.PointerMove(id, 640 + x, 360 - y);
    protected static void Up(int id = 0) => Input.Feed.PointerUp(id);

    protected static void Tap(float x, float y)
    {
        Down(x, y);
        Up();
        Frames(1);
    }

    protected static void Press(Key key)
    {
        Input.Feed.KeyDown(key);
        Frames(1);
        Input.Feed.KeyUp(key);
        Frames(1);
    }
}
