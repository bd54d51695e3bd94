using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How well the bot plays: without fault, or like a person. Its chance is the game's, so a seed repeats it.</summary>
sealed class BotNerves(bool human)
{
    const float MissChance = 0.3f, LapseEvery = 4, Lapse = 0.4f;

    float lapse;

    internal bool IsHuman => human;

    /// <summary>Seconds from seeing something to doing something about it.</summary>
    internal float Delay { get; } = human ? 0.25f : 0;

    /// <summary>His finger is off the trigger.</summary>
    internal bool Lapses => lapse > 0;

    /// <summary>Drawn once for each thing that he should get out of the way of.</summary>
    internal bool Misses() => human && Rng.Unit() < MissChance;

    internal void Step(float delta)
    {
        lapse -= delta;
        if (human && Rng.Unit() < delta / LapseEvery) lapse = Lapse;
    }
}
