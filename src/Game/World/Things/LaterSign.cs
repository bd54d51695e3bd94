using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Tells the gunner who comes by a thing that he isn't hurt enough for when he can have it.</summary>
public sealed class LaterSign : Component
{
    const float Near = 0.7f, WordHeight = 0.62f;

    public Trigger_PutShow Thing = null!;

    bool shown;

    static AttachUi? Word => Manager.Living is { Icons.sc_NotYet: { } word } ? word : null;

    public override void Step()
    {
        var manager = Manager.Instance;
        // a boss's fight needs the picture
        bool fight = manager.sc_BossName && manager.sc_BossName.Object.On;
        Show(!fight && manager.isGamePlay() && manager.Gunner.GetDist(Object.Position.X) < Near && manager.Gunner.FloorNum == Thing.FloorNum && Thing.WaitsFor(manager.Gunner));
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
