using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A damage number. It has a look for each kind of hit, and again one for each when the damage was doubled.</summary>
public sealed class DamageText : Component
{
    const int Looks = 4;
    /// <summary>Width of a digit by its height.</summary>
    const float Digit = 0.6f;
    const float Drift = 70;
    /// <summary>Hits that follow one another within this time are small, and each lets those before it fade: he is seen behind them.</summary>
    const float Quick = 0.3f, Small = 0.8f, Older = 0.4f;

    /// <summary>What is hit within this time is hit in one moment.</summary>
    const float Together = 0.05f;
    /// <summary>More are not read in a crowd.</summary>
    const int Most = 6;

    public SceneObject[] go_Type = [];
    public Label[] Label_Damage = [];
    public XYmove Rise = null!;

    int look;
    /// <summary>How far above its way it goes.</summary>
    float lift;
    /// <summary>The head of who was hit, that it stands over, how far above it, and how far aside of the hit that is seen: it goes with him.</summary>
    SceneObject? owner;
    float ownerHeight, ownerAt;
    /// <summary>Of little weight: it is small and soon gone.</summary>
    bool slight;
    bool leaves;
    bool isBehind;

    public void Show(IconList.TYPE _type, string _damage, bool _X2)
    {
        look = _type switch
        {
            IconList.TYPE.Damage_Shadow => 1,
            IconList.TYPE.Damage_WeakPoint => 2,
            IconList.TYPE.Damage_WeakPoint_Shadow => 3,
            _ => 0
        };
        if (_X2) look += Looks;
        for (int i = 0; i < go_Type.Length; i++) go_Type[i].On = i == look;
        Label_Damage[look].Text = _damage;
        SetWeight(1, 1);
        (owner, slight, leaves, isBehind) = (null, false, false, false);
    }

    /// <summary>From its first moment it stands over the one who was hit, not on him.</summary>
    internal void BelongTo(SceneObject head, float height, bool isSlight)
    {
        const float Slight = 0.7f;
        (owner, ownerHeight, slight) = (head, height, isSlight);
        if (slight) SetWeight(Slight, 1);
    }

    /// <summary>It goes a little way with the one who was hit.</summary>
    public void GoWith(float way) => Rise.PowerX = MathF.CopySign(Drift, way) * (Rise.Dir == EnumList.DIR.Left ? -1 : 1);

    /// <summary>Each who was hit has one number, his newest, and older ones of others make way upwards. What is hit in the same
    /// moment stands one above the other from the start, and where that would take it too far from its owner, beside each other.</summary>
    public void StandClear(List<DamageText> others)
    {
        const float Line = 10, Highest = 100;
        Outshine(others);
        TakeOver(others);
        Vector3 first = FindOwner();
        float column = (Label_Damage[look].Text.Length + 1) * Size * Digit, aside = first.X + PastName(first);
        if (owner) Rise.PowerX = 0;
        for (int place = 0, lines = (int)(Highest / Line) + 1; place < 3 * lines; place++)
        {
            int side = place / lines;
            float x = aside + (side == 2 ? -column : side * column);
            lift = OverAll(x, first.Y + place % lines * Line);
            go_Type[look].LocalPosition = new(x, lift, 0);
            if (!CoversAny(others)) break;
        }
        if (LiesOnBoss) SetWeight(1, 0);
        // one pushes the next
        for (int round = 0; round < 2; round++)
            foreach (var other in others)
                if (other != this && other.Object.On && other.Rise.MoveTime > Together) other.Leap();
    }

    void Leap()
    {
        float from = lift;
        StayClear();
        if (lift > from) go_Type[look].LocalPosition = go_Type[look].LocalPosition with { Y = lift };
    }

    /// <summary>His last number fades at once, and of too many in a crowd the oldest. Of one moment the farthest from the gunner isn't seen at all.</summary>
    void TakeOver(List<DamageText> others)
    {
        int count = 0;
        var last = this;
        foreach (var other in others)
        {
            if (!other.Object.On || other.leaves) continue;
            if (other != this && owner && other.owner == owner && other.Rise.MoveTime > Together) other.leaves = true;
            else
            {
                count++;
                if (other.Lateness > last.Lateness) last = other;
            }
        }
        if (count <= Most) return;
        last.leaves = true;
        if (last.Rise.MoveTime <= Together) last.SetWeight(1, 0);
    }

    float Lateness => Rise.MoveTime > Together ? 1000 + Rise.MoveTime : Away;

    Vector3 FindOwner()
    {
        if (!owner) return default;
        Vector3 way = WayOverOwner();
        ownerAt = way.X;
        return way;
    }

