using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What a shot shows at the end of its gun: it stays there for as long as the gun points where it shot.</summary>
public class GunFlash : Component
{
    /// <summary>Cosine of the angle up to which it still points there. A kick lifts the gun and takes the flash with it, as does the twist of who shoots.</summary>
    public float Aimed = 0.3f;

    /// <summary>From the shoulder to the end of a gun.</summary>
    const float Reach = 0.3f;

    SceneObject? muzzle;
    Vector3 shoulder;
    bool wasAimed;

    /// <summary>Once lowered, turned round or put away, the gun has no more to do with it.</summary>
    private protected bool IsHeld => muzzle;

    private protected bool IsOf(SceneObject gunEnd) => muzzle == gunEnd;

    /// <summary>It comes from the shoulder, and so is there until now.</summary>
    internal virtual void Leave(SceneObject gunEnd)
    {
        (muzzle, shoulder, wasAimed) = (gunEnd, Object.Position, false);
        if (Get<Effect>() is { } fire) fire.Gun = gunEnd.GetAbove<Figure>();
        // sparks stay where they are born, which is here
        Follow(Aims(gunEnd) ? gunEnd.Position : Ahead);
    }

    /// <summary>Nothing that is lent to the next stage may hold on to the last one.</summary>
    public override void Hidden()
    {
        muzzle = null;
        if (Get<Effect>() is { } fire) fire.Gun = null;
    }

    public override void LateStep()
    {
        if (!muzzle) return;
        bool aims = Aims(muzzle);
        if (aims) Follow(muzzle.Position);
        else if (wasAimed || !muzzle.Active) muzzle = null;
        // who shoots behind him is still swinging the gun round: the flash is where it will be
        else Follow(Ahead);
        wasAimed |= aims;
    }

    Vector3 Ahead => shoulder + Object.Right * Reach;

    bool Aims(SceneObject gun) => gun.Active && Vector3.Dot(gun.Forward, Object.Right) >= Aimed;

    /// <summary>How much deeper than the gun its fire burns. It is to be seen right at the end all the same.</summary>
    private protected virtual float Deeper => 0.25f;

    void Follow(Vector3 gunEnd) => Object.Position = Deeper > 0 ? Manager.Instance.InFront(gunEnd, -Deeper) with { Z = gunEnd.Z } : gunEnd;
}
