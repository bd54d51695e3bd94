using System.Reflection;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The actions of content/controls.keys that code asks for.</summary>
static class Actions
{
    internal static readonly string[] Names = [.. typeof(Actions).GetProperties(BindingFlags.Static | BindingFlags.NonPublic).Select(action => action.Name)];

    internal static InputAction MoveLeft => InputAction.Named(nameof(MoveLeft));
    internal static InputAction MoveRight => InputAction.Named(nameof(MoveRight));
    internal static InputAction Climb => InputAction.Named(nameof(Climb));
    internal static InputAction LetGo => InputAction.Named(nameof(LetGo));
    internal static InputAction Jump => InputAction.Named(nameof(Jump));
    internal static InputAction LeftGun => InputAction.Named(nameof(LeftGun));
    internal static InputAction RightGun => InputAction.Named(nameof(RightGun));
    internal static InputAction Hammer => InputAction.Named(nameof(Hammer));
    internal static InputAction UseItem => InputAction.Named(nameof(UseItem));
    internal static InputAction NextItem => InputAction.Named(nameof(NextItem));
    internal static InputAction Pause => InputAction.Named(nameof(Pause));
    internal static InputAction Companion => InputAction.Named(nameof(Companion));
}
