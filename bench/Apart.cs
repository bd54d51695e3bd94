using System.Diagnostics;
using System.Globalization;

namespace Nightward.Bench;

/// Measures in a process of its own, where nothing is compiled, built or kept in memory but what the game itself has seen to.
static class Apart
{
    internal const string Word = "apart";

    /// Of runs side by side, the least of each figure.
    internal static List<(string What, double Figure)> Best(int count, params string[] task)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Apart).Assembly.Location, Word, .. task]) { RedirectStandardOutput = true };
        var runs = Enumerable.Range(0, count).Select(_ => Process.Start(start)!).ToArray();
        var lines = new List<(string What, double Figure, string More)>();
        foreach (var run in runs)
            using (run)
            {
                while (run.StandardOutput.ReadLine() is { } line)
                    if (line.Split('\t') is [var what, var figure, var more]) lines.Add((what, double.Parse(figure, CultureInfo.InvariantCulture), more));
                run.WaitForExit();
                if (run.ExitCode != 0) throw new InvalidOperationException($"\"{string.Join(' ', task)}\" failed");
            }
        var best = lines.GroupBy(line => line.What).Select(same => same.MinBy(line => line.Figure)).ToList();
        foreach (var (what, _, more) in best.Where(line => line.More != "")) Console.WriteLine($"{what}: {more}.");
        return [.. best.Select(line => (line.What, line.Figure))];
    }

    /// One run, in this process.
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

    internal static void Tell(string what, double figure, FormattableString? more = null) =>
        Console.WriteLine(FormattableString.Invariant($"{what}\t{figure:0.###}\t{more}"));
}
