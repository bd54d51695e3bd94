using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Drifts away from its place in a curve, a little differently each time it is shown.</summary>
public sealed class XYmove : Component
{
    /// <summary>Where a stage begins: what starts left of it drifts to the left.</summary>
    const float StageBegin = -5;

    public EnumList.DIR Dir = EnumList.DIR.Right;
    public Vector2 Power_Min = Vector2.One, Power_Max = Vector2.One;
    /// <summary>Height by seconds.</summary>
    public Curve MoveCurve = new();
    [NotAuthored] public float MoveTime, PowerX, PowerY;

    public override void Shown()
    {
        MoveTime = 0;
        Object.LocalPosition = Vector3.Zero;
        PowerX = Rng.Float(Power_Min.X, Power_Max.X);
        PowerY = Rng.Float(Power_Min.Y, Power_Max.Y);
        Dir = Object.Position.X > StageBegin ? EnumList.DIR.Right : EnumList.DIR.Left;
    }

    public override void Step()
    {
        MoveTime += Clock.Delta;
        float side = Dir == EnumList.DIR.Left ? -1 : 1;
        Object.LocalPosition = new(side * MoveTime * PowerX, MoveCurve.At(MoveTime) * PowerY, 0);
    }
}