    /// <summary>The way to its place over who was hit, or as near to a giant's head as the picture reaches.</summary>
    Vector3 WayOverOwner()
    {
        const float Top = 250;
        Vector3 way = WayTo(owner!.Position + new Vector3(0, ownerHeight, 0));
        return way with { Y = MathF.Min(way.Y, Top - Object.LocalPosition.Y) };
    }

    Vector3 WayTo(Vector3 place) => (Object.Get<AttachUi>()!.GetAttacPos(place) - Object.Position) / Object.Scale;

    Vector2 RoomBeside(Vector2 half)
    {
        const float Gap = 3;
        return half + new Vector2(Label_Damage[look].Text.Length * Digit, 1) * (Size / 2) + new Vector2(Gap);
    }

    /// <summary>The first height from there up where it covers neither a health bar nor the gunner's face.</summary>
    float OverAll(float x, float y)
    {
        bool hasHead = GunnerHead.Find(Object.Get<AttachUi>()!, Object.Position, out var head, out var half);
        float from;
        do
        {
            from = y;
            if (hasHead) y = Over(head, RoomBeside(half), x, y);
            foreach (var bar in HpList.Instance.ui_HpBarList)
                if (bar.IsSeen) y = Over((bar.Place - Object.Position) / Object.Scale, RoomBeside(bar.Half), x, y);
        }
        while (y > from);
        return y;
    }

    static float Over(Vector3 way, Vector2 room, float x, float y) =>
        MathF.Abs(way.X - x) < room.X && y > way.Y - room.Y && y < way.Y + room.Y - 0.5f ? way.Y + room.Y : y;

    /// <summary>A bar that comes under it later, with a neighbour or with one who gets up, pushes it higher, and so do the gunner's head and a newer number.</summary>
    void StayClear()
    {
        Vector3 way = Rise.Object.LocalPosition;
        lift = OverAll(way.X + go_Type[look].LocalPosition.X, way.Y + lift) - way.Y;
        var others = Manager.Instance.sc_IconList!.DamageLabel_List;
        for (int i = 0; i < others.Count; i++)
        {
            var other = others[i];
            if (other == this || !other.Object.On || other.leaves || !MakesWayFor(other)) continue;
            Vector3 between = other.Place - Place;
            Vector2 room = Room(other);
            if (MathF.Abs(between.X) < room.X && MathF.Abs(between.Y) < room.Y - 0.5f)
            {
                lift += between.Y + room.Y;
                i = -1;
            }
        }
    }

    /// <summary>The older one does, and of one moment the higher one.</summary>
    bool MakesWayFor(DamageText other)
    {
        float older = Rise.MoveTime - other.Rise.MoveTime;
        return MathF.Abs(older) > Together ? older > 0 : Place.Y > other.Place.Y;
    }

    /// <summary>Where it is about to rest.</summary>
    Vector3 Place => Object.LocalPosition + new Vector3(Rise.Object.LocalPosition.X + go_Type[look].LocalPosition.X, Rise.PowerY + lift, 0);

    /// <summary>So far apart neither covers the other, nor do two in a line read as one.</summary>
    Vector2 Room(DamageText other) =>
        new(((Label_Damage[look].Text.Length + 1) * Size + (other.Label_Damage[other.look].Text.Length + 1) * other.Size) * Digit / 2, (Size + other.Size) / 2 + 2);

    /// <summary>A blow throws him back, and the number stays over him, also when he gets up or lands.</summary>
    void GoWithOwner()
    {
        const float Behind = 0.04f, Farthest = 110;
        if (!owner || !owner.Active) return;
        Vector3 way = WayOverOwner();
        lift = Math.Clamp(lift, way.Y, way.Y + Farthest);
        float step = (way.X - ownerAt) * (1 - MathF.Exp(-Clock.Delta / Behind));
        ownerAt += step;
        go_Type[look].LocalPosition += new Vector3(step, 0, 0);
    }

    /// <summary>That of another one. His own stand over his head.</summary>
    bool LiesOnBoss => owner && BossFace.IsUnder(Object.Get<AttachUi>()!, Object.Position + new Vector3(Rise.Object.LocalPosition.X + go_Type[look].LocalPosition.X, Rise.PowerY + lift, 0) * Object.Scale, owner);

    void Fade()
    {
        const float Time = 0.1f, Soon = 0.25f;
        leaves |= slight && Rise.MoveTime > Soon || LiesOnBoss;
        if (leaves) go_Type[look].Get<Panel>()!.Alpha = MathF.Max(Weight - Clock.Delta / Time, 0);
    }

