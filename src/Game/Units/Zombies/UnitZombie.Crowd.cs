using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>In a crowd each figure steps out of the others, while the units stand as they do.</summary>
public sealed partial class UnitZombie
{
    /// <summary>How far a figure steps out of its unit's place, and one that throws, since that starts in its hand; and how deep in the picture the fallen lie.</summary>
    const float MostAside = 0.5f, LeastAside = 0.15f, Lies = 0.78f;
    /// <summary>A crowd stands in rows: how deep in the picture the first and the last are. Nobody goes through the gunner: who crawls passes before his feet, and who stands behind his back.</summary>
    const int Rows = 3;
    const float Foremost = -0.52f, Hindmost = 0.4f, BeforeHim = -0.27f, BehindHim = 0.24f;
    /// <summary>Who crawls is lower than this.</summary>
    const float Low = 0.4f;

    /// <summary>Ordinary, tall and lean, short and broad, for kinds whose bodies don't differ by themselves; and how far each turns to the viewer or away.</summary>
    static readonly (Vector3 Size, float Turn)[] builds = [(Vector3.One, 0), (new(0.95f, 1.13f, 0.95f), 14), (new(1.14f, 0.94f, 1.14f), -12)];

    Vector3 aside, modelSize = Vector3.One;
    Quaternion stance = Quaternion.Identity;
    int row;
    bool throws, shuffles;

    bool IsOneOfMany => !bBoss && !bTree;

    private protected override Vector3 Strays => SeenAside;

    /// <summary>Where its body is seen, from where a shot has met it.</summary>
    internal Vector3 SeenAside => aside with { X = aside.X + standsOff + besideWall };

    /// <summary>Whether this place is seen in its figure, or will be in a moment.</summary>
    internal bool Covers(Vector3 place)
    {
        const float Margin = 0.2f;
        return MathF.Abs(UnitPos.X + aside.X - place.X) < Size.X / 2 + Margin && place.Y > UnitPos.Y - Margin && place.Y < UnitPos.Y + Size.Y + Margin;
    }

    /// <summary>No two neighbours are built alike, or stand in one row.</summary>
    void TakeBuild()
    {
        int number = Manager.Instance.ZombieList.Count;
        (aside, stance, row, shuffles) = (default, modelTurn, Size.Y <= Low ? 0 : number % Rows, false);
        // what is thrown starts in the hand, which has its height
        throws = Array.Exists(AttackType, attack => attack.Shot.Length > 0);
        if (!tm_Chr || !IsOneOfMany || throws) return;
        var (size, way) = builds[number % builds.Length];
        if (Looks is not { Length: Info.CommonLooks }) tm_Chr.LocalScale = modelSize * size;
        if (turn is null) tm_Chr.LocalRotation = stance = Turn.Degrees(0, way, 0) * modelTurn;
    }

    void StepAside()
    {
        const float Settles = 0.16f, Falls = 0.1f, Feet = 0.9f, Steps = 0.25f;
        if (MainState == UNITACTION.death && IsOneOfMany)
        {
            // who falls makes room; who is burnt stands there until he crumbles
            if (end != End.Burnt) aside.Z = Approach(aside.Z, Lies - UnitPos.Z, Falls);
            if (end == End.Blown) aside.X = Approach(aside.X, blownTo, Falls);
            // who is flat flies nowhere
            if (end == End.Flattened) aside.Y = MathF.Min(flatAt - Tm.Position.Y, 0);
            return;
        }
        Vector3 before = aside, goal = IsOneOfMany && !isClimb() ? OutOfOthers() : default;
        float pace = Feet * Clock.Delta;
        aside.X += Math.Clamp(Approach(aside.X, goal.X, Settles) - aside.X, -pace, pace);
        aside.Z += Math.Clamp(Approach(aside.Z, goal.Z, Settles) - aside.Z, -pace, pace);
        shuffles = (aside - before).Length() > Steps * Clock.Delta;
        if (IsOneOfMany) Shade(Math.Clamp((UnitPos.Z + aside.Z - Foremost) / (Hindmost - Foremost), 0, 1) / 3);
    }

    /// <summary>They push each other aside, most of all those of one row, and who doesn't strike stands in nobody else's figure.</summary>
    Vector3 OutOfOthers()
    {
        const float Loosens = 0.92f, Arms = 0.22f, OtherRows = 0.4f, Beside = 0.5f, Room = 0.12f, Near = 0.6f, Crawls = 0.9f, Behind = 0.2f;
        bool strikes = threatens && bAttack;
        float x = aside.X * Loosens, z = Blend.Lerp(Foremost, Hindmost, strikes ? 0 : (float)row / (Rows - 1)), most = throws ? LeastAside : MostAside;
        foreach (var other in Manager.Instance.ZombieList)
        {
            if (other == this || !other.IsOneOfMany || !other.isLife() || !IsLevel(other)) continue;
            float away = UnitPos.X + aside.X - other.UnitPos.X - other.aside.X, lacks = (Size.X + other.Size.X) / 2 + Arms - MathF.Abs(away);
            if (lacks > 0) x += (away > 0 || away == 0 && CameAfter(other) ? lacks : -lacks) / 2 * (other.row == row ? 1 : OtherRows);
        }
        if (!strikes && !throws)
            foreach (var other in Manager.Instance.ZombieList)
            {
                if (!other.bBoss || !other.isLife() || !IsLevel(other) || MathF.Abs(other.UnitPos.X + other.standsOff - UnitPos.X) > (other.Size.X + Size.X) / 2) continue;
                (x, z) = (Beyond(other.UnitPos.X + other.standsOff, other.Size.X / 2, x), other.standsBack + Behind);
            }
        if (!throws)
            foreach (var friend in Manager.Instance.sc_NpcList)
                if (friend.Object.Active && friend.MainState is not (UNITACTION.run or UNITACTION.death) && IsLevel(friend)) x = Beyond(friend.SeenAt.X, Beside - Size.X / 2, x);
        if (Manager.Instance.sc_Player is { } gunner && gunner && IsLevel(gunner))
        {
            if (!strikes && !throws && !isJump()) x = Beyond(gunner.Tm.Position.X, Room, x);
            if (MathF.Abs(UnitPos.X + x - gunner.Tm.Position.X) < (Size.Y <= Low ? Crawls : Near)) z = Size.Y <= Low ? BeforeHim : MathF.Max(z, BehindHim);
        }
        return new(Math.Clamp(x, -most, most), 0, z - UnitPos.Z);
    }

    bool IsLevel(UnitBase other) => MathF.Abs(other.UnitPos.Y - UnitPos.Y) <= Size.Y;

    /// <summary>To the side of this place on which it is seen already.</summary>
    float Beyond(float middle, float room, float x)
    {
        float way = UnitPos.X - middle, free = room + Size.X;
        return MathF.Abs(way + x) >= free ? x : (way + aside.X < 0 ? -free : free) - way;
    }

    /// <summary>Of two on the very same spot the earlier one goes first.</summary>
    bool CameAfter(UnitZombie other)
    {
        var crowd = Manager.Instance.ZombieList;
        return crowd.IndexOf(other) < crowd.IndexOf(this);
    }
}
