using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Turns its object by chance each time it is shown, about the chosen axes and within these degrees.</summary>
[Agreed]
public sealed class RandomRotation : Component
{
    public bool X, Y, Z;
    public Vector2 RotX_Lmit, RotY_Lmit, RotZ_Lmit;

    public override void Shown()
    {
        Object.LocalRotation = Quaternion.Identity;
        Object.TurnBy(Draw(X, RotX_Lmit), Draw(Y, RotY_Lmit), Draw(Z, RotZ_Lmit));
    }

    static float Draw(bool wanted, Vector2 limits) => wanted ? Rng.Float(limits.X, limits.Y) : 0;
}
