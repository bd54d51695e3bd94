using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The keys that move the gunner. They work on whichever move control is shown.</summary>
static class MoveKeys
{
    public static bool Left => Input.Outdoes(Actions.MoveLeft, Actions.MoveRight);
    public static bool Right => Input.Outdoes(Actions.MoveRight, Actions.MoveLeft);
    public static bool Up => Input.Held(Actions.Climb);
    public static bool Down => Input.Held(Actions.LetGo);
}
