using SDL;
using static SDL.SDL_GamepadAxis;
using static SDL.SDL_GamepadButton;

namespace Nightward.Engine.Tests;

public sealed class PadTests : InterfaceTest, IDisposable
{
    bool lost, away;

    public PadTests()
    {
        Pads.Begin();
        Loop.ReadDevices = () => lost |= Pads.Read(away);
    }

    static Key[] Held => [.. Enum.GetValues<Key>().Distinct().Where(Input.Held)];

    static VirtualPad Plug(int maker = 0, int model = 0)
    {
        var pad = new VirtualPad((ushort)maker, (ushort)model);
        Frames(1);
        return pad;
    }

    [Theory]
    [InlineData(SDL_GAMEPAD_BUTTON_SOUTH, Key.PadA)]
    [InlineData(SDL_GAMEPAD_BUTTON_EAST, Key.PadB)]
    [InlineData(SDL_GAMEPAD_BUTTON_WEST, Key.PadX)]
    [InlineData(SDL_GAMEPAD_BUTTON_NORTH, Key.PadY)]
    [InlineData(SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER, Key.PadR1)]
    [InlineData(SDL_GAMEPAD_BUTTON_BACK, Key.PadSelect)]
    [InlineData(SDL_GAMEPAD_BUTTON_START, Key.PadStart)]
    [InlineData(SDL_GAMEPAD_BUTTON_DPAD_UP, Key.PadUp)]
    public void A_button_is_held_as_long_as_it_is_and_a_quick_press_counts(SDL_GamepadButton button, Key key)
    {
        using var pad = Plug();
        pad.Turn(button, true);
        Frames(3);
        Assert.Equal([key], Held);
        pad.Turn(button, false);
        Frames(2);
        Assert.Empty(Held);
        pad.Turn(button, true);
        pad.Turn(button, false);
        Frames(1);
        Assert.True(Input.WentDown(key) && Input.WentUp(key));
    }

    [Fact]
    public void The_stick_is_a_cross_and_the_triggers_are_buttons_with_a_dead_zone()
    {
        using var pad = Plug();
        foreach (var (axis, to, keys) in new (SDL_GamepadAxis, float, Key[])[]
        {
            (SDL_GAMEPAD_AXIS_LEFTX, 0.4f, []), (SDL_GAMEPAD_AXIS_LEFTX, 0.6f, [Key.PadRight]), (SDL_GAMEPAD_AXIS_LEFTX, 0.4f, [Key.PadRight]),
            (SDL_GAMEPAD_AXIS_LEFTX, -1, [Key.PadLeft]), (SDL_GAMEPAD_AXIS_LEFTY, -1, [Key.PadLeft, Key.PadUp]), (SDL_GAMEPAD_AXIS_LEFTX, 0.1f, [Key.PadUp]),
            (SDL_GAMEPAD_AXIS_LEFTY, 0, []), (SDL_GAMEPAD_AXIS_RIGHT_TRIGGER, -0.5f, []), (SDL_GAMEPAD_AXIS_RIGHT_TRIGGER, 1, [Key.PadR2]),
            (SDL_GAMEPAD_AXIS_LEFT_TRIGGER, 0.5f, [Key.PadL2, Key.PadR2]),
        })
        {
            pad.Lean(axis, to);
            Frames(1);
            Assert.Equal(keys, Held);
        }
    }

    [Fact]
    public void Of_several_pads_the_one_that_was_pressed_last_plays_alone()
    {
        using VirtualPad first = Plug(), second = Plug();
        first.Lean(SDL_GAMEPAD_AXIS_LEFTX, 1);
        Frames(1);
        second.Turn(SDL_GAMEPAD_BUTTON_SOUTH, true);
        Frames(1);
        Assert.Equal([Key.PadA], Held);
        // it lies on its stick
        first.Lean(SDL_GAMEPAD_AXIS_LEFTX, 0.9f);
        Frames(1);
        Assert.Equal([Key.PadA], Held);
        first.Turn(SDL_GAMEPAD_BUTTON_WEST, true);
        Frames(1);
        Assert.Equal([Key.PadX], Held);
    }

    [Fact]
    public void A_pad_that_is_unplugged_holds_nothing_and_the_next_one_plays_at_once()
    {
        var pad = Plug();
        pad.Turn(SDL_GAMEPAD_BUTTON_WEST, true);
        Frames(1);
        Plug().Dispose();
        Frames(1);
        Assert.False(lost, "nobody played with the other one");
        pad.Dispose();
        Frames(1);
        Assert.Empty(Held);
        Assert.True(lost);
        using var next = Plug();
        next.Turn(SDL_GAMEPAD_BUTTON_SOUTH, true);
        Frames(1);
        Assert.Equal([Key.PadA], Held);
    }

