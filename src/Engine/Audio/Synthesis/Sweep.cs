namespace Nightward.Engine.Sounds;

/// <summary>A value that moves: "900 -> 200 in 0.08 -> 60 in 0.3". Between two values above 0 it moves in equal ratios, as pitch and
/// loudness are heard, else in a straight line. A value written "x2" is a multiple of the note that is played.</summary>
sealed class Sweep
{
    readonly List<(float Value, bool OfNote, float Time)> points = [];

    public Sweep(float value, bool ofNote = false) => points.Add((value, ofNote, 0));

    public void Add(float value, bool ofNote, float seconds) => points.Add((value, ofNote, points[^1].Time + seconds));

    public bool Moves => points.Count > 1;

    public float Time => points[^1].Time;

    public float Last => points[^1].Value;

    public float At(float time, float note = 1)
    {
        int next = 0;
        while (next < points.Count && points[next].Time <= time) next++;
        if (next == points.Count) return Value(next - 1, note);
        float from = Value(next - 1, note), to = Value(next, note);
        float share = (time - points[next - 1].Time) / (points[next].Time - points[next - 1].Time);
        return from > 0 && to > 0 ? from * MathF.Pow(to / from, share) : from + (to - from) * share;
    }

    /// <summary>The value of every sample from the start on.</summary>
    public void Fill(Span<float> into, float note = 1)
    {
        const int Stride = 16;
        if (!Moves)
        {
            into.Fill(Value(0, note));
            return;
        }
        float from = At(0, note);
        for (int i = 0; i < into.Length; i += Stride)
        {
            float to = At((i + Stride) / (float)Clip.Rate, note), step = (to - from) / Stride;
            int end = Math.Min(i + Stride, into.Length);
            for (int n = i; n < end; n++, from += step) into[n] = from;
            from = to;
        }
    }

    /// <summary>The same way, each value turned into another.</summary>
    public Sweep Map(Func<float, float> turn)
    {
        var result = new Sweep(turn(points[0].Value));
        for (int i = 1; i < points.Count; i++) result.Add(turn(points[i].Value), false, points[i].Time - points[i - 1].Time);
        return result;
    }

    float Value(int point, float note) => points[point].OfNote ? points[point].Value * note : points[point].Value;
}
