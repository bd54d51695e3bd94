using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows the seconds that the stage has been played.</summary>
public sealed class TestLabel : Component
{
    public Label Label_PlayTime = null!;

    public override void Step() => Label_PlayTime.Text = Num.Text((int)MathF.Ceiling(Manager.Instance.PlayTime));
}
