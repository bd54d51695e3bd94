namespace Nightward.Engine;

/// <summary>What was asked for lately, newest first, whether it was heard or not.</summary>
public sealed class AudioLog
{
    const int Kept = 64;

    readonly (string Effect, float Factor, float Delay)[] asked = new (string, float, float)[Kept];
    int total;

    public int Count => Math.Min(total, Kept);

    public (string Effect, float Factor, float Delay) this[int back] =>
        back >= 0 && back < Count ? asked[(total - 1 - back) % Kept] : throw new ArgumentOutOfRangeException(nameof(back));

    public int Times(string effect)
    {
        int times = 0;
        for (int i = 0; i < Count; i++)
            if (this[i].Effect == effect) times++;
        return times;
    }

    public void Clear() => total = 0;

    internal void Add(string effect, float factor, float delay)
    {
        // counts on in a circle, so that an endless run never overflows
        if (total == 2 * Kept) total = Kept;
        asked[total++ % Kept] = (effect, factor, delay);
    }
}
