/*
 * Times a thousand ray casts against two thousand boxes and gives the median as a budget. Measure
 * hands the class to BenchmarkDotNet, which calls Build, then Cast many times, then End. All of it
 * runs inside this process, on the thread's own clock, and End clears the world for what is
 * measured next.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Nightward.Engine;

namespace Nightward.Bench;

/// <summary>A thousand rays in all directions among the boxes of a full stage.</summary>
public class RayBenchmark
{
    const int Boxes = 2000, Count = 1000;
    const float Width = 80, Length = 5;

    readonly (Vector3 Start, Vector3 Way)[] rays = new (Vector3, Vector3)[Count];

    [GlobalSetup]
    public void Build()
    {
        // A fixed seed gives the same boxes and rays each time, so that results can be compared.
        var dice = new Random(5);
        float Next(float from, float to) => from + (to - from) * dice.NextSingle();
        Loop.Reset();
        for (int i = 0; i < Boxes; i++)
            new SceneObject("box") { Position = new(Next(0, Width), Next(0, 6), 0) }.Add<Box>().Size = new(Next(0.2f, 2), Next(0.2f, 1), 1);
        // Rays 0, 1, 2 and 3 go left, down, right and down, and so on: half of them point down.
        for (int i = 0; i < Count; i++) rays[i] = (new(Next(0, Width), Next(0, 6), 0), i % 2 == 0 ? new(i % 4 - 1, 0, 0) : new(0, -1, 0));
    }

    [Benchmark]
    public int Cast()
    {
        int hits = 0;
        foreach (var (start, way) in rays)
            if (Rays.Cast(start, way, Length, Layers.All, out _)) hits++;
        // Returning the count keeps the casts from being optimised away as unused.
        return hits;
    }

    [GlobalCleanup]
    public void End() => Loop.Reset();

    internal static Budget Measure()
    {
        var job = Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance).WithClock(new CpuClock());
        var report = BenchmarkRunner.Run<RayBenchmark>(ManualConfig.CreateEmpty().AddJob(job).WithOption(ConfigOptions.DisableLogFile, true)).Reports[0];
        // The median comes in nanoseconds: 250000 become 0.25 ms.
        return Budget.AtMost("1000 rays among 2000 boxes", 0.3, report.ResultStatistics!.Median * 1e-6, "ms");
    }
}
