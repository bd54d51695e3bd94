using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Stands at the marker of the newest stage: who comes back wants to see how far he has come.</summary>
public sealed class NewestPlace : Component
{
    public override void Shown()
    {
        if (Object.GetAbove<Menu>()?.NewestMarker is { } marker) Object.Position = marker.Object.Position with { Y = 0 };
    }
}
