using System.Numerics;

namespace Nightward.Engine;

/// <summary>`Id` is a key or a pointer.</summary>
readonly record struct InputEvent(InputEvent.Kind What, int Id, Vector2 Position = default)
{
    internal enum Kind : byte { KeyDown, KeyUp, KeyHeld, PointerDown, PointerMove, PointerUp }

    internal bool IsKey => What <= Kind.KeyHeld;
}
