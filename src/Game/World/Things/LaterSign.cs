using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Tells the gunner who stops at a thing that he isn't hurt enough for when he can have it. Who runs by isn't held up. The part of his health that it names is wrong where a mission limits that.</summary>
public sealed class LaterSign : Component
{
    const float Near = 0.35f, WordHeight = -0.45f, FightReach = 3.2f, Reading = 3;

    public Trigger_PutShow Thing = null!;

    bool shown;
    /// <summary>Seconds for which he has had the words before him: once read they would only be in the way.</summary>
    float read;

    static AttachUi? Word => Manager.Living is { Icons.sc_NotYet: { } word } ? word : null;

    public override void Step()
    {
        var manager = Manager.Instance;
        var gunner = manager.Gunner;
        if (shown) read += Clock.Delta;
        Show(read < Reading && manager.isGamePlay() && gunner.MainState == EnumList.UNITACTION.idle && gunner.GetDist(Object.Position.X) < Near
            && gunner.FloorNum == Thing.FloorNum && Thing.WaitsFor(gunner) && !UnitPlayer.IsLimited && !Fights(gunner));
    }

    /// <summary>A fight needs the picture: numbers and bars stand there then.</summary>
    static bool Fights(UnitPlayer gunner)
    {
        var manager = Manager.Instance;
        if (manager.sc_BossName && manager.sc_BossName.Object.On) return true;
        foreach (var zombie in manager.ZombieList)
            if (zombie.Object.Active && zombie.isLife() && zombie.MainState != EnumList.UNITACTION.sleep
                && zombie.FloorNum == gunner.FloorNum && zombie.GetDist(gunner.Tm.Position.X) < FightReach) return true;
        return false;
    }

    public override void Hidden() => Show(false);

    void Show(bool state)
    {
        if (state == shown || Word is not { } word) return;
        shown = state;
        if (state) word.SetTarget(Object, WordHeight);
        word.SetActive(state);
    }
}
