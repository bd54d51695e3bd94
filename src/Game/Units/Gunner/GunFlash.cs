using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What a shot shows at the end of its gun: it stays there for as long as the gun points where it shot.</summary>
public class GunFlash : Component
{
    /// <summary>Cosine of the angle up to which it still points there. A kick lifts the gun and takes the flash with it, as does the twist of who shoots.</summary>
    public float Aimed = 0.7f;

    SceneObject? muzzle;

    /// <summary>Once lowered, turned round or put away, the gun has no more to do with it.</summary>
    private protected bool IsHeld => muzzle;

    internal void Leave(SceneObject gunEnd)
    {
        muzzle = gunEnd;
        Follow(gunEnd);
    }

    public override void Hidden() => muzzle = null;

    public override void LateStep()
    {
        if (!muzzle) return;
        if (muzzle.Active && Vector3.Dot(muzzle.Forward, Object.Right) >= Aimed) Follow(muzzle);
        else muzzle = null;
    }

    void Follow(SceneObject gunEnd) => Object.Position = Manager.Instance.InFront(gunEnd.Position) + new Vector3(0, 0, Manager.Front);
}
