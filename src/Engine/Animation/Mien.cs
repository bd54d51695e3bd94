using System.Numerics;

namespace Nightward.Engine;

/// <summary>What a face shows in place of what clips make of it, in degrees: how far the mouth is open, how far its corners hang,
/// how far the brows go up, and how far they sink at the nose; below zero they rise there.</summary>
public readonly record struct Mien(float Open, float Sulk, float Lift, float Frown)
{
    internal static Mien Blend(Mien a, Mien b, float t) =>
        new(a.Open + (b.Open - a.Open) * t, a.Sulk + (b.Sulk - a.Sulk) * t, a.Lift + (b.Lift - a.Lift) * t, a.Frown + (b.Frown - a.Frown) * t);

    internal void Write(Skeleton skeleton, Span<Quaternion> turns, float weight)
    {
        Set(turns, skeleton.Jaw, Turn.Degrees(Open, 0, 0), weight);
        Set(turns, skeleton.Smile, Turn.Degrees(Sulk, 0, 0), weight);
        Set(turns, skeleton.Brow, Turn.Degrees(-Lift, 0, 0), weight);
        Set(turns, skeleton.RightBrow, Turn.Degrees(0, 0, Frown), weight);
        Set(turns, skeleton.LeftBrow, Turn.Degrees(0, 0, -Frown), weight);
    }

    static void Set(Span<Quaternion> turns, int bone, Quaternion turn, float weight)
    {
        if (bone >= 0) turns[bone] = MotionLayer.Blend(turns[bone], turn, weight);
    }
}
