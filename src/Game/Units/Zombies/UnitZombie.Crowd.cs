using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>In a crowd each figure finds a place of its own to be seen at, while the units stand as they do.</summary>
public sealed partial class UnitZombie
{
    /// <summary>How far a figure steps out of its unit's place, away from the gunner and towards him, and one that throws, since that starts in its hand; and how deep in the picture the fallen lie.</summary>
    const float MostAside = 0.5f, MostAhead = 0.34f, LeastAside = 0.15f, Lies = 0.78f;
    /// <summary>A crowd stands in rows: how deep in the picture the first and the last are, and the first at the gunner's side.</summary>
    const int Rows = 3;
    const float Foremost = -0.52f, Hindmost = 0.74f, BesideHim = -0.3f;
    /// <summary>Nobody goes through the gunner: who crawls passes before his feet, and who stands behind his back.</summary>
    const float BeforeHim = -0.27f, BehindHim = 0.24f;
    /// <summary>Who crawls is lower than this, and would be hidden in any row but the first.</summary>
    const float Low = 0.4f;
    /// <summary>Seconds that its feet still go on after a step aside.</summary>
    const float GoesOn = 0.25f;

    /// <summary>Ordinary, tall and lean, short and broad, for kinds whose bodies don't differ by themselves; and how far each turns to the viewer or away.</summary>
    static readonly (Vector3 Size, float Turn)[] builds = [(Vector3.One, 0), (new(0.95f, 1.13f, 0.95f), 14), (new(1.14f, 0.94f, 1.14f), -12)];

    Vector3 aside, modelSize = Vector3.One;
    Quaternion stance = Quaternion.Identity;
    /// <summary>Of those who share its spot, from the foremost, 0, to the last, 1.</summary>
    float rear;
    /// <summary>Which row it has in the crowd, for how long it keeps that at least, and how long its feet still go on while it finds its place there.</summary>
    int row;
    float keepsRow, shuffles;
    bool throws;
    /// <summary>In whose figure it would stand, and how dark that one makes it.</summary>
    UnitZombie? giant;
    float shaded;

    bool IsOneOfMany => !bBoss && !bTree;

    bool IsStriking => threatens && bAttack;

    private protected override Vector3 Strays => SeenAside;

    /// <summary>Where its body is seen, from where a shot has met it.</summary>
    internal Vector3 SeenAside => aside with { X = aside.X + standsOff + besideWall };

    /// <summary>Whether this place is seen in its figure, or will be in a moment.</summary>
    internal bool Covers(Vector3 place)
    {
        const float Margin = 0.2f;
        return MathF.Abs(UnitPos.X + aside.X - place.X) < Size.X / 2 + Margin && place.Y > UnitPos.Y - Margin && place.Y < UnitPos.Y + Size.Y + Margin;
    }

