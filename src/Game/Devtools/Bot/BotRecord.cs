using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What one play of a stage was like.</summary>
public sealed class BotRecord
{
    const float Patience = 100, Near = 4, Dull = 12, Scratch = 0.02f;

    readonly List<string> failures = [];
    float health = 1, lastGain, fights, unarmed;
    Vector3 place, worstPlace;

    public float Seconds { get; private set; }

    /// <summary>Parts of the full health: the least that he had, and all that he lost.</summary>
    public float LeastHealth { get; private set; } = 1;
    public float Lost { get; private set; }

    /// <summary>The part of his fights in which no gun had a bullet for him.</summary>
    public float Unarmed => fights > 0 ? unarmed / fights : 0;

    public BotCensus Census { get; } = new();

    /// <summary>Nothing was achieved and nobody hurt for a long time.</summary>
    public bool IsStuck => Seconds - lastGain > Patience;

    /// <summary>With those that he had before.</summary>
    public static int Stars => Enumerable.Range(0, 4).Count(Manager.Instance.GetStageTmpStar);

    internal Action<string>? Trace { get; init; }

    internal static string Where(Vector3 place) => Where(place.X, place.Y);

    internal static string Where(float x, float y) => $"{Num.Text(x, "F1")} @{Info.GetFloorNum(y)}";

    internal void Watch(float delta)
    {
        var gunner = Manager.Instance.Gunner;
        Seconds += delta;
        place = gunner.Tm.Position;
        float now = (float)gunner.CurrentHp / gunner.Hp, loss = MathF.Max(health - now, 0);
        health = now;
        Lost += loss;
        if (now < LeastHealth) (LeastHealth, worstPlace) = (now, place);
        if (loss > Scratch && Trace is not null) Note($"loses {Percent(loss)}, {gunner.MainState}{Attackers()}");
        float alone = Census.Watch(place, delta);
        if (alone > Dull) Note($"was alone for {Num.Text(alone, "F0")} s");
    }

    /// <summary>Told while there is somebody to shoot.</summary>
    internal void Fight(float delta)
    {
        fights += delta;
        if (!BotArms.IsLoaded) unarmed += delta;
    }

    internal void Gain() => lastGain = Seconds;

    internal void Note(string what) => Trace?.Invoke($"{Num.Text(Seconds, "F1"),6} s  {Where(place.X, place.Y),9}  {Percent(health),5}  {what}");

    internal void GiveUp(string what)
    {
        failures.Add($"gave up {what} at {Where(place.X, place.Y)}");
        Note("gives up " + what);
    }

    internal string Tell(string doing, IEnumerable<BotErrand> left)
    {
        var remarks = Manager.Instance.GetMode() == MENU.StageComplete ? failures.Concat(left.Select(errand => $"left {errand}")) : failures;
        string how = place.Y < -1 ? " in a pit" : Manager.Instance.Gunner.CurrentHp > 0 ? " with a human" : "";
        string outcome = Manager.Instance.GetMode() switch
        {
            MENU.StageComplete => "cleared",
            MENU.YouDie => $"DIED at {Where(place.X, place.Y)}{how}, struck last by {Census.Striker}, {doing},",
            _ => $"{(IsStuck ? "STUCK" : "still")} at {Where(place.X, place.Y)}, {doing},"
        };
        return $"{Scenes.Current}: {outcome} after {Seconds:0} s, {Stars} stars, "
            + $"least health {Percent(LeastHealth)} at {Where(worstPlace.X, worstPlace.Y)}, lost {Percent(Lost)}, unarmed in {Percent(Unarmed)} of his fights, "
            + $"{Census}{string.Concat(remarks.Select(remark => "; " + remark))}";
    }

    string Attackers() => string.Concat(Manager.Instance.ZombieList.Where(zombie => zombie.bAttack && zombie.GetDist(place.X) < Near)
        .Select(zombie => $"; {zombie.Object.Name} attacks ({zombie.AttackType_SelectNum}) at {Num.Text(zombie.Tm.Position.X, "F1")}"));

    static string Percent(float part) => $"{part * 100:0} %";
}
