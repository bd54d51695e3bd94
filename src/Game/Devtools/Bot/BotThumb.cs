using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One of the bot's thumbs, or his mouse: it presses one thing at a time, and takes as long to the next as a person does.</summary>
sealed class BotThumb(int pointer)
{
    /// <summary>Pixels a second.</summary>
    const float Speed = 1500;

    BotPress? held;

    internal Vector2 At { get; private set; } = new(Screen.Width / 2f, Screen.Height / 2f);

    internal bool Holds(Key key) => held is { } press && press.Means(key);

    internal void Do(BotPress? next, float delta)
    {
        if (held is { } old && (next?.Control != old.Control || HasSlipped(old)))
        {
            Input.Feed.PointerUp(pointer);
            held = null;
            return;
        }
        if (next is not { } press) return;
        float far = Vector2.Distance(At, press.At), step = Speed * delta;
        bool arrives = far <= step;
        At = arrives ? press.At : At + (press.At - At) * (step / far);
        if (held is not null) Input.Feed.PointerMove(pointer, At.X, At.Y);
        else if (arrives) Input.Feed.PointerDown(pointer, At.X, At.Y);
        if (arrives) held = press;
    }

    /// <summary>The slider lets go by itself when a climb ends.</summary>
    static bool HasSlipped(BotPress press) => press.Control is { } control && control.Object.Get<MoveStick>() is { isPressed: false };
}
