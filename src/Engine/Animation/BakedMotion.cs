using System.Numerics;

namespace Nightward.Engine;

/// <summary>A clip worked out for one skeleton: frames close enough to be blended straight.
/// Each is worked out when it is first asked for, so that a new clip never holds up the game.</summary>
sealed class BakedMotion
{
    /// <summary>A turn in half the memory: its four numbers as parts of the greatest short one.</summary>
    internal readonly struct Packed(Quaternion turn)
    {
        readonly short x = Pack(turn.X), y = Pack(turn.Y), z = Pack(turn.Z), w = Pack(turn.W);

        /// <summary>As long as it was packed: whoever blends makes it whole.</summary>
        internal Quaternion Direction => new(x, y, z, w);

        static short Pack(float part) => (short)MathF.Round(part * short.MaxValue);
    }

    const int FramesPerSecond = 40, FramesAhead = 1 << 13, BonesOfMost = 32;

    static readonly Room<Packed> turnRoom = new(FramesAhead * BonesOfMost);
    static readonly Room<Stance> stanceRoom = new(FramesAhead);
    static readonly Room<bool> doneRoom = new(FramesAhead);
    static readonly Room<float> stirRoom = new(FramesAhead);
    /// <summary>So long before it would, in seconds, a giant begins to move: each blow arrives when it did, and the eye sees how he gets there.</summary>
    const float Early = 0.11f;
    const int Moments = 5;

    static readonly float[] pose = new float[Control.Count], moment = new float[Control.Count];
    static readonly Quaternion[] solved = new Quaternion[SkinnedMesh.MostBones];
    static readonly Dictionary<string, Vector3> angles = [];   // of bones that have no control

    internal readonly Motion Motion;
    internal readonly int Frames;
    /// <summary>Units that the body walks in one second of the clip; 0 when it doesn't walk.</summary>
    internal readonly float Speed;

    readonly Puppeteer puppeteer;
    readonly int bones;
    readonly bool isHeavy;
    // none before the clip is played: most bodies play few of those that they know
    ArraySegment<Packed> turns;   // bone after bone, frame after frame
    ArraySegment<Stance> stances;
    ArraySegment<bool> isDone;
    ArraySegment<float> stirs;   // 0 where nobody has asked yet

    internal BakedMotion(Motion motion, Skeleton skeleton, Puppeteer puppeteer, bool giant)
    {
        isHeavy = giant && !motion.Loops;
        (Motion, this.puppeteer, bones) = (motion, puppeteer, skeleton.Count);
        Frames = Math.Max(1, (int)MathF.Ceiling(motion.Length * FramesPerSecond));
        Speed = motion.Stride * puppeteer.Unit / motion.Length;
    }

    /// <summary>How each bone is turned in a frame, from 0 to `Frames`.</summary>
    internal ReadOnlySpan<Packed> Turns(int frame, out Stance stance)
    {
        if (turns.Count == 0)
            (turns, stances, isDone, stirs) = (turnRoom.Take((Frames + 1) * bones), stanceRoom.Take(Frames + 1), doneRoom.Take(Frames + 1), stirRoom.Take(Frames));
        var found = turns.AsSpan(frame * bones, bones);
        if (!isDone[frame]) WorkOut(frame, found);
        stance = stances[frame];
        return found;
    }

    /// <summary>How fast it turns the trunk and the arms from this frame to the next one, in radians a second all in all.</summary>
    internal float Stir(int frame, Skeleton skeleton)
    {
        var a = Turns(frame, out _);
        if (stirs[frame] > 0) return stirs[frame];
        var b = Turns(frame + 1, out _);
        float turned = Between(a[skeleton.Pelvis].Direction, b[skeleton.Pelvis].Direction) + Between(a[skeleton.Spine].Direction, b[skeleton.Spine].Direction);
        foreach (int arm in skeleton.Arms) turned += Between(a[arm].Direction, b[arm].Direction);
        return stirs[frame] = MathF.Max(turned * Frames / Motion.Length, float.Epsilon);

        static float Between(Quaternion from, Quaternion to) =>
            2 * MathF.Acos(MathF.Min(MathF.Abs(Quaternion.Dot(from, to)) / MathF.Sqrt(from.LengthSquared() * to.LengthSquared()), 1));
    }

    void WorkOut(int frame, Span<Packed> into)
    {
        float time = Motion.Length * frame / Frames;
        Motion.Read(time, pose);
        if (isHeavy) Foresee(time);
        angles.Clear();
        foreach (var (bone, tracks) in Motion.Bones)
            angles[bone] = new(tracks[0].At(time, Motion.Length, Motion.Loops),
                tracks[1].At(time, Motion.Length, Motion.Loops), tracks[2].At(time, Motion.Length, Motion.Loops));
        puppeteer.Solve(pose, angles, Motion.Low, solved.AsSpan(0, bones));
        solved[0] = Quaternion.Identity;
        for (int i = 0; i < bones; i++) into[i] = new(solved[i]);
        stances[frame] = new(puppeteer.PelvisPlace, pose[Control.Squash], pose[Control.Back] * 0.01f, pose[Control.Back + 1], pose[Control.Smear]);
        isDone[frame] = true;
    }

    /// <summary>Mixes the pose with those that come right after it.</summary>
    void Foresee(float time)
    {
        for (int i = 1; i < Moments; i++)
        {
            Motion.Read(MathF.Min(time + Early * i / (Moments - 1), Motion.Length), moment);
            for (int c = 0; c < pose.Length; c++) pose[c] += moment[c];
        }
        for (int c = 0; c < pose.Length; c++) pose[c] /= Moments;
    }

    /// <summary>Room that is there before it is needed, so that a clip's first frame asks for no memory.</summary>
    sealed class Room<T>(int size)
    {
        T[] all = new T[size];
        int taken;

        internal ArraySegment<T> Take(int count)
        {
            if (taken + count > all.Length) (all, taken) = (new T[Math.Max(size, count)], 0);
            taken += count;
            return new(all, taken - count, count);
        }
    }
}
