using Nightward.Engine;

namespace Nightward.Game;

/// The button that ends a stage.
public sealed partial class ui_StageEndBtn : Component
{
    public AttachUi sc_AttachUi = null!;

    public void Show(SceneObject _tm, float _offsetY) { }
    public void btn_StageEnd() => throw new NotImplementedException();
}