    [Fact]
    public void Away_from_the_window_pads_are_not_heard()
    {
        using var pad = Plug();
        away = true;
        pad.Turn(SDL_GAMEPAD_BUTTON_SOUTH, true);
        Frames(2);
        Assert.Empty(Held);
        away = false;
        pad.Turn(SDL_GAMEPAD_BUTTON_SOUTH, false);
        pad.Turn(SDL_GAMEPAD_BUTTON_EAST, true);
        Frames(1);
        Assert.Equal([Key.PadB], Held);
    }

    /// <summary>Whoever comes back to the window still leans on the stick, and presses nothing anew.</summary>
    [Fact]
    public void What_is_held_all_the_time_goes_on_after_the_window_was_left()
    {
        using var pad = Plug();
        pad.Lean(SDL_GAMEPAD_AXIS_LEFTX, 1);
        pad.Turn(SDL_GAMEPAD_BUTTON_EAST, true);
        Frames(1);
        Pads.Release();
        away = true;
        Frames(2);
        Assert.Empty(Held);
        away = false;
        Frames(1);
        Assert.Equal([Key.PadRight, Key.PadB], Held);
        Assert.False(Input.WentDown(Key.PadRight) || Input.WentDown(Key.PadB));
        pad.Turn(SDL_GAMEPAD_BUTTON_EAST, false);
        Frames(1);
        Assert.Equal([Key.PadRight], Held);
        Assert.False(Input.Back, "it was pressed for something else");
        pad.Lean(SDL_GAMEPAD_AXIS_LEFTX, 0);
        Frames(1);
        Assert.Empty(Held);
    }

    [Fact]
    public void Listening_leaves_nothing_to_collect()
    {
        using var pad = Plug();
        for (int i = 0; i < 3; i++) Play();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 20; i++) Play();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Play()
        {
            pad.Turn(SDL_GAMEPAD_BUTTON_SOUTH, true);
            pad.Lean(SDL_GAMEPAD_AXIS_LEFTX, 1);
            Frames(1);
            pad.Turn(SDL_GAMEPAD_BUTTON_SOUTH, false);
            pad.Lean(SDL_GAMEPAD_AXIS_LEFTX, 0);
            Frames(1);
        }
    }

    /// <summary>Each row is a maker and a model of that kind.</summary>
    [Theory]
    [InlineData(0, 0, "A B X Y L1 R1 L2 R2 Select Start")]
    [InlineData(0x045e, 0x028e, "A B X Y LB RB LT RT Back Start")]
    [InlineData(0x045e, 0x0b12, "A B X Y LB RB LT RT PadView PadMenu")]
    [InlineData(0x054c, 0x0268, "PadCross PadCircle PadSquare PadTriangle L1 R1 L2 R2 Select Start")]
    [InlineData(0x054c, 0x09cc, "PadCross PadCircle PadSquare PadTriangle L1 R1 L2 R2 Share Options")]
    [InlineData(0x054c, 0x0ce6, "PadCross PadCircle PadSquare PadTriangle L1 R1 L2 R2 PadRays PadMenu")]
    [InlineData(0x057e, 0x2009, "B A Y X L R ZL ZR − +")]
    public void Prompts_show_what_stands_on_the_pad_and_keys_bring_theirs_back(int maker, int model, string signs)
    {
        var hints = Enumerable.Range((int)Key.PadA, 10).Select(pad => NewHint((Key)pad)).ToList();
        using var pad = Plug(maker, model);
        Press(Key.K);
        Assert.All(hints, hint => Assert.Equal("K", Shown(hint)));
        pad.Turn(SDL_GAMEPAD_BUTTON_SOUTH, true);
        Frames(1);
        Assert.Equal(signs, string.Join(' ', hints.Select(Shown)));
        Press(Key.K);
        Assert.All(hints, hint => Assert.Equal("K", Shown(hint)));

        KeyHint NewHint(Key key)
        {
            var hint = new SceneObject("hint", Root).Add<KeyHint>();
            hint.Action = new("act", Key.K, key);
            return hint;
        }

        static string Shown(KeyHint hint)
        {
            var cap = hint.Object.GetBelow<Sprite>()!;
            Assert.True(cap.Object.On && Artworks.Has(cap.Image));
            return cap.Object.GetBelow<Label>()!.Text is { Length: > 0 } text ? text : cap.Image;
        }
    }

    void IDisposable.Dispose()
    {
        Loop.ReadDevices = null;
        Pads.End();
        Dispose();
    }
}
