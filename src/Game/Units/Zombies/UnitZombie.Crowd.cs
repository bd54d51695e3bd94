using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>In a crowd each figure finds a place of its own to be seen at, while the units stand as they do.</summary>
public sealed partial class UnitZombie
{
    /// <summary>How far a figure steps out of its unit's place, and how deep in the picture the foremost, the last and the fallen stand.</summary>
    const float MostAside = 0.15f, Foremost = -0.14f, Hindmost = 0.46f, Lies = 0.6f;

    /// <summary>Ordinary, tall and lean, short and broad; and how far each turns to the viewer or away.</summary>
    static readonly (Vector3 Size, float Turn)[] builds = [(Vector3.One, 0), (new(0.95f, 1.13f, 0.95f), 14), (new(1.14f, 0.94f, 1.14f), -12)];

    Vector3 aside, modelSize = Vector3.One;
    Quaternion stance = Quaternion.Identity;

    bool IsOneOfMany => !bBoss && !bTree;

    /// <summary>Where its body is seen, from where a shot has met it.</summary>
    internal Vector3 SeenAside => aside with { X = aside.X + standsOff };

    /// <summary>No two neighbours are built alike.</summary>
    void TakeBuild()
    {
        (aside, stance) = (default, modelTurn);
        // what is thrown starts in the hand, which has its height
        if (!tm_Chr || !IsOneOfMany || Array.Exists(AttackType, attack => attack.Shot.Length > 0)) return;
        var (size, way) = builds[Manager.Instance.ZombieList.Count % builds.Length];
        tm_Chr.LocalScale = modelSize * size;
        if (turn is null) tm_Chr.LocalRotation = stance = Turn.Degrees(0, way, 0) * modelTurn;
    }

    /// <summary>Who walks in others steps to the side of them, and the fallen lie behind those who still stand.</summary>
    void StepAside()
    {
        const float Settles = 0.16f, Falls = 0.1f, Loosens = 0.92f;
        if (!IsOneOfMany || isClimb() || MainState is UNITACTION.sleep or UNITACTION.moveLerp)
        {
            if (aside != default) aside = new(Approach(aside.X, 0, Settles), 0, Approach(aside.Z, 0, Settles));
            return;
        }
        if (MainState == UNITACTION.death)
        {
            aside.Z = Approach(aside.Z, Lies - UnitPos.Z, Falls);
            if (end == End.Blown) aside.X = Approach(aside.X, blownTo, Falls);
            // who is flat flies nowhere
            if (end == End.Flattened) aside.Y = MathF.Min(flatAt - Tm.Position.Y, 0);
            return;
        }
        float depth = Blend.Lerp(Foremost, Hindmost, (lane / LaneWidth + 1) / 2) - UnitPos.Z;
        float x = Math.Clamp(aside.X * Loosens + Crush() / 2, -MostAside, MostAside);
        aside = new(Approach(aside.X, x, Settles), 0, Approach(aside.Z, depth, Settles));
    }

    /// <summary>How far those beside it stand in its figure, to the right when they come from the left.</summary>
    float Crush()
    {
        const float Elbows = 1.5f;
        float crush = 0, here = UnitPos.X + aside.X;
        foreach (var other in Manager.Instance.ZombieList)
        {
            if (other == this || !other.IsOneOfMany || other.MainState is UNITACTION.death or UNITACTION.sleep || MathF.Abs(other.UnitPos.Y - UnitPos.Y) > Size.Y) continue;
            float away = here - other.UnitPos.X - other.aside.X, lacks = (Size.X + other.Size.X) * 0.5f * Elbows - MathF.Abs(away);
            if (lacks > 0) crush += away > 0 || away == 0 && CameAfter(other) ? lacks : -lacks;
        }
        return crush;
    }

    /// <summary>Of two on the very same spot the earlier one goes first.</summary>
    bool CameAfter(UnitZombie other)
    {
        var crowd = Manager.Instance.ZombieList;
        return crowd.IndexOf(other) < crowd.IndexOf(this);
    }
}
