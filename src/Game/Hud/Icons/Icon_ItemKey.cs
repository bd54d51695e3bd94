using Nightward.Engine;

namespace Nightward.Game;

/// The key that a door asks for.
public sealed partial class Icon_ItemKey : Component
{
    public SceneObject go_ImgRot = null!;
    public SceneObject[] go_ImgList = [];
    public AttachUi sc_FollowText = null!;

    public void Show(EnumList.TRIGGERITEMKEY key, SceneObject tm) { }
}
