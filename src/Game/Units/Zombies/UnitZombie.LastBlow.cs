using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What the last blow does to the body tells which weapon it was.</summary>
public sealed partial class UnitZombie
{
    enum End { None, Spun, Blown, Burnt, Flattened }

    /// <summary>Stands for the hammer among the kinds of guns.</summary>
    internal const int ByHammer = -1;
    const float Farther = 0.4f;

    End end;
    float endTime, blownTo, flatAt;

    /// <summary>The effect of the weapon that has just killed it; null for those that go in a way of their own.</summary>
    internal string? EndBy(int gun)
    {
        if (MainState != UNITACTION.death || end != End.None || !IsOneOfMany || BurstReach > 0) return null;
        endTime = 0;
        switch (gun)
        {
            case ByHammer:
                end = End.Flattened;
                flatAt = Tm.Position.Y;
                return "fx_end_hammer";
            case Info.GUNNUM_LAZER:
                end = End.Burnt;
                return "fx_end_beam";
            case Info.GUNNUM_SHOTGUN:
                end = End.Blown;
                // only what is seen of him: his money falls where he falls
                float way = MathF.Sign(throwSpeed);
                blownTo = IsWallWithin(2 * Farther * way) ? aside.X : aside.X + Farther * way;
                return "fx_end_pellets";
            default:
                end = End.Spun;
                return "fx_end_bullet";
        }
    }

    void ShowEnd()
    {
        const float SpinTime = 0.42f, BurnTime = 0.3f, FlatTime = 0.07f;
        if (end == End.None || !tm_Chr) return;
        endTime += Clock.Delta;
        switch (end)
        {
            case End.Spun when turn is null:
                float left = 1 - MathF.Min(endTime / SpinTime, 1);
                tm_Chr.LocalRotation = Turn.Degrees(0, 720 * left * left, 0) * stance;
                break;
            case End.Burnt when body:
                float burnt = MathF.Min(endTime / BurnTime, 1);
                body.Tint = Color.Blend(new(0.7f, 1.9f, 2.6f), new(0.1f, 0.1f, 0.13f), burnt);
                break;
            case End.Flattened:
                float flat = MathF.Min(endTime / FlatTime, 1);
                tm_Chr.LocalScale = modelSize * Vector3.Lerp(Vector3.One, new(1.4f, 0.32f, 1.4f), flat);
                break;
        }
    }
}
