using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A strongbox. Of all those in a stage, the one that was drawn stays.</summary>
public sealed partial class Trigger_CashBox : Component
{
    public bool Show;

    public override void Shown()
    {
        if (!Show) Object.On = false;
    }
}
