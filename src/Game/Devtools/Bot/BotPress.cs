using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the bot presses for a key: a control or the stage beside them, in the middle or, on a stick, so far from it. Pixels from the upper left corner.</summary>
readonly record struct BotPress(Button? Control, Vector2 Middle, Vector2 Bend, Key Key, Key Other = Key.None)
{
    internal Vector2 At => Middle + Bend;

    /// <summary>Both ways at once, if one stick does them.</summary>
    internal BotPress And(BotPress next) => next.Control == Control ? this with { Bend = Bend + next.Bend, Other = next.Key } : next;

    internal bool Means(Key key) => key == Key || key == Other;
}
