using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A damage number. It has a look for each kind of hit, and again one for each when the damage was doubled.</summary>
public sealed partial class DamageText : Component
{
    const int Looks = 4;
    /// <summary>Width of a digit by its height.</summary>
    const float Digit = 0.6f;
    const float Drift = 70;
    /// <summary>Below the strip of displays.</summary>
    const float Top = 250;
    public SceneObject[] go_Type = [];
    public Label[] Label_Damage = [];
    public XYmove Rise = null!;

    /// <summary>The frame in which all of them have their places.</summary>
    static long settled = -1;

    int look;
    /// <summary>How far above its way it goes.</summary>
    float lift;
    /// <summary>The head of who was hit, that it stands over, how far above it, and where that is from the hit: it goes with him.</summary>
    SceneObject? owner;
    float ownerHeight, ownerAt, ownerHigh;
    /// <summary>How far beside the middle of a giant's head it begins, so that it leaves his face free. To the left below 0.</summary>
    float beside;
    /// <summary>Of little weight: it is small and soon gone.</summary>
    bool slight;
    /// <summary>How large the number of a boss is; 1 for those of others.</summary>
    float heft = 1;
    bool leaves;
    /// <summary>Real seconds until it is seen, and how clearly then.</summary>
    float late, weight;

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
        (owner, beside, slight, heft, leaves, isBehind) = (null, 0, false, 1, false, false);
    }

    /// <summary>The blow that it tells of is still on its way.</summary>
    internal void Await(float seconds)
    {
        late = seconds;
        if (late <= 0) return;
        weight = Weight;
        go_Type[look].Get<Panel>()!.Alpha = 0;
    }

    /// <summary>From its first moment it stands over the one who was hit, not on him.</summary>
    internal void BelongTo(in DamageOf hit)
    {
        const float Slight = 0.7f, Least = 1.15f, Most = 1.7f, Gain = 2.5f, Largest = 56;
        beside = hit.HalfHead * SideOf(hit.Head!);
        (owner, ownerHeight, slight) = (hit.Head, hit.Height, hit.IsSlight);
        if (hit.HalfHead > 0) heft = MathF.Min(Math.Clamp(Least + Gain * MathF.Sqrt(hit.Lost), Least, Most), Largest / Label_Damage[look].Size);
        if (slight || heft != 1) SetWeight(slight ? Slight : heft, 1);
    }

    /// <summary>Where the gunner's blows land, and not behind the giant's back.</summary>
    static float SideOf(SceneObject head) => head.Position.X < Manager.Instance.GetPlayerPosX() ? 1 : -1;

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
        float column = (Label_Damage[look].Text.Length + 1) * Size * Digit;
        if (owner) Rise.PowerX = 0;
        for (int place = 0, lines = (int)(Highest / Line) + 1; place < 3 * lines; place++)
        {
            int side = place / lines;
            float x = first.X + (side == 2 ? -column : side * column);
            lift = OverAll(x, first.Y + place % lines * Line);
            go_Type[look].LocalPosition = new(x, lift, 0);
            if (!CoversAny(others)) break;
            // no room anywhere: they push each other up over him
            if (place == 3 * lines - 1) go_Type[look].LocalPosition = new(first.X, lift = OverAll(first.X, first.Y), 0);
        }
        if (LiesOnBoss) SetWeight(1, 0);
        PushOlder(others);
    }

    Vector3 FindOwner()
    {
        if (!owner) return default;
        Vector3 way = WayOverOwner();
        (ownerAt, ownerHigh) = (way.X, way.Y);
        return way;
    }

    /// <summary>The way to its place over who was hit, or as near to a giant's head as the picture reaches: from there it goes away from him.</summary>
    Vector3 WayOverOwner()
    {
        const float Leaves = 150;
        Vector3 way = WayTo(owner!.Position + new Vector3(beside, ownerHeight, 0));
        if (beside != 0)
        {
            float half = Label_Damage[look].Text.Length * Digit * Size / 2;
            way.X = InPicture(way.X + MathF.CopySign(half + Leaves * Rise.MoveTime, beside), half);
        }
        return way with { Y = MathF.Min(way.Y, Top - Object.LocalPosition.Y) };
    }

    /// <summary>He may be thrown to the edge of the picture, and beyond.</summary>
    float InPicture(float x, float half)
    {
        const float Margin = 8;
        if (Object.Get<AttachUi>()!.uiCamera is not { } camera || !camera) return x;
        float low = (camera.FromViewport(Vector3.Zero).X - Object.Position.X) / Object.Scale.X, high = (camera.FromViewport(Vector3.One).X - Object.Position.X) / Object.Scale.X;
        return MathF.Max(MathF.Min(x, high - half - Margin), low + half + Margin);
    }

    Vector3 WayTo(Vector3 place) => (Object.Get<AttachUi>()!.GetAttacPos(place) - Object.Position) / Object.Scale;

    Vector2 RoomBeside(Vector2 half)
    {
        const float Gap = 3;
        return half + new Vector2(Label_Damage[look].Text.Length * Digit, 1) * (Size / 2) + new Vector2(Gap);
    }

    /// <summary>The first height from there up where it covers neither a health bar nor a face, the gunner's or one below a bar, and doesn't stand between the two.</summary>
    float OverAll(float x, float y)
    {
        bool hasHead = GunnerHead.Find(Object.Get<AttachUi>()!, Object.Position, out var head, out var half);
        float from;
        do
        {
            from = y;
            if (hasHead) y = Over(head, RoomBeside(half), x, y);
            y = Over(HpList.Instance.ui_HpBarList, x, y);
            y = Over(HpList.Instance.ui_NpcHpBarList, x, y);
        }
        while (y > from);
        return y;
    }

    float Over(List<ui_HpBar> bars, float x, float y)
    {
        foreach (var bar in bars)
            if (bar.FindCovered(out var middle, out var half)) y = Over((middle - Object.Position) / Object.Scale, RoomBeside(half), x, y);
        return y;
    }

    static float Over(Vector3 way, Vector2 room, float x, float y) =>
        MathF.Abs(way.X - x) < room.X && y > way.Y - room.Y && y < way.Y + room.Y - 0.5f ? way.Y + room.Y : y;

    /// <summary>A bar that comes under it later, with a neighbour or with one who gets up, pushes it higher, and so do the gunner's head and a newer number.</summary>
    void StayClear()
    {
        Vector3 way = Rise.Object.LocalPosition;
        float from;
        do
        {
            from = lift;
            lift = OverAll(way.X + go_Type[look].LocalPosition.X, way.Y + lift) - way.Y;
            MakeWay(Manager.Instance.sc_IconList!.DamageLabel_List);
        }
        while (lift > from);
        // a column of them ends where the displays begin
        leaves |= IsOfBoss && Rise.MoveTime > Together && Object.LocalPosition.Y + way.Y + lift > Top + Size;
    }

    /// <summary>Where it is about to rest.</summary>
    Vector3 Place => Object.LocalPosition + new Vector3(Rise.Object.LocalPosition.X + go_Type[look].LocalPosition.X, Rise.PowerY + lift, 0);

    /// <summary>A blow throws him back, and the number stays over him, also when he gets up or lands.</summary>
    void GoWithOwner()
    {
        const float Behind = 0.04f, Farthest = 110;
        if (!owner || !owner.Active) return;
        Vector3 way = WayOverOwner();
        // those above others stay there until he falls
        if (lift > way.Y + Farthest) lift += MathF.Min(way.Y - ownerHigh, 0);
        lift = MathF.Max(lift, way.Y);
        ownerHigh = way.Y;
        float step = (way.X - ownerAt) * (1 - MathF.Exp(-Clock.Delta / Behind));
        ownerAt += step;
        go_Type[look].LocalPosition += new Vector3(step, 0, 0);
    }

    /// <summary>That of another one. His own stand over his head.</summary>
    bool LiesOnBoss => owner && BossFace.IsUnder(Object.Get<AttachUi>()!, Object.Position + new Vector3(Rise.Object.LocalPosition.X + go_Type[look].LocalPosition.X, Rise.PowerY + lift, 0) * Object.Scale, owner);

    void Fade()
    {
        const float Time = 0.08f, Soon = 0.25f, OfBoss = 0.36f, Late = 0.45f, Least = 0.4f;
        leaves |= Rise.MoveTime > (slight ? Soon : IsOfBoss ? OfBoss : Late) || LiesOnBoss;
        if (!leaves) return;
        // it shrinks in its own colour: a pale one would hang there like a ghost
        float size = go_Type[look].LocalScale.Y - Clock.Delta / Time;
        SetWeight(MathF.Max(size, 0.01f), size > Least ? Weight : 0);
    }

    /// <summary>Whoever comes first in a frame finds the places of all, so that one who makes way pushes the next at once.</summary>
    static void SettleAll(List<DamageText> all)
    {
        settled = Clock.Frame;
        foreach (var one in all)
            if (one.Object.On) one.GoWithOwner();
        bool moves = true;
        for (int round = 0; moves && round < Most; round++)
        {
            moves = false;
            foreach (var one in all)
            {
                if (!one.Object.On) continue;
                float from = one.lift;
                one.StayClear();
                moves |= one.lift > from;
            }
        }
    }

    /// <summary>A newer number pushes it up.</summary>
    public override void LateStep()
    {
        const float PushTime = 0.01f;
        if (late > 0 && (late -= Clock.RealDelta) <= 0) go_Type[look].Get<Panel>()!.Alpha = weight;
        Fade();
        if (settled != Clock.Frame) SettleAll(Manager.Instance.sc_IconList!.DamageLabel_List);
        float high = go_Type[look].LocalPosition.Y;
        // a heavy blow halts the fight, but not what gives way
        if (high != lift) go_Type[look].LocalPosition += new Vector3(0, (lift - high) * (Rise.MoveTime > Together ? 1 - MathF.Exp(-Clock.RealDelta / PushTime) : 1), 0);
    }

    float Weight => go_Type[look].Get<Panel>()!.Alpha;

    void SetWeight(float size, float alpha)
    {
        go_Type[look].LocalScale = new(size);
        go_Type[look].Get<Panel>()!.Alpha = alpha;
    }

    float Size => Label_Damage[look].Size * go_Type[look].LocalScale.Y;

    Vector3 PlaceAfter(float seconds) => Object.LocalPosition + Rise.PlaceAfter(seconds) + go_Type[look].LocalPosition;
}
