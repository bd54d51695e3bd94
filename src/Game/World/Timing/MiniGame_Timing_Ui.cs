using Nightward.Engine;

namespace Nightward.Game;

/// The ring of a spot of the timing game.
public sealed partial class MiniGame_Timing_Ui : Component
{
    public SceneObject tm_Img = null!;
    public Sprite img_Ring = null!;
    public SceneObject tm_img_Ring = null!;
    public SceneObject[] pf_fx_Complete = [];
    public SceneObject? pf_fx_Failed;
    [NotAuthored] public MiniGame_Timing_Obj? Parent;

    public void Init(MiniGame_Timing_Obj obj) => Parent = obj;
}
