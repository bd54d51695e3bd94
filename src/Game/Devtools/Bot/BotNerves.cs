using Nightward.Engine;

namespace Nightward.Game;

/// How well the bot plays: without fault, or like a person. Its chance is the game's, so a seed repeats it.
sealed class BotNerves(bool human)
{
    const float MissChance = 0.3f, LapseEvery = 4, Lapse = 0.4f;

    float lapse;

    internal bool IsHuman => human;

    /// Seconds from seeing something to doing something about it.
    internal float Delay { get; } = human ? 0.25f : 0;

    /// His finger is off the trigger.
    internal bool Lapses => lapse > 0;

    /// Drawn once for each thing that he should get out of the way of.
    internal bool Misses() => human && Rng.Unit() < MissChance;

    internal void Step(float delta)
    {
        lapse -= delta;
        if (human && Rng.Unit() < delta / LapseEvery) lapse = Lapse;
    }
}
