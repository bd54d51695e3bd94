using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>In a crowd each figure finds a place of its own to be seen at, while the units stand as they do.</summary>
public sealed partial class UnitZombie
{
    /// <summary>How far a figure steps out of its unit's place, and one that throws, since that starts in its hand; and how deep in the picture the foremost, the last and the fallen stand.</summary>
    const float MostAside = 0.32f, LeastAside = 0.15f, Foremost = -0.2f, Hindmost = 0.62f, Lies = 0.68f;
    /// <summary>Nobody goes through the gunner: who crawls passes before his feet, and who stands behind his back.</summary>
    const float BeforeHim = -0.27f, BehindHim = 0.24f;

    /// <summary>Ordinary, tall and lean, short and broad, for kinds whose bodies don't differ by themselves; and how far each turns to the viewer or away.</summary>
    static readonly (Vector3 Size, float Turn)[] builds = [(Vector3.One, 0), (new(0.95f, 1.13f, 0.95f), 14), (new(1.14f, 0.94f, 1.14f), -12)];

    Vector3 aside, modelSize = Vector3.One;
    Quaternion stance = Quaternion.Identity;
    /// <summary>Of those who share its spot, from the foremost, 0, to the last, 1.</summary>
    float rear;
    bool throws;

    bool IsOneOfMany => !bBoss && !bTree;

    /// <summary>Where its body is seen, from where a shot has met it.</summary>
    internal Vector3 SeenAside => aside with { X = aside.X + standsOff };

    /// <summary>Whether this place is seen in its figure, or will be in a moment.</summary>
    internal bool Covers(Vector3 place)
    {
        const float Margin = 0.2f;
        return MathF.Abs(UnitPos.X + aside.X - place.X) < Size.X / 2 + Margin && place.Y > UnitPos.Y - Margin && place.Y < UnitPos.Y + Size.Y + Margin;
    }

    /// <summary>No two neighbours are built alike.</summary>
    void TakeBuild()
    {
        (aside, stance, rear) = (default, modelTurn, 0);
        // what is thrown starts in the hand, which has its height
        throws = Array.Exists(AttackType, attack => attack.Shot.Length > 0);
        if (!tm_Chr || !IsOneOfMany || throws) return;
        var (size, way) = builds[Manager.Instance.ZombieList.Count % builds.Length];
        if (Looks is not { Length: Info.CommonLooks }) tm_Chr.LocalScale = modelSize * size;
        if (turn is null) tm_Chr.LocalRotation = stance = Turn.Degrees(0, way, 0) * modelTurn;
    }

    /// <summary>Who walks in others steps to the side of them, and the fallen lie behind those who still stand.</summary>
    void StepAside()
    {
        const float Settles = 0.16f, Changes = 0.24f, Passes = 0.1f, Falls = 0.1f, Loosens = 0.92f;
        if (!IsOneOfMany || isClimb())
        {
            if (aside != default) aside = new(Approach(aside.X, 0, Settles), 0, Approach(aside.Z, 0, Settles));
            if (body) body.Apart = Approach(body.Apart, 0, Changes);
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
        float crush = Crush(out int before, out int behind);
        bool shares = before + behind > 0;
        float place = shares ? (float)before / (before + behind) : (lane / LaneWidth + 1) / 2;
        float most = throws ? LeastAside : MostAside, x = Math.Clamp(aside.X * Loosens + crush / 2, -most, most);
        if (PushesIntoHim(x)) x = 0;
        aside = new(Approach(aside.X, x, Settles), 0, Approach(aside.Z, DepthOf(place, out bool meetsHim) - UnitPos.Z, meetsHim ? Passes : Changes));
        Shade(Approach(rear, shares ? place : 0, Changes));
        if (body) body.Apart = Approach(body.Apart, behind > 0 ? 1 : 0, Changes);
    }

    /// <summary>Where it stands in the depth of the picture, from the foremost place, 0, to the last, 1.</summary>
    float DepthOf(float place, out bool meetsHim)
    {
        const float Near = 0.6f, Low = 0.4f;
        var gunner = Manager.Instance.sc_Player;
        meetsHim = gunner && MathF.Abs(gunner.Tm.Position.X - UnitPos.X - aside.X) < Near && MathF.Abs(gunner.Tm.Position.Y - UnitPos.Y) < Size.Y;
        return meetsHim && Size.Y <= Low ? BeforeHim : Blend.Lerp(meetsHim ? BehindHim : Foremost, Hindmost, place);
    }

    /// <summary>How far those beside it stand in its figure, to the right when they come from the left; and how many of them are seen before it and behind it.</summary>
    float Crush(out int before, out int behind)
    {
        const float Elbows = 2.1f, Together = 0.5f;
        float crush = 0, here = UnitPos.X + aside.X;
        before = behind = 0;
        foreach (var other in Manager.Instance.ZombieList)
        {
            if (other == this || !other.IsOneOfMany || other.MainState == UNITACTION.death || MathF.Abs(other.UnitPos.Y - UnitPos.Y) > Size.Y) continue;
            float away = here - other.UnitPos.X - other.aside.X, lacks = (Size.X + other.Size.X) * 0.5f * Elbows - MathF.Abs(away);
            if (lacks > 0) crush += away > 0 || away == 0 && CameAfter(other) ? lacks : -lacks;
            if (MathF.Abs(other.UnitPos.X - UnitPos.X) > Together) continue;
            float first = Rank - other.Rank;
            if (first > 0 || first == 0 && CameAfter(other)) before++;
            else behind++;
        }
        return crush;
    }

    /// <summary>The lower, the nearer to the viewer: who strikes, then who is next to reach the gunner.</summary>
    float Rank
    {
        get
        {
            const float Aside = 0.12f, Strikes = 10;
            var gunner = Manager.Instance.sc_Player;
            return lane / LaneWidth * Aside + (gunner ? MathF.Abs(gunner.Tm.Position.X - UnitPos.X) : 0) - (threatens && bAttack ? Strikes : 0);
        }
    }

    /// <summary>Those behind give way, not the one who has reached him.</summary>
    bool PushesIntoHim(float x)
    {
        const float Near = 0.7f;
        var gunner = Manager.Instance.sc_Player;
        if (!gunner || MathF.Abs(gunner.Tm.Position.Y - UnitPos.Y) > Size.Y) return false;
        float way = gunner.Tm.Position.X - UnitPos.X;
        return MathF.Abs(way) < Near && way * x > 0;
    }

    /// <summary>Of two on the very same spot the earlier one goes first.</summary>
    bool CameAfter(UnitZombie other)
    {
        var crowd = Manager.Instance.ZombieList;
        return crowd.IndexOf(other) < crowd.IndexOf(this);
    }
}
