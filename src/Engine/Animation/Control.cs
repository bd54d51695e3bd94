namespace Nightward.Engine;

/// <summary>The handles by which clips move a body. Those of arms and legs exist for each side,
/// and their sideways values lead away from the middle of the body.</summary>
static class Control
{
    /// <summary>Where the numbers of a control begin in a pose, for the right side; the left side follows.</summary>
    internal const int At = 0, Hips = 3, Waist = 6, Head = 9, Look = 12, Jaw = 15, Brow = 16, Squash = 17, Back = 18, Smear = 20, Side = 21;
    internal const int Shoulder = 0, Arm = 2, Wrist = 6, Reach = 9, Hold = 12, Grip = 15, Elbow = 18, Aim = 19, Leg = 22, Ankle = 26, Step = 27, Knee = 32;

    /// <summary>How far these ways of placing a limb count, from 0 to 1: keyed by themselves whenever a clip uses one of them.</summary>
    internal const int ReachWeight = 33, HoldWeight = 34, GripWeight = 35, AimWeight = 36, StepWeight = 37, PerSide = 38;
    internal const int LookWeight = Side + 2 * PerSide, Count = LookWeight + 1;

    static readonly Dictionary<string, (int Start, int Length)> middle = new()
    {
        ["at"] = (At, 3), ["hips"] = (Hips, 3), ["waist"] = (Waist, 3), ["head"] = (Head, 3), ["look"] = (Look, 3),
        ["jaw"] = (Jaw, 1), ["brow"] = (Brow, 1), ["squash"] = (Squash, 1), ["back"] = (Back, 2), ["smear"] = (Smear, 1),
    };

    static readonly Dictionary<string, (int Start, int Length)> sides = new()
    {
        ["shoulder"] = (Shoulder, 2), ["arm"] = (Arm, 4), ["wrist"] = (Wrist, 3), ["reach"] = (Reach, 3), ["hold"] = (Hold, 3), ["grip"] = (Grip, 3),
        ["elbow"] = (Elbow, 1), ["aim"] = (Aim, 3), ["leg"] = (Leg, 4), ["ankle"] = (Ankle, 1), ["step"] = (Step, 5), ["knee"] = (Knee, 1),
    };

    /// <summary>Values that change sign when a pose is mirrored: sideways places, turns and tilts of the middle.</summary>
    static readonly bool[] flips = MakeFlips();

    static bool[] MakeFlips()
    {
        var flips = new bool[Count];
        flips[At] = true;
        foreach (int turned in new[] { Hips, Waist, Head, Look }) flips[turned + 1] = flips[turned + 2] = true;
        return flips;
    }

    internal static IEnumerable<string> Names => [.. middle.Keys, .. sides.Keys.SelectMany(name => new[] { name + "R", name + "L", name + "s" })];

    /// <summary>"armR" is the right arm, "arms" both.</summary>
    internal static bool Find(string name, out int right, out int left, out int length)
    {
        right = left = -1;
        if (middle.TryGetValue(name, out var one))
        {
            (right, length) = one;
            return true;
        }
        length = 0;
        if (name.Length < 2 || name[^1] is not ('R' or 'L' or 's') || !sides.TryGetValue(name[..^1], out one)) return false;
        length = one.Length;
        if (name[^1] != 'L') right = Side + one.Start;
        if (name[^1] != 'R') left = Side + PerSide + one.Start;
        return true;
    }

    /// <summary>The same value on the mirrored body, and whether its sign changes.</summary>
    internal static int Mirrored(int value, out bool flip)
    {
        flip = flips[value];
        if (value < Side || value >= LookWeight) return value;
        return value < Side + PerSide ? value + PerSide : value - PerSide;
    }

    /// <summary>The value that tells how far a placing counts, and what keying the given control makes of it: -1 when it has none.</summary>
    internal static IEnumerable<(int Weight, float Value)> WeightsSetBy(int start)
    {
        if (start is Look or Head)
        {
            yield return (LookWeight, start == Look ? 1 : 0);
            yield break;
        }
        if (start < Side) yield break;
        int side = start < Side + PerSide ? Side : Side + PerSide;
        switch (start - side)
        {
            case Arm:
                yield return (side + ReachWeight, 0);
                yield return (side + HoldWeight, 0);
                yield return (side + GripWeight, 0);
                break;
            case Reach or Hold or Grip:
                yield return (side + ReachWeight, start - side == Reach ? 1 : 0);
                yield return (side + HoldWeight, start - side == Hold ? 1 : 0);
                yield return (side + GripWeight, start - side == Grip ? 1 : 0);
                break;
            case Wrist: yield return (side + AimWeight, 0); break;
            case Aim: yield return (side + AimWeight, 1); break;
            case Leg: yield return (side + StepWeight, 0); break;
            case Step: yield return (side + StepWeight, 1); break;
        }
    }

    internal static void Rest(float[] pose)
    {
        Array.Clear(pose);
        pose[Squash] = pose[Smear] = 1;
        pose[Side + StepWeight] = pose[Side + PerSide + StepWeight] = 1;
        pose[Side + Elbow] = pose[Side + PerSide + Elbow] = 25;
    }
}
