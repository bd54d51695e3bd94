using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Tells the gunner who stops at a thing that he isn't hurt enough for when he can have it. Who runs by isn't held up.</summary>
public sealed class LaterSign : Component
{
    const float Near = 0.35f, WordHeight = 0.72f;

    public Trigger_PutShow Thing = null!;

    bool shown;

    static AttachUi? Word => Manager.Living is { Icons.sc_NotYet: { } word } ? word : null;

    public override void Step()
    {
        var manager = Manager.Instance;
        // a boss's fight needs the picture
        bool fight = manager.sc_BossName && manager.sc_BossName.Object.On;
        var gunner = manager.Gunner;
        Show(!fight && manager.isGamePlay() && gunner.MainState == EnumList.UNITACTION.idle && gunner.GetDist(Object.Position.X) < Near
            && gunner.FloorNum == Thing.FloorNum && Thing.WaitsFor(gunner));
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
