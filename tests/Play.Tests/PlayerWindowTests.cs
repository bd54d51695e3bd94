using Nightward.Engine;
using Nightward.Engine.Tests;
using Nightward.Game;
using static SDL.SDL_GamepadAxis;

namespace Nightward.Play.Tests;

/// <summary>The window as players have it, with all their devices.</summary>
public sealed class PlayerWindowTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("nightward").FullName;

    static void Frames(int count)
    {
        for (int i = 0; i < count; i++) Session.Frame(1 / 60f);
    }

    [Fact]
    public void It_fits_the_screen_and_is_as_full_as_the_player_left_it()
    {
        Session.Start(data);
        Open();
        var size = (Screen.Width, Screen.Height);
        Press(Key.F11);
        Assert.True(Window.FullScreen);
        int width = Screen.Width, height = Screen.Height;
        float scale = Math.Max(0.8f * Math.Min(width / 1280f, height / 720f), 1);
        Assert.Equal((Math.Min((int)(1280 * scale), width), Math.Min((int)(720 * scale), height)), size);
        Open();
        Assert.Equal((true, width, height), (Window.FullScreen, Screen.Width, Screen.Height));
        Press(Key.F11);
        Assert.Equal((false, size), (Window.FullScreen, (Screen.Width, Screen.Height)));

        static void Open()
        {
            Window.Close();
            Window.Open(1280, 720, "Nightward", fits: true);
            Frames(10);
        }

        static void Press(Key key)
        {
            Input.Feed.KeyDown(key);
            Input.Feed.KeyUp(key);
            Frames(10);
        }
    }

    [Fact]
    public void A_pad_plays_and_pulling_its_plug_pauses_the_fight()
    {
        Session.Start(data, seed: 5, developer: true, fixedClock: true);
        Window.Open(640, 360, "Nightward");
        var way = new Script(null, "Alley");
        while (!way.Done)
        {
            way.Advance();
            Frames(1);
        }
        var manager = Manager.Instance;
        var pad = new VirtualPad(0, 0);
        Frames(2);
        float x = manager.GetPlayerPosX();
        pad.Lean(SDL_GAMEPAD_AXIS_LEFTX, 1);
        Frames(30);
        Assert.True(manager.GetPlayerPosX() > x + 0.3f, "the gunner doesn't run");
        Assert.False(manager.sc_InGamePause!.Object.On);
        pad.Dispose();
        Frames(2);
        Assert.True(manager.sc_InGamePause.Object.On);
        Assert.False(Input.Held(Key.PadRight) || Screen.Paused);
    }

    public void Dispose()
    {
        Session.End();
        Window.Close();
        Directory.Delete(data, true);
    }
}
