using Nightward.Engine;

namespace Nightward.Game;

/// Lies in the hand of the figure above it.
public sealed class PictureGun : Component
{
    public override void Created()
    {
        if (Object.Parent!.Get<Figure>() is not { } figure || figure.Bone("Rig R Hand") is not { } hand) return;
        Object.SetParent(hand);
        Info.TransformLocalReset(Object);
    }
}
