using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>In a crowd each figure steps out of the others.</summary>
sealed partial class ZombieFigure
{
    /// <summary>How far it steps out of its unit's place, and one that throws, since that starts in its hand; and how deep in the picture the fallen lie.</summary>
    const float MostAside = 0.5f, LeastAside = 0.15f, Lies = 0.78f;
    /// <summary>A crowd stands in rows: how deep in the picture the first and the last are. Nobody goes through the gunner: who crawls passes before his feet, and who stands behind his back.</summary>
    const int Rows = 3;
    const float Foremost = -0.52f, Hindmost = 0.4f, BeforeHim = -0.27f, BehindHim = 0.24f;
    /// <summary>Who crawls is lower than this.</summary>
    const float Low = 0.4f;

    static readonly List<ZombieFigure> crowd = [], bosses = [];
    static double arranged;

    /// <summary>How far out of its place it is seen, and is to be.</summary>
    Vector3 aside, goal;
    int row;
    bool throws, shuffles;

    float SeenX => unit.UnitPos.X + aside.X;

    Vector3 InCrowd()
    {
        const float Settles = 0.16f, Falls = 0.1f, Feet = 0.9f, Steps = 0.25f, Haze = 0.1f;
        if (!IsOneOfMany) return default;
        if (IsDead)
        {
            // who falls makes room; who is burnt stands there until he crumbles, and who is flat flies nowhere
            if (end != burnt) aside.Z = Approach(aside.Z, Lies - unit.UnitPos.Z, Falls);
            if (end == blown) aside.X = Approach(aside.X, endsAt, Falls);
            if (end == flattened) aside.Y = MathF.Min(endsAt - unit.Tm.Position.Y, 0);
            return aside;
        }
        if (arranged != Clock.Time) Arrange();
        float pace = Feet * Clock.Delta;
        Vector3 way = Vector3.Clamp(new Vector3(Approach(aside.X, goal.X, Settles), 0, Approach(aside.Z, goal.Z, Settles)) - aside, new(-pace), new(pace));
        aside += way;
        shuffles = way.Length() > Steps * Clock.Delta;
        if (body) body.Veil = Haze * Math.Clamp((unit.UnitPos.Z + aside.Z - Foremost) / (Hindmost - Foremost), 0, 1);
        return aside;
    }

    /// <summary>Once a frame, for all of them: neighbours push each other aside, most of all those of one row.</summary>
    static void Arrange()
    {
        const float Loosens = 0.92f, Arms = 0.22f, OtherRows = 0.4f;
        float broadest = 0;
        arranged = Clock.Time;
        foreach (var zombie in Manager.Instance.ZombieList)
        {
            if (zombie.bTree || !zombie.isLife() || !zombie.Figure.IsSeen) continue;
            (zombie.bBoss ? bosses : crowd).Add(zombie.Figure);
            zombie.Figure.goal.X = Loosens * zombie.Figure.aside.X;
            broadest = MathF.Max(broadest, zombie.Size.X);
        }
        crowd.Sort(static (one, other) => one.SeenX.CompareTo(other.SeenX));
        for (int i = 0; i < crowd.Count; i++)
            for (int j = i + 1; j < crowd.Count; j++)
            {
                ZombieFigure left = crowd[i], right = crowd[j];
                float away = right.SeenX - left.SeenX, lacks = (left.unit.Size.X + right.unit.Size.X) / 2 + Arms - away;
                if (away > broadest + Arms) break;
                if (lacks <= 0 || !left.IsLevel(right.unit)) continue;
                if (left.row != right.row) lacks *= OtherRows;
                left.goal.X -= lacks / 2;
                right.goal.X += lacks / 2;
            }
        foreach (var one in crowd) one.goal = one.unit.isClimb() ? default : one.OutOfOthers(one.goal.X);
        crowd.Clear();
        bosses.Clear();
    }

    /// <summary>Who doesn't strike stands in nobody else's figure.</summary>
    Vector3 OutOfOthers(float x)
    {
        const float Beside = 0.5f, Room = 0.12f, Near = 0.6f, Crawls = 0.9f, Behind = 0.2f;
        var manager = Manager.Instance;
        bool strikes = unit.IsAboutToStrike, crawls = unit.Size.Y <= Low;
        float z = Blend.Lerp(Foremost, Hindmost, strikes ? 0 : (float)row / (Rows - 1)), most = throws ? LeastAside : MostAside;
        if (!strikes && !throws)
            foreach (var boss in bosses)
            {
                float middle = boss.unit.UnitPos.X + boss.standsOff, broad = boss.unit.Size.X / 2;
                if (IsLevel(boss.unit) && MathF.Abs(middle - unit.UnitPos.X) <= broad + unit.Size.X / 2) (x, z) = (Beyond(middle, broad, x), boss.standsBack + Behind);
            }
        if (!throws)
            foreach (var friend in manager.sc_NpcList)
                if (friend.Object.Active && friend.MainState is not (UNITACTION.run or UNITACTION.death) && IsLevel(friend)) x = Beyond(friend.SeenAt.X, Beside - unit.Size.X / 2, x);
        if (manager.sc_Player is { } gunner && gunner && IsLevel(gunner))
        {
            if (!strikes && !throws && !unit.isJump()) x = Beyond(gunner.Tm.Position.X, Room, x);
            if (MathF.Abs(unit.UnitPos.X + x - gunner.Tm.Position.X) < (crawls ? Crawls : Near)) z = crawls ? BeforeHim : MathF.Max(z, BehindHim);
        }
        return new(Math.Clamp(x, -most, most), 0, z - unit.UnitPos.Z);
    }

    bool IsLevel(UnitBase other) => MathF.Abs(other.UnitPos.Y - unit.UnitPos.Y) <= unit.Size.Y;

    /// <summary>To the side of this place on which it is seen already.</summary>
    float Beyond(float middle, float room, float x)
    {
        float way = unit.UnitPos.X - middle, free = room + unit.Size.X;
        return MathF.Abs(way + x) >= free ? x : (way + aside.X < 0 ? -free : free) - way;
    }
}
