using System.Diagnostics;
using System.Globalization;
using Nightward.Engine;
using Nightward.Game;

namespace Nightward.Bench;

/// What a player meets for the first time since the start: nothing is compiled, built or drawn yet that the game hasn't seen to itself.
/// So each run is a process of its own, which tells its figures line by line.
static class FirstUse
{
    internal const string Word = "first";
    const int Runs = 3, Times = 5, Opening = 60, LateStage = 20;
    const string Loading = "loading", Windows = "windows", Stage = "stage";

    static readonly (string Name, string Button)[] windows =
    [
        ("the bag", "go_btn_MenuList@2"), ("the shop", "go_btn_MenuList@0"), ("the skill tree", "go_btn_MenuList@1"), ("the runes", "go_btn_MenuList@3"),
        ("the quests", "go_btn_MenuList@4"), ("the costumes", "go_btn_MenuList@5"), 
        ("the mailbox", "btn_Mailbox"), ("the calendar", "btn_Calendar"), ("the options", "btn_Options"), ("the ranking", "go_btn_MenuList@6"),
    ];

    internal static IEnumerable<Budget> Measure(string largest, string played)
    {
        foreach (var (_, seconds) in Best(Loading, largest)) yield return Budget.AtMost($"loading {largest}, the largest, as the first", 0.32, seconds, "s");
        foreach (var (what, times) in Best(Stage, played).Concat(Best(Windows)))
            yield return Budget.AtMost($"slowest frame against the median: {what}", Times, times, "times");
    }

    /// One run, in this process. Where the processor draws, pixels would hide everything else: so a stage gets few, and windows as few as a player can choose.
    internal static void Run(string[] task)
    {
        using var game = task is [Windows] ? new Sitting(640, 360) : new Sitting(160, 90);
        switch (task)
        {
            case [Loading, var stage]: Tell(stage, game.EnterStage(stage)); break;
            case [Stage, var stage]: Play(game, stage); break;
            case [Windows]: OpenWindows(game); break;
            default: throw new ArgumentException($"write {Loading} NAME, {Stage} NAME or {Windows}");
        }
    }

    static IEnumerable<(string, double)> Best(params string[] task)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [typeof(FirstUse).Assembly.Location, Word, .. task]) { RedirectStandardOutput = true };
        var runs = Enumerable.Range(0, Runs).Select(_ => Process.Start(start)!).ToArray();
        var figures = new List<string[]>();
        foreach (var run in runs)
            using (run)
            {
                figures.AddRange(run.StandardOutput.ReadToEnd().Split('\n').Select(line => line.Split('\t')).Where(parts => parts.Length == 3));
                run.WaitForExit();
                if (run.ExitCode != 0) throw new InvalidOperationException($"\"{string.Join(' ', task)}\" failed");
            }
        return figures.GroupBy(parts => parts[0], parts => double.Parse(parts[1], CultureInfo.InvariantCulture)).Select(all => (all.Key, all.Min()));
    }

    /// From the picture after the one that loading ends with, through all the fights and a look at pause and bag, to the result.
    static void Play(Sitting game, string stage)
    {
        StageVisit.Enter(stage);
        Sitting.RunUntil(() => Scenes.Current == stage, stage);
        Sitting.Run();
        game.Draw();
        Loop.Draw = game.Draw;
        var bot = new Bot();
        var times = new List<double>();
        while (GameState.Mode is "GamePlay" or "Logo")
        {
            if (times.Count * Sitting.Frame > Sitting.Longest) throw new TimeoutException("the bot did not get to the end");
            bot.Play(Sitting.Frame);
            times.Add(Timed());
        }
        bot.Rest();
        Tell(stage, times);
        Tell("the result", Frames(8 * Opening));
    }

    static void OpenWindows(Sitting game)
    {
        StageVisit.EnterMenu(LateStage);
        Sitting.Run();
        Sitting.RunUntil(() => GameState.Mode == "Map", "the map");
        Loop.Draw = game.Draw;
        Frames(2 * Opening);
        Manager.Instance.sc_Menu!.HideTuto();
        foreach (var (name, button) in windows) Open(name, button);
        Loop.Draw = null;
        game.EnterStage($"NW2_Stage_{LateStage}");
        Loop.Draw = game.Draw;
        Frames(Opening);
        Open("the pause", Manager.Instance.sc_Ui_InGameInfo!.go_btn_Pause.Name);
    }

    static void Open(string name, string button)
    {
        Sitting.RunUntil(() => Takes(button), $"a free way to {name}");
        var at = Widgets.CenterOf(Widgets.FindShown(button)!);
        Input.Feed.PointerDown(0, at.X, at.Y);
        Input.Feed.PointerUp(0);
        Tell(name, Frames(Opening));
        if (Takes(button)) throw new InvalidOperationException($"{name} did not open");
        Input.Feed.KeyDown(Key.Escape);
        Input.Feed.KeyUp(Key.Escape);
        Frames(Opening);
    }

    static bool Takes(string button) => Widgets.FindShown(button) is { } found && Widgets.CenterOf(found) is var at && Widgets.At(at.X, at.Y) == found;

    static List<double> Frames(int count) => [.. Enumerable.Range(0, count).Select(_ => Timed())];

    static double Timed()
    {
        double start = CpuClock.Now;
        Sitting.Run();
        return CpuClock.Now - start;
    }

    static void Tell(string what, List<double> times)
    {
        double median = Sitting.Median(times), most = times.Max();
        Tell(what, most / median, FormattableString.Invariant($"frame {times.IndexOf(most)} of {times.Count} took {most * 1000:0.0} ms, the median {median * 1000:0.0}"));
    }

    static void Tell(string what, double figure, string more = "") => Console.WriteLine(FormattableString.Invariant($"{what}\t{figure:0.###}\t{more}"));
}
