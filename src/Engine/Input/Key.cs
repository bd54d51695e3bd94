namespace Nightward.Engine;

/// <summary>Keys of the keyboard and, after them, the buttons of a gamepad. The left stick counts as its cross.
/// `Click` is a press of the mouse where no widget takes it, `RightClick` and `WheelClick` its other buttons, which no widget takes,
/// and `WheelTurn` a notch of its wheel, either way, where that scrolls nothing.</summary>
public enum Key : byte
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    Left, Right, Up, Down,
    Space, Enter, Escape, Tab, Backspace, Delete, Insert, Home, End, PageUp, PageDown,
    Shift, RightShift, Control, RightControl, Alt, RightAlt,
    Minus, Equal, Comma, Period, Slash, Semicolon, Apostrophe, Backslash, BracketLeft, BracketRight, Grave,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Click, RightClick, WheelClick, WheelTurn,
    PadLeft, PadRight, PadUp, PadDown,
    PadA, PadB, PadX, PadY,
    PadL1, PadR1, PadL2, PadR2,
    PadSelect, PadStart,
}
