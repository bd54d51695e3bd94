using System.Numerics;

namespace Nightward.Engine;

/// A clip worked out for one skeleton: frames close enough to be blended straight.
sealed class BakedMotion
{
    const int FramesPerSecond = 40;

    internal readonly Motion Motion;
    /// Bone after bone, frame after frame.
    internal readonly Quaternion[] Turns;
    internal readonly Stance[] Stances;
    internal readonly int Frames;
    /// Units that the body walks in one second of the clip; 0 when it doesn't walk.
    internal readonly float Speed;

    internal BakedMotion(Motion motion, Skeleton skeleton, Puppeteer puppeteer)
    {
        Motion = motion;
        int bones = skeleton.Count;
        Frames = Math.Max(1, (int)MathF.Ceiling(motion.Length * FramesPerSecond));
        Turns = new Quaternion[(Frames + 1) * bones];
        Stances = new Stance[Frames + 1];
        var pose = new float[Control.Count];
        var named = new Dictionary<string, Vector3>();
        for (int f = 0; f <= Frames; f++)
        {
            float time = motion.Length * f / Frames;
            motion.Read(time, pose);
            foreach (var (bone, tracks) in motion.Bones)
                named[Skeleton.FullName(bone)] = new(tracks[0].At(time, motion.Length, motion.Loops), tracks[1].At(time, motion.Length, motion.Loops), tracks[2].At(time, motion.Length, motion.Loops));
            var frame = Turns.AsSpan(f * bones, bones);
            puppeteer.Solve(pose, named, frame);
            frame[0] = Quaternion.Identity;
            Stances[f] = new(puppeteer.PelvisPlace, pose[Control.Squash], pose[Control.Back] * 0.01f, pose[Control.Back + 1]);
            if (f == 0) continue;
            // neighbours on the same half of the sphere can be blended without looking
            for (int b = 0; b < bones; b++)
                if (Quaternion.Dot(frame[b], Turns[(f - 1) * bones + b]) < 0) frame[b] = -frame[b];
        }
        Speed = motion.Stride * puppeteer.Unit / motion.Length;
    }
}
