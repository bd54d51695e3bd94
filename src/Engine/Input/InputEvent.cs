using System.Numerics;

namespace Nightward.Engine;

readonly record struct InputEvent(InputEvent.Kind What, int Id = 0, Vector2 Position = default, Key Key = Key.None)
{
    internal enum Kind : byte { KeyDown, KeyUp, PointerDown, PointerMove, PointerUp }
}
