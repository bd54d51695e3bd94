using System.Diagnostics;

namespace Nightward.Game;

/// Times a call by the system's finest counter.
public sealed class ElapsedTimer
{
    readonly long freq = Stopwatch.Frequency;
    long startTime, stopTime;

    /// In seconds.
    public double Duration => (double)(stopTime - startTime) / freq;

    /// Lets waiting threads run first, so that they are less likely to be timed too.
    public void Start()
    {
        Thread.Yield();
        startTime = Stopwatch.GetTimestamp();
    }

    public void Stop() => stopTime = Stopwatch.GetTimestamp();
}
