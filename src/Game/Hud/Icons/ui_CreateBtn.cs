using Nightward.Engine;

namespace Nightward.Game;

/// The button that makes the companion build.
public sealed partial class ui_CreateBtn : Component
{
    public SceneObject go_Create_LadderUp = null!;
    public SceneObject? go_fx_Click_Create_LadderUp;
    public SceneObject go_Tuto = null!;

    public void Show() { }
    public void btn_Create_LadderUp() => throw new NotImplementedException();
    public void btn_Tuto_CreateTree() => throw new NotImplementedException();
}
