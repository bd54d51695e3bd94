using Nightward.Engine;

namespace Nightward.Game;

/// A countdown over an object of the stage.
public sealed partial class ui_IngameTimer : Component
{
    public Label Label_Time = null!;

    public void OnStart(float _time) { }
}
