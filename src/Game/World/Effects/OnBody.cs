using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What burns on somebody goes with his body, also when he is thrown back.</summary>
[Runs(Late = RunsAttribute.Attached)]
public sealed class OnBody : Component
{
    UnitZombie? body;
    Vector3 away;

    internal void Hold(UnitZombie burning) => (body, away) = (burning, Object.Position - burning.GetBodyPoint());

    public override void Hidden() => body = null;

    public override void LateStep()
    {
        if (!body) return;
        if (body.Object.Active) Object.Position = body.GetBodyPoint() + away;
        else Object.On = false;
    }
}
