using Nightward.Engine;

namespace Nightward.Game;

/// A spot of the timing game.
public sealed partial class MiniGame_Timing_Obj : Component
{
    public SceneObject tm_Ui_IconPos = null!;
    public int ShowNum;
    public MiniGame_Timing.REWARD Reward;

    public void Use() { }
}
