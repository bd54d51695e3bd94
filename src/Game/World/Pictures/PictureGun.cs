using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Lies in the hand of the figure above it.</summary>
public sealed class PictureGun : Component
{
    public override void Created()
    {
        if (Object.Parent!.Get<Figure>() is not { } figure || figure.Bone("Rig R Hand") is not { } hand) return;
        Object.SetParent(hand);
        Info.TransformLocalReset(Object);
    }
}
