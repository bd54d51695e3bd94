using Nightward.Engine;

namespace Nightward.Game;

/// The bubble of a hint.
public sealed partial class ui_Hint : Component
{
    public SceneObject tm_UiPoint = null!;
    public AttachUi sc_AttachUi = null!;
    public SceneObject tm_img_HintPoint = null!, tm_CircleBg = null!;

    public void Init(SceneObject tmUiPos, SceneObject tmHintPoint) { }
    public void Active(bool state) => Object.On = state;
}
