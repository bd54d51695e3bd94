using SDL;
using static SDL.SDL3;

namespace Nightward.Engine;

/// <summary>Hands what the player does with a gamepad to the game. Any may be plugged in at any time; the one that was pressed last plays.</summary>
static unsafe class Pads
{
    const int Full = short.MaxValue, On = Full / 2, Off = Full * 35 / 100;
    /// <summary>The stick's four directions, as bits above those of the keys from `Key.PadLeft` on.</summary>
    const int Stick = 16;

    sealed class Pad(SDL_JoystickID id, SDL_Gamepad* device)
    {
        internal readonly SDL_JoystickID Id = id;
        internal readonly SDL_Gamepad* Device = device;
        internal readonly PadSigns Signs = PadSigns.Of(device);
        internal uint Held;

        internal uint Keys => (Held | Held >> Stick) & (1 << Stick) - 1;
    }

    static readonly List<Pad> pads = [];
    static Pad? playing;
    static bool works, ignored;

    internal static void Begin()
    {
        try
        {
            // everything but gamepads stays with the window, which also tells when to listen to them
            SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
            SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1"u8);
            // nobody else reads the messages that Windows sends about them
            SDL_SetHint(SDL_HINT_JOYSTICK_THREAD, "1"u8);
            works = SDL_Init(SDL_InitFlags.SDL_INIT_GAMEPAD);
            if (!works) Log.Once($"the game plays without gamepads: {SDL_GetError()}");
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException or BadImageFormatException)
        {
            Log.Once($"the game plays without gamepads: their library is missing or made for another system ({error.GetType().Name})");
        }
    }

    internal static void End()
    {
        if (!works) return;
        works = false;
        pads.Clear();
        playing = null;
        Input.PadSigns = PadSigns.Plain;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    /// <summary>Takes in what came since the last call. Away from the window the game hears nothing of it; what is held by then goes on.
    /// True when the pad that the player uses was unplugged.</summary>
    internal static bool Read(bool away)
    {
        if (ignored && !away && playing is not null) Feed(playing.Keys, InputEvent.Kind.KeyHeld);
        ignored = away;
        bool lost = false;
        SDL_Event e;
        while (works && SDL_PollEvent(&e))
            switch ((SDL_EventType)e.type)
            {
                case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED: Add(e.gdevice.which); break;
                case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED: lost |= Remove(e.gdevice.which); break;
                case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                    if (Find(e.gbutton.which) is { } pressed && KeyOf((SDL_GamepadButton)e.gbutton.button) is not Key.None and var key)
                        Turn(pressed, Bit(key), e.gbutton.down);
                    break;
                case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                    if (Find(e.gaxis.which) is { } moved) Move(moved, (SDL_GamepadAxis)e.gaxis.axis, e.gaxis.value);
                    break;
            }
        return lost;
    }

    /// <summary>Lets go of everything, as when the window is left.</summary>
    internal static void Release()
    {
        if (playing is not null) Feed(playing.Keys, InputEvent.Kind.KeyUp);
    }

    static void Add(SDL_JoystickID id)
    {
        if (Find(id) is not null) return;
        var device = SDL_OpenGamepad(id);
        if (device == null) Log.Once($"a gamepad can't be used: {SDL_GetError()}");
        else pads.Add(new(id, device));
    }

    static bool Remove(SDL_JoystickID id)
    {
        if (Find(id) is not { } pad) return false;
        pads.Remove(pad);
        SDL_CloseGamepad(pad.Device);
        if (pad != playing) return false;
        Release();
        playing = null;
        return Input.UsesPad;
    }

    static Pad? Find(SDL_JoystickID id)
    {
        foreach (var pad in pads)
            if (pad.Id == id) return pad;
        return null;
    }

    static void Move(Pad pad, SDL_GamepadAxis axis, int value)
    {
        switch (axis)
        {
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX:
                Lean(pad, Bit(Key.PadLeft) << Stick, -value);
                Lean(pad, Bit(Key.PadRight) << Stick, value);
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY:
                Lean(pad, Bit(Key.PadUp) << Stick, -value);
                Lean(pad, Bit(Key.PadDown) << Stick, value);
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER: Lean(pad, Bit(Key.PadL2), value); break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER: Lean(pad, Bit(Key.PadR2), value); break;
        }
    }

    static void Lean(Pad pad, uint bit, int value) => Turn(pad, bit, value > ((pad.Held & bit) == 0 ? On : Off));

    static void Turn(Pad pad, uint bit, bool down)
    {
        uint before = pad.Keys;
        pad.Held = down ? pad.Held | bit : pad.Held & ~bit;
        uint changed = before ^ pad.Keys;
        if (changed == 0 || ignored) return;
        if (down && pad != playing)
        {
            Release();
            playing = pad;
            Input.PadSigns = pad.Signs;
        }
        if (pad == playing) Feed(changed, down ? InputEvent.Kind.KeyDown : InputEvent.Kind.KeyUp);
    }

    static void Feed(uint keys, InputEvent.Kind what)
    {
        for (var key = Key.PadLeft; key <= Key.PadStart; key++)
            if ((keys & Bit(key)) != 0) Input.Feed.Waiting.Add(new(what, (int)key));
    }

    static uint Bit(Key key) => 1u << key - Key.PadLeft;

    static Key KeyOf(SDL_GamepadButton button) => button switch
    {
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT => Key.PadLeft,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT => Key.PadRight,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP => Key.PadUp,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN => Key.PadDown,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH => Key.PadA,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST => Key.PadB,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST => Key.PadX,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH => Key.PadY,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER => Key.PadL1,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER => Key.PadR1,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_BACK => Key.PadSelect,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START => Key.PadStart,
        _ => Key.None,
    };
}
