using Nightward.Engine;

namespace Nightward.Game;

/// A spot of a stage that a bubble points at.
public sealed partial class Hint : Component
{
    public SceneObject go_Hint = null!, tm_UiPos = null!, tm_HintPoint = null!;

    public void Show() { }
    public void Hide() { }
}
