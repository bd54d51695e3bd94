using System.Numerics;

namespace Nightward.Engine;

/// <summary>What one layer of an animator plays, and what is left of the difference to the pose before it: new clips begin where the body is.</summary>
sealed class MotionLayer
{
    static Quaternion[] before = [], after = [];

    Quaternion[] offsets = [];
    Stance stanceOffset;
    float fadeLength, fadeLeft, pace = 1;

    bool wasLow;

    internal BakedMotion? Clip { get; private set; }
    internal float Time { get; private set; }
    /// <summary>Seconds of the clip that have passed, whole loops too.</summary>
    internal float Played { get; private set; }
    internal bool Holds { get; set; }
    internal bool IsOver => Clip is null || Time >= Clip.Motion.Length;

    /// <summary>It lies or crouches, or is just getting up from that.</summary>
    internal bool IsLow => Clip?.Motion.Low == true || wasLow && fadeLeft > 0;

    /// <summary>Before the first clip.</summary>
    internal void MakeRoom(int bones)
    {
        if (before.Length < bones) (before, after) = (new Quaternion[bones], new Quaternion[bones]);
        if (offsets.Length != bones) offsets = new Quaternion[bones];
    }

    internal void Play(BakedMotion clip, float start, float fade, int bones)
    {
        bool blends = fade > 0 && Clip is not null;
        Stance old = default;
        if (blends) Read(before, bones, out old);
        if (Clip?.Speed != clip.Speed) pace = 1;
        wasLow = IsLow;
        (Clip, Time, Played, Holds, fadeLength, fadeLeft) = (clip, start, 0, false, fade, 0);
        if (!blends) return;
        Read(after, bones, out var begun);
        for (int i = 0; i < bones; i++)
        {
            var offset = Quaternion.Conjugate(after[i]) * before[i];
            offsets[i] = offset.W < 0 ? -offset : offset;
        }
        stanceOffset = old - begun;
        fadeLeft = fade;
    }

    internal void Advance(float delta, OperationCalls operations, Component caller)
    {
        if (Clip is null) return;
        fadeLeft = MathF.Max(fadeLeft - MathF.Abs(delta), 0);
        if (Holds || delta == 0) return;
        var clip = Clip;
        Played += delta;
        float from = Time, to = from + delta, length = clip.Motion.Length;
        if (!clip.Motion.Loops && from >= length && delta > 0) return;
        Time = clip.Motion.Loops ? to - MathF.Floor(to / length) * length : Math.Clamp(to, 0, length);
        if (delta > 0) operations.Call(clip.Motion.Calls, from, to, clip.Motion.Loops ? length : 0, caller);
    }

    /// <summary>How much of a frame passes for the clip.</summary>
    internal float Share(float delta, float realDelta) => delta > 0 && Time < Clip?.Motion.Rash ? MathF.Max(delta, realDelta) : delta;

    /// <summary>How fast it has to pass to get where the speed of a fall wants it. It never goes back.</summary>
    internal float Sink(float speed, float delta)
    {
        const float Soon = 0.05f;
        float wanted = MathF.Min(speed / Clip!.Motion.Falls, 1) * Clip.Motion.Length;
        return MathF.Max(wanted - Time, 0) * (1 - MathF.Exp(-delta / Soon)) / delta;
    }

    internal void End()
    {
        if (Clip is not null) Time = Clip.Motion.Length;
    }

    /// <summary>Evens the pace out, since places change in steps.</summary>
    internal float Pace(float wanted, float delta) => pace += (wanted - pace) * (1 - MathF.Exp(-delta / 0.06f));

    /// <summary>The layer's own pose.</summary>
    internal void Read(Span<Quaternion> turns, int bones, out Stance stance)
    {
        var clip = Clip!;
        float at = Time / clip.Motion.Length * clip.Frames;
        int frame = Math.Clamp((int)at, 0, clip.Frames - 1);
        float t = Math.Clamp(at - frame, 0, 1);
        var a = clip.Turns(frame, out var from);
        var b = clip.Turns(frame + 1, out var to);
        for (int i = 0; i < bones; i++) turns[i] = Blend(a[i].Direction, b[i].Direction, t);
        stance = from * (1 - t) + to * t;
        if (fadeLeft <= 0) return;
        float left = fadeLeft / fadeLength;
        left = left * left * (3 - 2 * left);
        for (int i = 0; i < bones; i++) turns[i] *= Blend(Quaternion.Identity, offsets[i], left);
        stance += stanceOffset * left;
    }

    /// <summary>How fast the clip turns the trunk and the arms just now, in radians a second all in all.</summary>
    internal float Stir(Skeleton skeleton)
    {
        if (Clip is not { } clip || Holds || IsOver && !clip.Motion.Loops) return 0;
        return clip.Stir(Math.Clamp((int)(Time / clip.Motion.Length * clip.Frames), 0, clip.Frames - 1), skeleton);
    }

    /// <summary>What still sets the pose apart from the clip's last moment, each turn as the bone above it sees it.</summary>
    internal void ReadRest(Span<Quaternion> turns, int bones, out Stance stance)
    {
        Read(turns, bones, out stance);
        var end = Clip!.Turns(Clip.Frames, out var last);
        for (int i = 0; i < bones; i++) turns[i] *= Quaternion.Conjugate(Quaternion.Normalize(end[i].Direction));
        stance -= last;
    }

    /// <summary>How far ahead of its place the clip has a body just now that it has taken off its feet.</summary>
    internal float Carries
    {
        get
        {
            if (Clip is not { Motion.Flies: true } clip || IsOver) return 0;
            clip.Turns(Math.Min((int)(Time / clip.Motion.Length * clip.Frames), clip.Frames), out var now);
            clip.Turns(clip.Frames, out var last);
            return now.Pelvis.Z - last.Pelvis.Z;
        }
    }

    /// <summary>Good enough between neighbours, and a good deal faster than the exact way.</summary>
    internal static Quaternion Blend(Quaternion a, Quaternion b, float t) => Quaternion.Normalize(a * (1 - t) + b * (Quaternion.Dot(a, b) < 0 ? -t : t));
}
