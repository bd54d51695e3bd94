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
    /// <summary>By then it is over the bar.</summary>
    const float Landed = 0.1f;

    public SceneObject[] go_Type = [];
    public Label[] Label_Damage = [];
    public XYmove Rise = null!;

    int look;
    /// <summary>How far above its way it goes.</summary>
    float lift;
    /// <summary>The head under the bar that it stands over, and how far aside of the hit that is seen: it goes with him.</summary>
    SceneObject? owner;
    float ownerAt;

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
    }

    /// <summary>It goes a little way with the one who was hit.</summary>
    public void GoWith(float way) => Rise.PowerX = MathF.CopySign(Drift, way) * (Rise.Dir == EnumList.DIR.Left ? -1 : 1);

    /// <summary>Two hits read as two: the newest stands next to its owner, and the older ones make way upwards. What is hit in the same
    /// moment stands one above the other from the start, and where that would take it too far from its owner, beside each other.</summary>
    public void StandClear(List<DamageText> others)
    {
        const float Line = 13, Highest = 80;
        Outshine(others);
        LeapOverBars();
        float column = (Label_Damage[look].Text.Length + 1) * Size * Digit, aside = PastName(), first = OverHisHead();
        for (int place = 0, lines = (int)(Highest / Line) + 1; place < 3 * lines; place++)
        {
            int side = place / lines;
            lift = first + place % lines * Line;
            go_Type[look].LocalPosition = new(aside + (side == 2 ? -column : side * column), lift, 0);
            if (!CoversAny(others)) break;
        }
        PushUp(others);
    }

    /// <summary>Where it will rest, those before it rise together.</summary>
    void PushUp(List<DamageText> others)
    {
        float push = 0;
        foreach (var other in others)
            if (IsUnder(other, out float lacks)) push = MathF.Max(push, lacks);
        if (push == 0) return;
        foreach (var other in others)
            if (IsUnder(other, out _)) other.lift += push;
    }

    bool IsUnder(DamageText other, out float lacks)
    {
        Vector3 between = other.Rest - Rest;
        Vector2 room = Room(other);
        lacks = room.Y - between.Y;
        return other != this && other.Object.On && other.Rise.MoveTime > Together && MathF.Abs(between.X) < room.X && between.Y > -room.Y;
    }

    Vector3 Rest => Object.LocalPosition + new Vector3(Rise.PlaceAfter(0).X + go_Type[look].LocalPosition.X, Rise.PowerY + lift, 0);

    /// <summary>So far apart neither covers the other, nor do two in a line read as one.</summary>
    Vector2 Room(DamageText other) =>
        new(((Label_Damage[look].Text.Length + 1) * Size + (other.Label_Damage[other.look].Text.Length + 1) * other.Size) * Digit / 2, (Size + other.Size) / 2);

    /// <summary>It leaves the hit at once and comes to rest over the health bar that the blow has changed: both are read at a glance.</summary>
    void LeapOverBars()
    {
        const float Reach = 160;
        owner = null;
        foreach (var bar in HpList.Instance.ui_HpBarList)
        {
            if (!bar.IsSeen) continue;
            Vector3 way = WayTo(bar, out var room);
            if (MathF.Abs(way.X) >= room.X || way.Y <= -room.Y || way.Y >= Reach) continue;
            Rise.PowerY = MathF.Max(Rise.PowerY, (way.Y + room.Y) / Rise.MoveCurve.At(Landed));
            if (!owner || MathF.Abs(way.X) < MathF.Abs(ownerAt)) (owner, ownerAt) = (bar.sc_Follow.Tm_Target, way.X);
        }
        if (owner) Rise.PowerX = 0;
    }

    Vector3 WayTo(ui_HpBar bar, out Vector2 room)
    {
        room = RoomBeside(bar.Half);
        return (bar.Place - Object.Position) / Object.Scale;
    }

    Vector2 RoomBeside(Vector2 half)
    {
        const float Gap = 3;
        return half + new Vector2(Label_Damage[look].Text.Length * Digit, 1) * (Size / 2) + new Vector2(Gap);
    }

    /// <summary>How high it begins: where it would rise through the gunner's head, right above it.</summary>
    float OverHisHead()
    {
        const float StillRises = 12;
        if (!GunnerHead.Find(Object.Get<AttachUi>()!, Object.Position, out var way, out var half)) return 0;
        Vector2 room = RoomBeside(half);
        if (MathF.Abs(way.X) >= room.X || way.Y <= -room.Y || way.Y - room.Y >= Rise.PowerY) return 0;
        float over = way.Y + room.Y;
        Rise.PowerY = MathF.Max(Rise.PowerY - over, StillRises);
        return over;
    }

    /// <summary>A bar that comes under it later, with a neighbour or with one who gets up, pushes it higher, and so does the gunner's head.</summary>
    void StayOffBars()
    {
        if (GunnerHead.Find(Object.Get<AttachUi>()!, Object.Position, out var head, out var half)) StayOff(head, RoomBeside(half));
        if (Rise.MoveTime < Landed) return;
        foreach (var bar in HpList.Instance.ui_HpBarList)
            if (bar.IsSeen) StayOff(WayTo(bar, out var room), room);
    }

    void StayOff(Vector3 way, Vector2 room)
    {
        float x = Rise.Object.LocalPosition.X + go_Type[look].LocalPosition.X, y = Rise.Object.LocalPosition.Y;
        if (MathF.Abs(way.X - x) >= room.X || MathF.Abs(way.Y - y - lift) >= room.Y) return;
        lift = way.Y + room.Y - y;
        PushUp(Manager.Instance.sc_IconList!.DamageLabel_List);
    }

    /// <summary>A blow throws him back, and the number stays over him.</summary>
    void GoWithOwner()
    {
        const float Behind = 0.04f;
        if (!owner || !owner.Active) return;
        float at = (Object.Get<AttachUi>()!.GetAttacPos(owner.Position).X - Object.Position.X) / Object.Scale.X, step = (at - ownerAt) * (1 - MathF.Exp(-Clock.Delta / Behind));
        ownerAt += step;
        go_Type[look].LocalPosition += new Vector3(step, 0, 0);
    }

    /// <summary>How far aside it rises, so as not to go through the name over a boss: behind his head, where the blow sends it.</summary>
    float PastName()
    {
        if (!FindName(out var low, out var high)) return 0;
        float way = Rise.PlaceAfter(1).X;
        return low.Y > Rise.PowerY || high.Y < 0 || low.X > MathF.Max(way, 0) || high.X < MathF.Min(way, 0) ? 0 : way < 0 ? low.X : high.X;
    }

    /// <summary>A newer number pushes it up, and a boss who comes under it with his name aside.</summary>
    public override void LateStep()
    {
        const float Speed = 600, PushTime = 0.03f;
        GoWithOwner();
        StayOffBars();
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

    /// <summary>Of many numbers in one place the newest is read first.</summary>
    void Outshine(List<DamageText> others)
    {
        const float Near = 130;
        bool quick = false;
        foreach (var other in others)
        {
            if (other == this || !other.Object.On || other.Rise.MoveTime == 0 || (other.Object.LocalPosition - Object.LocalPosition).Length() > Near) continue;
            quick |= other.Rise.MoveTime < Quick;
            other.SetWeight(Small, other.Weight * Older);
        }
        if (quick && look < Looks / 2) SetWeight(Small, 1);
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
        if (other == this || !other.Object.On || other.Rise.MoveTime > Together) return false;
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
