using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A mark on the way: it keeps the mission's time at which the gunner passed, and shows it when he comes near.</summary>
public sealed partial class Trigger_Resurrection : TriggerBase
{
    public SceneObject tm_UiPos = null!;
    public float Icon_ShowDist = 3;
    /// <summary>He has passed.</summary>
    [NotAuthored] public bool Save;
    [NotAuthored] public float Save_Time;

    public override void Started() => Save = false;

    public override void Shown()
    {
        if (Manager.Instance.GetGroupNum() is not (0 or 1)) Object.On = false;
    }

    public override void Step()
    {
        var manager = Manager.Instance;
        if (!manager.sc_Player) return;
        var place = manager.sc_Player.GetPosition();
        if (!Save)
        {
            if (!GetAreaEnter(place.X, place.Y)) return;
            Save_Time = manager.StageMission_Time;
            Save = true;
        }
        // a stage without a countdown has no time to show
        if (Save_Time > 0 && manager.sc_Player.GetDist(Tm.Position.X) < Icon_ShowDist && manager.Icons is { } icons && !icons.isResurrectionTime())
            icons.ShowResurrectionTime(Save_Time, tm_UiPos);
    }
}