    /// <summary>No two neighbours are built alike.</summary>
    void TakeBuild()
    {
        (aside, stance, rear, row, keepsRow, shuffles, giant, shaded) = (default, modelTurn, 0, 0, 0, 0, null, 0);
        (meets, mirrored, held, slips) = (0, false, false, false);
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
        const float Settles = 0.16f, Changes = 0.24f, Passes = 0.1f, Falls = 0.1f, Loosens = 0.92f, Shuffles = 0.9f, Reach = 0.5f, Friends = 0.8f, Hurries = 3, Steps = 0.25f, Slips = 0.06f, Behind = 0.2f, InHisShade = 0.4f, Darkens = 0.1f, Middle = 0.6f, InRow = 0.2f;
        if (!IsOneOfMany || isClimb())
        {
            (meets, held, slips) = (0, false, false);
            Mirror(false);
            if (aside != default) aside = new(Approach(aside.X, 0, Settles), 0, Approach(aside.Z, 0, Settles));
            if (body) body.Apart = Approach(body.Apart, 0, Changes);
            return;
        }
        if (MainState == UNITACTION.death)
        {
            // who falls makes room; who is burnt stands there until he crumbles
            if (end != End.Burnt) aside.Z = Approach(aside.Z, Lies - UnitPos.Z, Falls);
            if (end == End.Blown) aside.X = Approach(aside.X, blownTo, Falls);
            // who is flat flies nowhere
            if (end == End.Flattened) aside.Y = MathF.Min(flatAt - Tm.Position.Y, 0);
            return;
        }
        bool strikes = IsStriking, met = MeetsHim();
        float crush = Crush(out bool shares, out bool covers, out float hidden);
        float x = aside.X * Loosens + crush / 2, back = AwayFromHim;
        x = throws ? Math.Clamp(x, -LeastAside, LeastAside) : Math.Clamp(x * back, -MostAhead, strikes ? Math.Clamp(Reach - FromHim, LeastAside, MostAside) : MostAside) * back;
        if (PushesIntoHim(x)) x = 0;
        // whom it strikes from here isn't the gunner
        if (!throws && (!strikes || FromHim > Friends)) x = LeavesFriendsFree(x);
        if (!strikes && !throws) x = LeavesHimFree(x);
        bool windsUp = giant && giant!.IsStriking, yields = giant && (!strikes || windsUp);
        if (yields && !throws) x = OutOf(giant!, x);
        // in a row nobody is exactly as deep as his neighbour, and who strikes is before those who don't
        float place = (row + InRow * ((lane / LaneWidth + 1) / 2 + (strikes ? 0 : 1)) / 2) / (Rows - 1 + InRow), z = DepthOf(shares || strikes ? place : (lane / LaneWidth + 1) / 2, shares || strikes, out bool meetsHim) - UnitPos.Z;
        if (yields) z = MathF.Min(giant!.standsBack + Behind, Hindmost) - UnitPos.Z;
        // who is thrown takes no steps, and who strikes has to be seen before his blow falls
        bool hurries = strikes || MainState is not (UNITACTION.idle or UNITACTION.run or UNITACTION.walk or UNITACTION.attack);
        float pace = (hurries ? Hurries : Shuffles) * Clock.Delta;
        Vector3 before = aside;
        if (!met && slips)
        {
            aside.X = Walked(aside.X, x, Slips, Clock.Delta / Slips * MostAside);
            slips = MathF.Abs(aside.X - x) > LeastAside;
        }
        aside = new(met ? aside.X : Walked(aside.X, x, Settles, pace), 0, Walked(aside.Z, z, meetsHim || strikes ? Passes : Changes, meetsHim ? 1 : pace));
        shuffles = (aside - before).Length() > Steps * Clock.Delta ? GoesOn : shuffles - Clock.Delta;
        shaded = Approach(shaded, windsUp ? 1 : yields ? InHisShade : 0, Darkens);
        Shade(Approach(rear, strikes ? 0 : hidden * Blend.Lerp(Middle, 1, place), Changes));
        if (body) body.Apart = Approach(body.Apart, covers ? 1 : 0, Changes);
    }

    /// <summary>No faster than feet go.</summary>
    static float Walked(float now, float goal, float time, float most) => now + Math.Clamp(Approach(now, goal, time) - now, -most, most);

    float FromHim => Manager.Instance.sc_Player is { } gunner && gunner ? MathF.Abs(gunner.Tm.Position.X - UnitPos.X) : 0;

    /// <summary>To the right, 1, or to the left, -1.</summary>
    int AwayFromHim => Manager.Instance.sc_Player is { } gunner && gunner && gunner.Tm.Position.X > UnitPos.X ? -1 : 1;

    /// <summary>Where it stands in the depth of the picture, from the foremost place, 0, to the last, 1.</summary>
    float DepthOf(float place, bool shares, out bool meetsHim)
    {
        const float Near = 0.6f, Touches = 0.36f, Free = 0.52f, Far = 1.1f, Alone = -0.2f;
        var gunner = Manager.Instance.sc_Player;
        float away = gunner && MathF.Abs(gunner.Tm.Position.Y - UnitPos.Y) < Size.Y ? MathF.Abs(gunner.Tm.Position.X - UnitPos.X - aside.X) : Far;
        meetsHim = away < Free;
        if (away < Near && Size.Y <= Low) return BeforeHim;
        float first = away < Free
            ? Blend.Lerp(BehindHim, BesideHim, Math.Clamp((away - Touches) / (Free - Touches), 0, 1))
            : Blend.Lerp(BesideHim, shares ? Foremost : Alone, Math.Clamp((away - Free) / (Far - Free), 0, 1));
        return Blend.Lerp(first, Hindmost, place);
    }

