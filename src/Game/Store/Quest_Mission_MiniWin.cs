using Nightward.Engine;

namespace Nightward.Game;

/// The missions on the menu itself.
public sealed partial class Quest_Mission_MiniWin : Component
{
    public SceneObject go_Root = null!;

    public void Init() { }
    public void Active(bool _state) => go_Root.On = _state;
}
