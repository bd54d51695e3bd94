using System.Numerics;

namespace Nightward.Engine;

/// <summary>The bones of a body at rest. Bone 0 is the figure's own object; parents stand before their children.</summary>
sealed class Skeleton
{
    internal readonly string[] Names;
    internal readonly int[] Parents;
    /// <summary>Joints and ends of the bones in the figure's own space.</summary>
    internal readonly Vector3[] Joints, Tips;
    /// <summary>How each bone's axes stand in the figure's own space.</summary>
    internal readonly Quaternion[] Turns;
    internal readonly Vector3[] LocalPositions;
    internal readonly Quaternion[] LocalTurns;
    /// <summary>Bones that matter to animators; -1 in things that are no bodies.</summary>
    internal readonly int Rig, Pelvis, Spine, Head, Jaw, Smile, Brow, RightBrow, LeftBrow, Hand, Wheel;
    /// <summary>Both upper ones, as far as there are any.</summary>
    internal readonly int[] Arms;
    /// <summary>What isn't fast to the body, and how far above its joint it sits on it, as a part of its height: a giant's hat, beard and coat tails, and of persons the hems and the hair that hang behind them.</summary>
    internal readonly (int Bone, float Above)[] Loose;
    /// <summary>The spine and everything above it.</summary>
    internal readonly bool[] IsUpper;
    /// <summary>The upper arms and everything below them.</summary>
    internal readonly bool[] IsArm;

    internal Skeleton(string[] names, int[] parents, Vector3[] joints, Vector3[] tips, Quaternion[] turns)
    {
        (Names, Parents, Joints, Tips, Turns) = (names, parents, joints, tips, turns);
        LocalPositions = new Vector3[names.Length];
        LocalTurns = new Quaternion[names.Length];
        LocalTurns[0] = Quaternion.Identity;
        for (int i = 1; i < names.Length; i++)
        {
            int p = parents[i];
            var back = Quaternion.Conjugate(turns[p]);
            LocalPositions[i] = Vector3.Transform(joints[i] - joints[p], back);
            LocalTurns[i] = back * turns[i];
        }
        (Rig, Pelvis, Spine, Head, Hand) = (Find("Rig"), Find("Rig Pelvis"), Find("Rig Spine"), Find("Rig Head"), Find("Rig R Hand"));
        Wheel = Find("Rig Wheel");
        (Jaw, Smile, Brow, RightBrow, LeftBrow) = (Find("Rig Jaw"), Find("Rig Smile"), Find("Rig Brow"), Find("Rig R Brow"), Find("Rig L Brow"));
        Arms = [.. new[] { Find("Rig R UpperArm"), Find("Rig L UpperArm") }.Where(arm => arm >= 0)];
        Loose = [.. new[] { ("Rig Hat", 0.2f), ("Rig Beard", 0), ("Rig Skirt", 0), ("Rig Hem", 0), ("Rig Braid", 0) }.Select(loose => (Find(loose.Item1), loose.Item2)).Where(loose => loose.Item1 >= 0)];
        (IsUpper, IsArm) = (new bool[names.Length], new bool[names.Length]);
        for (int i = 1; i < names.Length; i++) (IsUpper[i], IsArm[i]) = (i == Spine || IsUpper[parents[i]], Arms.Contains(i) || IsArm[parents[i]]);
    }

    internal int Count => Names.Length;

    /// <summary>Every clip turns the bones of both alike.</summary>
    internal bool IsLike(Skeleton other) =>
        Names.AsSpan().SequenceEqual(other.Names) && Parents.AsSpan().SequenceEqual(other.Parents) && Joints.AsSpan().SequenceEqual(other.Joints)
        && Tips.AsSpan().SequenceEqual(other.Tips) && Turns.AsSpan().SequenceEqual(other.Turns);

    internal static Quaternion Back(float angle) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, -angle);

    internal static Quaternion Aside(float angle) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle);

    /// <summary>Turns a bone of the upper body as the hips see it, whatever is between.</summary>
    internal void TurnFromHips(Span<Quaternion> turns, int bone, Quaternion turn)
    {
        var above = Above(turns, bone, Pelvis);
        turns[bone] = Quaternion.Conjugate(above) * turn * above * turns[bone];
    }

    /// <summary>How the bone that carries this one stands, as another one below it sees it, or the figure's own object.</summary>
    internal Quaternion Above(ReadOnlySpan<Quaternion> turns, int bone, int seenBy = 0)
    {
        var above = Quaternion.Identity;
        for (int i = Parents[bone]; i != seenBy && i > 0; i = Parents[i]) above = turns[i] * above;
        return above;
    }

    internal int Find(string name) => Array.IndexOf(Names, name);

    /// <summary>Bones of living bodies carry a prefix; authors write "R.Hand" for "Rig R Hand".</summary>
    internal static string FullName(string written) =>
        char.IsUpper(written[0]) && !written.Contains('_') ? "Rig " + written.Replace('.', ' ') : written;

    internal static string ShortName(string full) => full.StartsWith("Rig ", StringComparison.Ordinal) ? full[4..].Replace(' ', '.') : full;
}
