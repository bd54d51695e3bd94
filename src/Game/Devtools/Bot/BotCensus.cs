using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Whom he met in a stage and how often each kind struck him; and how long there was nobody to see.</summary>
public sealed class BotCensus
{
    const float Picture = 3, Storey = 2;

    readonly Dictionary<UnitZombie, int> struck = [];
    readonly HashSet<UnitZombie> seen = [];
    readonly SortedDictionary<string, (int Met, int Hits)> kinds = [];
    /// <summary>The most zombies that were in the picture at once.</summary>
    int crowd;
    float empty;
    Vector3 crowdPlace, emptyFrom, longestFrom, longestTo;

    /// <summary>By the kind's template.</summary>
    public IReadOnlyDictionary<string, (int Met, int Hits)> Kinds => kinds;

    /// <summary>The longest time without anybody in the picture and without a word.</summary>
    public float Empty { get; private set; }

    /// <summary>The kind that struck him last.</summary>
    internal string Striker { get; private set; } = "nobody";

    /// <summary>The time without anybody that ends with this frame, if any does.</summary>
    internal float Watch(Vector3 place, float delta)
    {
        int around = 0;
        foreach (var zombie in Manager.Instance.ZombieList)
        {
            int hits = zombie.Strikes - struck.GetValueOrDefault(zombie);
            struck[zombie] = zombie.Strikes;
            if (hits > 0) Count(Striker = Kind(zombie), 0, hits);
            if (zombie.MainState == UNITACTION.death) seen.Remove(zombie);
            else if (IsNear(zombie, place))
            {
                around++;
                if (seen.Add(zombie)) Count(Kind(zombie), 1, 0);
            }
        }
        if (around > crowd) (crowd, crowdPlace) = (around, place);
        if (empty == 0) emptyFrom = place;
        empty += delta;
        if (empty > Empty) (Empty, longestFrom, longestTo) = (empty, emptyFrom, place);
        if (around == 0 && !SomebodyIsThere(place)) return 0;
        float ended = empty;
        empty = 0;
        return ended;
    }

    static bool SomebodyIsThere(Vector3 place)
    {
        foreach (var human in Manager.Instance.sc_NpcList)
            if (!human.SkillNpc && human.Object.Active && IsNear(human, place)) return true;
        return World.All<SpeechBubble>().Count > 0;
    }

    static bool IsNear(UnitBase somebody, Vector3 place) =>
        somebody.GetDist(place.X) < Picture && MathF.Abs(somebody.Tm.Position.Y - place.Y) < Storey;

    /// <summary>One kind has several looks, and a number for each copy.</summary>
    static string Kind(UnitZombie zombie) => string.Join('_', zombie.Object.Name.Split('_')[..2]);

    void Count(string kind, int met, int hits)
    {
        var so = kinds.GetValueOrDefault(kind);
        kinds[kind] = (so.Met + met, so.Hits + hits);
    }

    public override string ToString() => $"crowd of {crowd} at {BotRecord.Where(crowdPlace)}, "
        + $"nobody for {Num.Text(Empty, "F0")} s from {BotRecord.Where(longestFrom)} to {BotRecord.Where(longestTo)}, "
        + $"hits of those met: {Tell(kinds)}";

    public static string Tell(IEnumerable<KeyValuePair<string, (int Met, int Hits)>> kinds) =>
        string.Join(", ", kinds.Select(kind => $"{kind.Key} {kind.Value.Hits}/{kind.Value.Met}"));
}
