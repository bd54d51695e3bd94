using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Plays stages with the keys that a player has: fetches the stars, opens the way, fights
/// who stands in it, and goes to the end. Called before each frame.</summary>
/// <param name="human">Reacts late and misses now and then: difficulty is measured so.</param>
/// <param name="hands">What he plays with.</param>
public sealed class Bot(bool human = false, BotHands hands = BotHands.Keys)
{
    readonly BotKeys keys = hands == BotHands.Keys ? new BotKeys() : new BotTouch(hands);
    BotRun? run;

    /// <summary>How the stage went, so far.</summary>
    public BotRecord Record { get; private set; } = new();

    /// <summary>Is told whatever he sets out to do, and where he is hurt.</summary>
    public Action<string>? Trace { get; init; }

    public void Play(float delta)
    {
        var game = Manager.Instance;
        if (game.sc_MapCombineCheck is { } map && map && run?.Map != map && game.isGamePlay())
            run = new(map, keys, new(human), Record = new() { Trace = Trace });
        if (run is not null && run.Map) Record.Watch(delta);
        if (HintKey() is { } key) keys.Tap(key);
        else if (game.isGamePlay() && game.Gunner.MainState is not (UNITACTION.UpdateOff or UNITACTION.stop or UNITACTION.death))
            run?.Decide(Clock.Scale * delta);
        keys.Use();
    }

    /// <summary>Lets go of all keys.</summary>
    public void Rest() => keys.Use();

    /// <summary>How it went, and where he is if it isn't over, for whoever wonders why he gets no farther.</summary>
    public override string ToString() => run is null ? "no stage was played" : Record.Tell(run.ToString(), run.Left);

    /// <summary>The key that a hint waits for.</summary>
    static Key? HintKey()
    {
        if (Manager.Instance.sc_Tuto is not { } tuto || !tuto) return null;
        foreach (var hint in tuto.go_TutoList)
            if (hint.Active && hint.GetBelow<KeyHint>() is { } key) return key.Key;
        return null;
    }
}