    /// <summary>How far those beside it stand in its figure, to the right when they come from the left: the less, the further their rows are apart.
    /// Who is next to reach the gunner chooses his row first, and the others fill the gaps.</summary>
    float Crush(out bool shares, out bool covers, out float hidden)
    {
        const float Arms = 0.22f, Between = 1.15f, Gives = 0.4f, Few = 2, Together = 0.46f, Deeper = 0.12f, Stays = 0.08f, Keeps = 0.12f, Soon = 3;
        float crush = 0, deep = 0, here = UnitPos.X + aside.X, depth = UnitPos.Z + aside.Z;
        int many = 0;
        Span<float> taken = stackalloc float[Rows];
        taken.Clear();
        (shares, covers, hidden) = (false, false, 0);
        giant = null;
        bool leads = IsStriking;
        foreach (var other in Manager.Instance.ZombieList)
        {
            if (StandsIn(other)) giant = other;
            if (other == this || !other.IsOneOfMany || other.MainState == UNITACTION.death || MathF.Abs(other.UnitPos.Y - UnitPos.Y) > Size.Y) continue;
            float away = here - other.UnitPos.X - other.aside.X, abreast = (Size.X + other.Size.X) * 0.5f + Arms;
            bool beside = other.row == row;
            float lacks = beside ? abreast - MathF.Abs(away) : (abreast * Between - MathF.Abs(away)) * Gives;
            if (lacks > 0)
            {
                float push = away > 0 || away == 0 && CameAfter(other) ? lacks : -lacks;
                if (beside) crush += push;
                else (deep, many) = (deep + push, many + 1);
            }
            float overlap = 1 - MathF.Abs(away) / abreast;
            if (overlap > 0 && other.UnitPos.Z + other.aside.Z > depth) covers = true;
            else if (overlap > 0) hidden = MathF.Max(hidden, MathF.Min(overlap * Soon, 1));
            float near = Together - MathF.Abs(other.UnitPos.X - UnitPos.X);
            if (near <= 0) continue;
            shares = true;
            float first = Rank - other.Rank;
            if (first < 0 || first == 0 && !CameAfter(other)) continue;
            taken[other.row] += near;
            leads = false;
        }
        keepsRow -= Clock.Delta;
        if (leads || Size.Y <= Low) row = 0;
        else if (shares && keepsRow <= 0)
        {
            int best = row;
            for (int i = 0; i < Rows; i++)
                if (Cost(i, taken) < Cost(best, taken)) best = i;
            if (best != row) (row, keepsRow) = (best, Keeps);
        }
        // two or three get out of each other; in a larger knot the room is for those of one row
        return crush + deep * Few / Math.Max(many, Few);

        float Cost(int i, Span<float> taken) => taken[i] + i * Deeper + (i == row ? 0 : Stays);
    }

    /// <summary>The lower, the nearer to the viewer: who strikes, then who is next to reach the gunner.</summary>
    float Rank
    {
        get
        {
            const float Aside = 0.12f, Ahead = 10;
            return lane / LaneWidth * Aside + FromHim - (IsStriking ? Ahead : 0);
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

    /// <summary>Who doesn't strike right now is seen half a body's width off him.</summary>
    float LeavesHimFree(float x)
    {
        const float Free = 0.3f, Broad = 0.75f;
        var gunner = Manager.Instance.sc_Player;
        if (!gunner || isJump() || MathF.Abs(gunner.Tm.Position.Y - UnitPos.Y) > Size.Y) return x;
        return Beyond(gunner.Tm.Position.X, Free + Broad * Size.X, x);
    }

    /// <summary>Whoever stands at the gunner's side is seen beside it, and so are the bars over both.</summary>
    float LeavesFriendsFree(float x)
    {
        const float Free = 0.32f;
        foreach (var friend in Manager.Instance.sc_NpcList)
            if (friend.Object.Active && friend.MainState is not (UNITACTION.run or UNITACTION.death) && MathF.Abs(friend.UnitPos.Y - UnitPos.Y) < Size.Y)
                x = Beyond(friend.SeenAt.X, Free + Size.X / 2, x);
        return x;
    }

    /// <summary>A giant is seen whole: the others stand beside him, as far as they get, and what is still in his figure is behind it.</summary>
    float OutOf(UnitZombie boss, float x) => Beyond(boss.UnitPos.X + boss.standsOff, RoomIn(boss), x);

    float RoomIn(UnitZombie boss) => (boss.Size.X + Size.X) / 2 + 0.14f;

    bool StandsIn(UnitZombie other) =>
        other.bBoss && other.isLife() && MathF.Abs(other.UnitPos.Y - UnitPos.Y) < Size.Y && MathF.Abs(other.UnitPos.X + other.standsOff - UnitPos.X) < RoomIn(other);

    /// <summary>To the side of this place on which it is seen already, unless that is too far.</summary>
    float Beyond(float middle, float room, float x)
    {
        float way = UnitPos.X + standsOff - middle;
        if (MathF.Abs(way + x) >= room) return x;
        float side = way + aside.X == 0 ? AwayFromHim : MathF.Sign(way + aside.X);
        if (MathF.Abs(side * room - way) > MostAside && way != 0) side = MathF.Sign(way);
        return Math.Clamp(side * room - way, -MostAside, MostAside);
    }

    /// <summary>Of two on the very same spot the earlier one goes first.</summary>
    bool CameAfter(UnitZombie other)
    {
        var crowd = Manager.Instance.ZombieList;
        return crowd.IndexOf(other) < crowd.IndexOf(this);
    }
}
