using System.Diagnostics;

namespace Nightward.Game;

/// <summary>Times a call by the system's finest counter.</summary>
public sealed class ElapsedTimer
{
    readonly long freq = Stopwatch.Frequency;
    long startTime, stopTime;

    /// <summary>In seconds.</summary>
    public double Duration => (double)(stopTime - startTime) / freq;

    /// <summary>Lets waiting threads run first, so that they are less likely to be timed too.</summary>
    public void Start()
    {
        Thread.Yield();
        startTime = Stopwatch.GetTimestamp();
    }

    public void Stop() => stopTime = Stopwatch.GetTimestamp();
}
