namespace Nightward.Engine;

/// <summary>One value of a pose over time. Between its keys it runs smoothly and never beyond them, unless a key asks for a straight way.</summary>
sealed class Track
{
    readonly record struct Key(float Time, float Value, bool Straight);

    readonly List<Key> keys = [];

    /// <summary>By how much the value comes later than written.</summary>
    internal float Late;

    internal void Add(float time, float value, bool straight)
    {
        int at = keys.Count;
        while (at > 0 && keys[at - 1].Time > time) at--;
        if (at > 0 && keys[at - 1].Time == time) keys[at - 1] = new(time, value, straight);
        else keys.Insert(at, new(time, value, straight));
    }

    internal Track Copy(float slower = 1, float factor = 1, float shift = 0, float later = 0)
    {
        var copy = new Track { Late = Late * slower };
        foreach (var k in keys) copy.keys.Add(new(k.Time * slower + later, k.Value * factor + shift, k.Straight));
        return copy;
    }

    internal float Last => keys[^1].Time;

    internal void Append(Track other)
    {
        foreach (var k in other.keys) Add(k.Time, k.Value, k.Straight);
    }

    /// <summary>The same loop, begun later.</summary>
    internal Track Around(float later, float length)
    {
        var moved = new Track { Late = Late };
        foreach (var k in keys) moved.Add((k.Time + later) % length, k.Value, k.Straight);
        return moved;
    }

    /// <summary>Widens or narrows the swing around the middle of the values.</summary>
    internal void Swing(float factor)
    {
        float middle = (keys.Min(k => k.Value) + keys.Max(k => k.Value)) / 2;
        for (int i = 0; i < keys.Count; i++) keys[i] = keys[i] with { Value = middle + (keys[i].Value - middle) * factor };
    }

    /// <summary>The value of the last key up to the time.</summary>
    internal float Before(float time)
    {
        float value = keys[0].Value;
        foreach (var k in keys)
            if (k.Time <= time) value = k.Value;
        return value;
    }

    internal float At(float time, float length, bool loops)
    {
        time -= Late;
        if (keys.Count == 1) return keys[0].Value;
        if (loops) time -= MathF.Floor(time / length) * length;
        int next = 0;
        while (next < keys.Count && keys[next].Time <= time) next++;
        if (!loops)
        {
            if (next == 0) return keys[0].Value;
            if (next == keys.Count) return keys[^1].Value;
        }
        Key a = Around(next - 1, length), b = Around(next, length);
        float span = b.Time - a.Time;
        if (span <= 0) return b.Value;
        float t = (time - a.Time) / span;
        if (b.Straight) return a.Value + (b.Value - a.Value) * t;
        float from = Slope(next - 1, length, loops) * span, to = Slope(next, length, loops) * span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * from + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * to;
    }

    /// <summary>The key of that number, going on around the loop at both ends.</summary>
    Key Around(int i, float length)
    {
        int turns = i < 0 ? -1 : i >= keys.Count ? 1 : 0;
        var key = keys[i - turns * keys.Count];
        return turns == 0 ? key : key with { Time = key.Time + turns * length };
    }

    /// <summary>Level at turning points, else the harmonic mean of both sides: no overshoot.</summary>
    float Slope(int i, float length, bool loops)
    {
        if (!loops && (i <= 0 || i >= keys.Count - 1)) return 0;
        Key before = Around(i - 1, length), key = Around(i, length), after = Around(i + 1, length);
        float a = Rise(before, key), b = Rise(key, after);
        return a * b <= 0 ? 0 : 2 * a * b / (a + b);
    }

    static float Rise(Key from, Key to) => to.Time > from.Time ? (to.Value - from.Value) / (to.Time - from.Time) : 0;
}
