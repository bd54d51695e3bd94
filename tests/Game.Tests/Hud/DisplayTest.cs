using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The display as players see it, 1280 x 720, over a gunner on a long floor.</summary>
public abstract class DisplayTest : FlowTest
{
    protected readonly ui_InGameInfo Display;
    protected readonly UnitPlayer Gunner;
    protected readonly SceneObject Canvas;

    protected DisplayTest()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        Screen.Resize(1280, 720);
        World.Row(451, 1).Texts();
        int ui = Layers.Number("UI");
        var stage = new SceneObject("stage camera") { LocalPosition = new(0, 0, -20) }.Add<Camera>();
        var eye = new SceneObject("interface camera") { LocalPosition = new(0, 1000, 0) }.Add<Camera>();
        (eye.Interface, eye.Size, eye.Layers) = (true, 1, 1 << ui);
        Canvas = new SceneObject("canvas") { Layer = ui, LocalPosition = new(0, 1000, 1) };
        Canvas.Add<Canvas>();
        Manager.go_Camera = [stage, eye];
        Manager.Text_LanguageNum = 0;
        Display = Content.Template("windows/InGame_View")!.Copy(Canvas).Get<ui_InGameInfo>()!;
        Manager.sc_Ui_InGameInfo = Display;
        Arena.Floor(-50, 50);
        Gunner = Arena.NewUnit<UnitPlayer>(UNITTYPE.Player, 0, 0);
        Manager.sc_Player = Gunner;
        Gunner.Init();
        Gunner.SetDIr(DIR.Right);
        Manager.bGamePlay = true;
    }

    protected static void Frames(int count)
    {
        for (int i = 0; i < count; i++) Loop.Frame(0.05f);
    }

    /// <summary>In interface units from the middle of the picture.</summary>
    protected static void Down(float x, float y, int id = 0)
    {
        Input.Feed.PointerDown(id, 640 + x, 360 - y);
        Frames(1);
    }

    protected static void Move(float x, float y, int id = 0)
    {
        Input.Feed.PointerMove(id, 640 + x, 360 - y);
        Frames(1);
    }

    protected static void Up(int id = 0)
    {
        Input.Feed.PointerUp(id);
        Frames(1);
    }

    /// <summary>The hand goes to the mouse and clicks.</summary>
    protected static void Reach()
    {
        Move(0, 0);
        Down(0, 100);
        Up();
    }

    protected static void Press(Key key)
    {
        Input.Feed.KeyDown(key);
        Frames(1);
    }

    protected static void Release(Key key)
    {
        Input.Feed.KeyUp(key);
        Frames(1);
    }

    protected static Vector2 Middle(string widget)
    {
        var at = Widgets.CenterOf(Widgets.FindShown(widget) ?? throw new InvalidOperationException($"no \"{widget}\" is shown"));
        return new(at.X - 640, 360 - at.Y);
    }
}
