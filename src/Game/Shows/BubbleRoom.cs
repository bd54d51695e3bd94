using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Finds a speech bubble the nearest place at which it covers nothing that is to be kept
/// clear. In interface units from where the bubble wants to be.</summary>
sealed class BubbleRoom
{
    const float Gap = 6;
    /// <summary>Below a bubble is the fight: it rather goes aside or up. And it rather stays
    /// where it is than hops between two places that are as good.</summary>
    const float DownCost = 4, MoveCost = 0.6f;
    /// <summary>Above another bubble its tip would point at that one, and no longer at who speaks.</summary>
    const float TipCost = 400, TipWidth = 30;
    /// <summary>Beside another bubble it stands on the side on which its speaker is, once he has clearly passed the other's.</summary>
    const float SideCost = 900, Passed = 36;
    /// <summary>Units a second at which it returns, and changes sides.</summary>
    const float Speed = 500, Hurry = 1800;

    /// <summary>Where the bubble's middle must not be, and the places along their edges. Side is where its speaker stands, seen from who speaks there.</summary>
    readonly List<(Vector2 Low, Vector2 High, bool OverSpeaker, int Side)> taken = new(16);
    readonly List<float> columns = new(32), rows = new(32);
    Vector2 least, most;
    Vector2? last;

    /// <summary>The next place owes nothing to the last.</summary>
    internal void Forget() => last = null;

    /// <summary>How far the bubble has to move; `own` is its rectangle where it wants to be.</summary>
    internal Vector2 Find(AttachUi bubble, KeepClear own, Vector3 screenLow, Vector3 screenHigh)
    {
        var (low, high) = own.Corners(bubble);
        (least, most) = (Units(screenLow - low) + new Vector2(Gap), Units(screenHigh - high) - new Vector2(Gap));
        float speaker = (low.X + high.X) / 2, tip = TipWidth / 2 * bubble.Object.Scale.X;
        taken.Clear();
        foreach (var other in KeepClear.All)
        {
            if (other == own) continue;
            var (from, to) = other.Corners(bubble);
            bool seen = to.X > screenLow.X && from.X < screenHigh.X && to.Y > screenLow.Y && from.Y < screenHigh.Y;
            if (seen) taken.Add((Units(from - high) - new Vector2(Gap), Units(to - low) + new Vector2(Gap), from.X < speaker + tip && to.X > speaker - tip, SideOf(other)));
        }
        Vector2 place = Best();
        if (last is { } was && Vector2.Distance(was, place) is > 0 and var way)
        {
            Vector2 between = Blend.Lerp(was, place, MathF.Min((WrongSide(was) > 0 ? Hurry : Speed) * Clock.RealDelta / way, 1));
            if (IsFree(between)) place = between;
        }
        last = place;
        return place;

        int SideOf(KeepClear other)
        {
            float aside = (own.Speaker - other.Speaker) / bubble.Object.Scale.X ?? 0;
            return MathF.Abs(aside) < Passed ? 0 : MathF.Sign(aside);
        }

        Vector2 Units(Vector3 world) => new Vector2(world.X, world.Y) / bubble.Object.Scale.X;
    }

    /// <summary>In a picture without any room it stays where it is.</summary>
    Vector2 Best()
    {
        if (IsFree(Vector2.Zero)) return Vector2.Zero;
        columns.Clear();
        rows.Clear();
        Offer(Vector2.Clamp(Vector2.Zero, least, Vector2.Max(least, most)));
        foreach (var (low, high, _, _) in taken)
        {
            Offer(low);
            Offer(high);
        }
        var (best, lowest) = (Vector2.Zero, float.MaxValue);
        foreach (float x in columns)
            foreach (float y in rows)
            {
                var place = new Vector2(x, y);
                float cost = MathF.Abs(x) + (y < 0 ? -y * DownCost : y) + MoveCost * Vector2.Distance(place, last ?? place) + (HidesSpeaker(place) ? TipCost : 0) + WrongSide(place);
                if (cost < lowest && IsFree(place)) (best, lowest) = (place, cost);
            }
        return best;
    }

    void Offer(Vector2 place)
    {
        columns.Add(place.X);
        rows.Add(place.Y);
    }

    bool HidesSpeaker(Vector2 place)
    {
        foreach (var (low, high, overSpeaker, _) in taken)
            if (overSpeaker && place.Y >= high.Y && place.X > low.X && place.X < high.X) return true;
        return false;
    }

    float WrongSide(Vector2 place)
    {
        foreach (var (low, high, _, side) in taken)
            if (side * (2 * place.X - low.X - high.X) < 0) return place.Y > low.Y && place.Y < high.Y ? SideCost : SideCost / 3;
        return 0;
    }

    bool IsFree(Vector2 place)
    {
        if (place.X < least.X || place.X > most.X || place.Y < least.Y || place.Y > most.Y) return false;
        foreach (var (low, high, _, _) in taken)
            if (place.X > low.X && place.X < high.X && place.Y > low.Y && place.Y < high.Y) return false;
        return true;
    }
}