    /// <summary>How far aside it rises, so as not to go through the name over a boss: behind his head, where the blow sends it.</summary>
    float PastName(Vector3 from)
    {
        if (!FindName(out var low, out var high)) return 0;
        (low, high) = (low - from, high - from);
        float way = Rise.PlaceAfter(1).X;
        return low.Y > Rise.PowerY || high.Y < 0 || low.X > MathF.Max(way, 0) || high.X < MathF.Min(way, 0) ? 0 : way < 0 ? low.X : high.X;
    }

    /// <summary>A newer number pushes it up, and a boss who comes under it with his name aside.</summary>
    public override void LateStep()
    {
        const float Speed = 600, PushTime = 0.015f;
        Fade();
        GoWithOwner();
        StayClear();
        float high = go_Type[look].LocalPosition.Y;
        if (high != lift) go_Type[look].LocalPosition += new Vector3(0, (lift - high) * (1 - MathF.Exp(-Clock.Delta / PushTime)), 0);
        if (!FindName(out var from, out var to)) return;
        Vector3 place = go_Type[look].LocalPosition, at = place + Rise.Object.LocalPosition;
        if (at.X <= from.X || at.X >= to.X || at.Y <= from.Y || at.Y >= to.Y) return;
        float free = to.X - at.X < at.X - from.X ? to.X - at.X : from.X - at.X, step = Speed * Clock.Delta;
        go_Type[look].LocalPosition = place with { X = place.X + Math.Clamp(free, -step, step) };
    }

    /// <summary>Where the number's middle would cover the name over a boss.</summary>
    bool FindName(out Vector3 low, out Vector3 high)
    {
        low = high = default;
        if (Manager.Instance.sc_BossName is not { } name || !name.Object.Active || name.Object.GetBelow<KeepClear>() is not { } sign) return false;
        (low, high) = sign.Corners(Object.Get<AttachUi>()!);
        Vector3 half = new Vector3(Label_Damage[look].Text.Length * Digit, 1, 0) * (Size / 2);
        (low, high) = ((low - Object.Position) / Object.Scale - half, (high - Object.Position) / Object.Scale + half);
        return true;
    }

    float Away => MathF.Abs(Object.Get<AttachUi>()!.AttachPos.X - Manager.Instance.GetPlayerPosX());

    /// <summary>Of many who are hit at once the number of the nearest is read, and those of the others stand behind it.</summary>
    void YieldTo(DamageText other)
    {
        const float Behind = 0.68f, Pale = 0.8f;
        if (look >= Looks || Away < other.Away || Away == other.Away && Rise.MoveTime <= other.Rise.MoveTime) return;
        SetWeight(Behind, MathF.Min(Weight, Pale));
        isBehind = true;
    }

    /// <summary>Of many numbers about one the newest is read first.</summary>
    void Outshine(List<DamageText> others)
    {
        const float Near = 130;
        bool quick = false;
        foreach (var other in others)
        {
            bool isOfAnother = owner && other.owner && owner != other.owner;
            if (isOfAnother && other.Object.On && !other.leaves && other.Rise.MoveTime < Quick)
            {
                YieldTo(other);
                other.YieldTo(this);
            }
            if (other == this || isOfAnother || !other.Object.On || other.Rise.MoveTime == 0 || (other.Object.LocalPosition - Object.LocalPosition).Length() > Near) continue;
            quick |= other.Rise.MoveTime < Quick;
            other.SetWeight(Small, other.Weight * Older);
        }
        if (quick && !slight && !isBehind && look < Looks / 2) SetWeight(Small, 1);
    }

    float Weight => go_Type[look].Get<Panel>()!.Alpha;

    void SetWeight(float size, float alpha)
    {
        go_Type[look].LocalScale = new(size);
        go_Type[look].Get<Panel>()!.Alpha = alpha;
    }

    float Size => Label_Damage[look].Size * go_Type[look].LocalScale.Y;

    bool CoversAny(List<DamageText> others)
    {
        foreach (var other in others)
            if (Covers(other)) return true;
        return false;
    }

    /// <summary>One of the same moment, now or before it has faded.</summary>
    bool Covers(DamageText other)
    {
        const float Faded = 0.55f;
        if (other == this || !other.Object.On || other.leaves || other.Rise.MoveTime > Together) return false;
        Vector2 room = Room(other);
        for (float after = 0; after <= Faded; after += Faded / 8)
        {
            Vector3 between = PlaceAfter(after) - other.PlaceAfter(after);
            if (MathF.Abs(between.X) < room.X && MathF.Abs(between.Y) < room.Y) return true;
        }
        return false;
    }

    Vector3 PlaceAfter(float seconds) => Object.LocalPosition + Rise.PlaceAfter(seconds) + go_Type[look].LocalPosition;
}
