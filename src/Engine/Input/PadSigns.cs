using SDL;
using static SDL.SDL3;

namespace Nightward.Engine;

/// <summary>What stands on a gamepad's own buttons: letters, or pictures of content/icons, whose names begin with "Pad".</summary>
sealed unsafe class PadSigns
{
    /// <summary>Of a pad that nobody knows more about.</summary>
    internal static readonly PadSigns Plain = new(["A", "B", "X", "Y", "L1", "R1", "L2", "R2", "Select", "Start"]);

    readonly string[] signs;

    PadSigns(string[] signs) => this.signs = signs;

    /// <summary>Of the keys from `PadA` on. Empty where the pad has no such button.</summary>
    internal string this[Key key] => signs[key - Key.PadA];

    internal static PadSigns Of(SDL_Gamepad* pad) => new(
    [
        Face(pad, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH), Face(pad, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST),
        Face(pad, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST), Face(pad, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH),
        .. SDL_GetGamepadType(pad) switch
        {
            SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOX360 => ["LB", "RB", "LT", "RT", "Back", "Start"],
            SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOXONE => ["LB", "RB", "LT", "RT", "PadView", "PadMenu"],
            SDL_GamepadType.SDL_GAMEPAD_TYPE_PS4 => ["L1", "R1", "L2", "R2", "Share", "Options"],
            SDL_GamepadType.SDL_GAMEPAD_TYPE_PS5 => ["L1", "R1", "L2", "R2", "PadRays", "PadMenu"],
            SDL_GamepadType.SDL_GAMEPAD_TYPE_STEAM => ["L1", "R1", "L2", "R2", "PadView", "PadMenu"],
            SDL_GamepadType.SDL_GAMEPAD_TYPE_GAMECUBE => ["", "Z", "L", "R", "", "Start"],
            SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_PRO or SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_PAIR =>
                ["L", "R", "ZL", "ZR", "−", "+"],
            SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_LEFT => ["SL", "SR", "", "", "", "−"],
            SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_RIGHT => ["SL", "SR", "", "", "", "+"],
            _ => Plain.signs[4..],
        },
    ]);

    static string Face(SDL_Gamepad* pad, SDL_GamepadButton button) => SDL_GetGamepadButtonLabel(pad, button) switch
    {
        SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_A => "A",
        SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_B => "B",
        SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_X => "X",
        SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_Y => "Y",
        SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_CROSS => "PadCross",
        SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_CIRCLE => "PadCircle",
        SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_SQUARE => "PadSquare",
        SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_TRIANGLE => "PadTriangle",
        _ => Plain.signs[(int)button],
    };
}
