using Nightward.Engine;

namespace Nightward.Game;

/// An icon over a thing that the gunner comes near.
public sealed partial class Obj_AttachUi : Component
{
    public enum TYPE { Always, EventKey, EventKeyChange }

    public TYPE Type;
    public IconList.TYPE[] IconType = [];
    public float Icon_ShowDist = 1.5f;
    public int[] Key = [];
    public SceneObject tm_Ui_IconPos = null!;
}
