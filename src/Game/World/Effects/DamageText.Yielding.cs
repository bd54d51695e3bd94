using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Which number yields to which. A new one first shrinks those it outshines, then takes over from the last one of the same owner,
/// looks for a place where it covers none of its own moment, and pushes the older ones up; later they make way wherever two meet.</summary>
public sealed partial class DamageText
{
    /// <summary>Hits that follow one another within this time are small, and each shrinks those before it: he is seen behind them.</summary>
    const float Quick = 0.3f, Small = 0.8f, Older = 0.75f;

    /// <summary>So many numbers of a boss stay as a new one comes.</summary>
    const int Column = 2;

    /// <summary>What is hit within this time is hit in one moment.</summary>
    const float Together = 0.05f;
    /// <summary>More are not read in a crowd.</summary>
    const int Most = 6;

    bool isBehind;

    float Away => MathF.Abs(Object.Get<AttachUi>()!.AttachPos.X - Manager.Instance.GetPlayerPosX());

    /// <summary>Of many who are hit at once the number of the nearest is read, and those of the others stand behind it.</summary>
    void YieldTo(DamageText other)
    {
        const float Behind = 0.68f;
        if (IsOfBoss || look >= Looks || Away < other.Away || Away == other.Away && Rise.MoveTime <= other.Rise.MoveTime) return;
        SetWeight(Behind, Weight);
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
            other.SetWeight(Older * other.heft, other.Weight);
        }
        if (quick && !slight && !isBehind && !IsOfBoss && look < Looks / 2) SetWeight(Small, 1);
    }

    bool IsOfBoss => beside != 0;

    /// <summary>His last number fades at once, that of a boss when some newer ones stand below it, and of too many in a crowd the oldest. Of one moment the farthest from the gunner isn't seen at all.</summary>
    void TakeOver(List<DamageText> others)
    {
        int count = 0;
        var last = this;
        foreach (var other in others)
        {
            if (!other.Object.On || other.leaves) continue;
            if (other != this && owner && other.owner == owner && other.Rise.MoveTime > Together && !(IsOfBoss && other.IsOfLast(others))) other.leaves = true;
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

    /// <summary>Blow upon blow adds up to a column beside him.</summary>
    bool IsOfLast(List<DamageText> others)
    {
        int newer = 0;
        foreach (var other in others)
            if (other != this && other.Object.On && !other.leaves && other.owner == owner && other.Rise.MoveTime < Rise.MoveTime) newer++;
        return newer < Column;
    }

    float Lateness => Rise.MoveTime > Together ? 1000 + Rise.MoveTime : Away;

    /// <summary>One pushes the next.</summary>
    void PushOlder(List<DamageText> others)
    {
        // as many rounds as a column has numbers, with the new one and one that leaves
        for (int round = IsOfBoss ? Column + 2 : 2; round > 0; round--)
            foreach (var other in others)
                if (other != this && other.Object.On && other.Rise.MoveTime > Together) other.Leap();
    }

    void Leap()
    {
        float from = lift;
        StayClear();
        if (lift > from) go_Type[look].LocalPosition = go_Type[look].LocalPosition with { Y = lift };
    }

    /// <summary>Up, until it lies on none that it yields to.</summary>
    void MakeWay(List<DamageText> others)
    {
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

    /// <summary>So far apart neither covers the other, nor do two in a line read as one, and there is time to make way for one that slides along.</summary>
    Vector2 Room(DamageText other) =>
        new(((Label_Damage[look].Text.Length + 1.6f) * Size + (other.Label_Damage[other.look].Text.Length + 1.6f) * other.Size) * Digit / 2, (Size + other.Size) / 2 + 5);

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
}
