using System.Diagnostics;
using Nightward.Engine;
using Nightward.Game;
using Nightward.Play;

namespace Nightward.Bench;

/// <summary>The whole game in a window and a data folder of its own, from its start to a new player's map.</summary>
sealed class Sitting : IDisposable
{
    internal const float Frame = 1 / 60f, Longest = 600;

    const float Patience = 10;

    readonly string folder = Directory.CreateTempSubdirectory("nightward").FullName;

    /// <summary>The loading screen is drawn, as a player sees it. After that nothing is, but by `Draw`.</summary>
    internal Sitting(int width, int height)
    {
        long start = Stopwatch.GetTimestamp();
        Window.Open(width, height, "Nightward", devices: false);
        if (!Session.Start(folder, seed: 5, fixedClock: true)) throw new InvalidOperationException("the folder is in use");
        var compiling = Session.CompileAhead();
        var script = new Script(Path.Combine(AppContext.BaseDirectory, "to-the-menu.txt"));
        while (!script.Done)
        {
            script.Advance();
            Run();
        }
        // these frames came as fast as they could: a player's logos and loading screen last eight seconds
        compiling.Join(TimeSpan.FromSeconds(8) - Stopwatch.GetElapsedTime(start) is { Ticks: > 0 } left ? left : default);
        Draw = Loop.Draw!;
        Loop.Draw = null;
    }

    internal Action Draw { get; }

    internal static double Median(IEnumerable<double> values) => values.Order().ElementAt(values.Count() / 2);

    internal static void Run()
    {
        Loop.Frame(Frame);
        if (Log.Errors > 0) throw new InvalidOperationException(Log.FirstError);
    }

    internal static void RunUntil(Func<bool> reached, string what)
    {
        for (float t = 0; !reached(); t += Frame)
        {
            if (t > Patience) throw new TimeoutException("waited in vain for " + what);
            Run();
        }
    }

    /// <summary>Seconds of work from the map to the first picture of play.</summary>
    internal double EnterStage(string stage)
    {
        StageVisit.Enter(stage);
        double start = CpuClock.Now;
        RunUntil(() => Scenes.Current == stage, stage);
        RunUntil(Manager.Instance.isGamePlay, "the beginning of the stage");
        Draw();
        return CpuClock.Now - start;
    }

    /// <summary>Seconds of work from the stage to the first picture of the map, with all its windows.</summary>
    internal double LeaveStage()
    {
        double start = CpuClock.Now;
        Manager.Instance.btn_GoMenu();
        RunUntil(() => GameState.Mode == "Map", "the map");
        Draw();
        return CpuClock.Now - start;
    }

    public void Dispose()
    {
        Session.End();
        Window.Close();
        Directory.Delete(folder, true);
    }
}
