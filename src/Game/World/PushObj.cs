using Nightward.Engine;

namespace Nightward.Game;

/// A box that the gunner pushes.
public sealed partial class PushObj : Component
{
    public Box CollBox = null!;
    public float IconShowDist = 1.5f, Speed = 0.3f;
    public SceneObject tm_Ui_IconPos = null!;
    public Trigger_climb? sc_trigger_Climb;
    public bool EventKeyActive;
    public int ActiveTure_EventKey;
    public bool MoveState = true;

    /// Pushes the box and gives the speed at which the pusher may move.
    public float MoveCheck(EnumList.DIR _dir) => throw new NotImplementedException();
}
