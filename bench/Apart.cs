/*
 * Runs one measurement in several child processes at once and cuts what they print down to the
 * least figures. Best starts this same assembly with the word that makes the program call Run, and
 * Run picks the task by the name Best was given. The task writes tab-separated lines through Tell
 * and TellFrames, which Best reads from the child's standard output. Writers and patterns must
 * change together, since Best passes over lines of another shape without a word.
 */
using System.Diagnostics;
using System.Globalization;

namespace Nightward.Bench;

/// <summary>Measures in a process of its own, where nothing is compiled, built or kept in memory but what the game itself has seen to.</summary>
static class Apart
{
    internal const string Word = "apart";

    const string Frames = "frames";

    /// <summary>Of runs side by side, the least of each figure; of frames, which are the same in each run, first the least of each frame.</summary>
    internal static List<(string What, double Figure)> Best(int count, params string[] task)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Apart).Assembly.Location, Word, .. task]) { RedirectStandardOutput = true };
        // ToArray starts all the children now. Left lazy, each would start only when the loop
        // below came to it, and they would run in turn.
        var runs = Enumerable.Range(0, count).Select(_ => Process.Start(start)!).ToArray();
        var lines = new List<(string What, double Figure, string More)>();
        var frames = new Dictionary<string, double[]>();
        foreach (var run in runs)
            using (run)
            {
                // Reads to the end of the output before waiting for the exit: a child that is
                // stuck on a full pipe would not end.
                while (run.StandardOutput.ReadLine() is { } line)
                    if (line.Split('\t') is [Frames, var scene, var all])
                    {
                        double[] times = [.. all.Split(' ').Select(time => double.Parse(time, CultureInfo.InvariantCulture))];
                        // The first run of a scene is compared with itself, so it passes the check
                        // and is stored unchanged.
                        var before = frames.GetValueOrDefault(scene, times);
                        if (before.Length != times.Length) throw new InvalidOperationException($"{scene} went otherwise in another run");
                        // Runs of 5 9 4 and 6 3 4 give 5 3 4: a hitch that struck one run only
                        // drops out.
                        frames[scene] = [.. before.Zip(times, Math.Min)];
                    }
                    else if (line.Split('\t') is [var what, var figure, var more]) lines.Add((what, double.Parse(figure, CultureInfo.InvariantCulture), more));
                run.WaitForExit();
                if (run.ExitCode != 0) throw new InvalidOperationException($"\"{string.Join(' ', task)}\" failed");
            }
        foreach (var (scene, times) in frames)
        {
            double median = Sitting.Median(times), most = times.Max();
            // The figure is a ratio without a unit: times of 2, 2 and 10 ms give 5.
            lines.Add((scene, most / median, FormattableString.Invariant($"frame {Array.IndexOf(times, most)} of {times.Length} took {most:0.0} ms, the median {median:0.0}")));
        }
        var best = lines.GroupBy(line => line.What).Select(same => same.MinBy(line => line.Figure)).ToList();
        foreach (var (what, _, more) in best.Where(line => line.More != "")) Console.WriteLine($"{what}: {more}.");
        return [.. best.Select(line => (line.What, line.Figure))];
    }

    /// <summary>One run, in this process.</summary>
    internal static void Run(string[] task)
    {
        switch (task)
        {
            case [nameof(FirstUse.Load), var stage]: FirstUse.Load(stage); break;
            case [nameof(FirstUse.Play), var stage]: FirstUse.Play(stage); break;
            case [nameof(FirstUse.OpenWindows)]: FirstUse.OpenWindows(); break;
            case [nameof(Night.Tour)]: Night.Tour(); break;
            default: throw new ArgumentException("write Load STAGE, Play STAGE, OpenWindows or Tour");
        }
    }

    /// <summary>Told in milliseconds.</summary>
    internal static void TellFrames(string scene, IEnumerable<double> seconds) =>
        Console.WriteLine($"{Frames}\t{scene}\t{string.Join(' ', seconds.Select(time => (time * 1000).ToString("0.###", CultureInfo.InvariantCulture)))}");

    /// <summary>
    /// Without more the third field is empty but its tab is still written, so the line splits into
    /// the three parts that Best expects.
    /// </summary>
    internal static void Tell(string what, double figure, FormattableString? more = null) =>
        Console.WriteLine(FormattableString.Invariant($"{what}\t{figure:0.###}\t{more}"));
}
