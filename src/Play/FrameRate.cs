using System.Diagnostics;

namespace Nightward.Play;

/// <summary>How many frames a second the machine has done lately.</summary>
sealed class FrameRate
{
    const int Counted = 60;

    readonly Queue<long> times = new(Counted + 1);

    public int Now => times.Count < 2 ? 0 : (int)Math.Round((times.Count - 1) / Stopwatch.GetElapsedTime(times.Peek()).TotalSeconds);

    public void Count()
    {
        times.Enqueue(Stopwatch.GetTimestamp());
        if (times.Count > Counted) times.Dequeue();
    }
}
