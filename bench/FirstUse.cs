/*
 * Measures the loading of the largest stage, and how far the slowest frame stands out from the
 * median while stages are played and windows opened. Measure stays in the calling process and
 * passes the names of Load, Play and OpenWindows to Apart.Best, which runs them in fresh
 * processes. There each sets up a Sitting, times single frames with Timed and prints them, and
 * Measure makes a budget of each figure that comes back.
 */
using Nightward.Engine;
using Nightward.Game;

namespace Nightward.Bench;

/// <summary>What a player meets for the first time since the start: a stage and each window.
/// Where the processor draws, pixels would hide everything else: so a stage gets few, and windows as few as a player can choose.</summary>
static class FirstUse
{
    /// <summary>
    /// Opening counts frames: 60 of them are one second of the game.
    /// </summary>
    const int Runs = 3, Times = 4, Opening = 60, LateStage = 20;

    /// <summary>Of all stages, hell and the challenges those that stumbled most.</summary>
    static readonly string[] played = ["NW2_Stage_16", "NW2_Stage_23"];

    static readonly (string Name, string Button)[] windows =
    [
        ("the bag", "go_btn_MenuList@2"), ("the shop", "go_btn_MenuList@0"), ("the skill tree", "go_btn_MenuList@1"), ("the runes", "go_btn_MenuList@3"),
        ("the quests", "go_btn_MenuList@4"), ("the costumes", "go_btn_MenuList@5"),
        ("the mailbox", "btn_Mailbox"), ("the calendar", "btn_Calendar"), ("the options", "btn_Options"), ("the past", "go_MenuButton"),
        ("the window before a stage", "btn_Start"), ("the ranking", "go_btn_MenuList@6"),
    ];

    internal static IEnumerable<Budget> Measure(string largest)
    {
        // Load tells a single figure, so the first in the list is the least of the three runs.
        yield return Budget.AtMost($"loading the largest stage, {largest}, as the first", 0.32, Apart.Best(Runs, nameof(Load), largest)[0].Figure, "s");
        foreach (var (what, times) in played.SelectMany(stage => Apart.Best(Runs, nameof(Play), stage)).Concat(Apart.Best(Runs, nameof(OpenWindows))))
            yield return Budget.AtMost($"slowest frame against the median: {what}", Times, times, "times");
    }

    internal static void Load(string stage)
    {
        using var game = new Sitting(160, 90);
        Apart.Tell(stage, game.EnterStage(stage));
    }

    /// <summary>From the picture after the one that loading ends with, through all the fights, to the result.</summary>
    internal static void Play(string stage)
    {
        using var game = new Sitting(160, 90);
        StageVisit.Enter(stage);
        // Waits for the scene only, not for play to begin as EnterStage does, so the frames of the
        // stage's opening are timed too.
        Sitting.RunUntil(() => Scenes.Current == stage, stage);
        Sitting.Run();
        game.Draw();
        // From here each frame of the loop is drawn as well, so the times hold both logic and
        // drawing.
        Loop.Draw = game.Draw;
        var bot = new Bot();
        var times = new List<double>();
        while (GameState.Mode is "GamePlay" or "Logo")
        {
            // Counts time in the game, not on the clock: the limit of 600 s is reached after 36000
            // frames.
            if (times.Count * Sitting.Frame > Sitting.Longest) throw new TimeoutException("the bot did not get to the end");
            bot.Play(Sitting.Frame);
            // The bot has made its choice before the clock starts, so its own work isn't in the
            // time.
            times.Add(Timed());
        }
        bot.Rest();
        if (GameState.Mode != "StageComplete") throw new InvalidOperationException("the bot did not win");
        Apart.TellFrames(stage, times);
        Apart.TellFrames($"the result of {stage}", Frames(8 * Opening));
    }

    internal static void OpenWindows()
    {
        using var game = new Sitting(640, 360);
        StageVisit.EnterMenu(LateStage);
        Sitting.Run();
        Sitting.RunUntil(() => GameState.Mode == "Map", "the map");
        Loop.Draw = game.Draw;
        Frames(2 * Opening);
        Manager.Instance.sc_Menu!.HideTuto();
        foreach (var (name, button) in windows) Open(name, button);
        // No frame is drawn while the stage loads but the one that EnterStage draws itself.
        Loop.Draw = null;
        game.EnterStage($"NW2_Stage_{LateStage}");
        Loop.Draw = game.Draw;
        Frames(Opening);
        Open("the pause", Manager.Instance.sc_Ui_InGameInfo!.go_btn_Pause.Name);
    }

    static void Open(string name, string button)
    {
        // The window before may still cover the button, so the press waits until the button is on
        // top at its centre.
        Sitting.RunUntil(() => Takes(button), $"a free way to {name}");
        var at = Widgets.CenterOf(Widgets.FindShown(button)!);
        Input.Feed.PointerDown(0, at.X, at.Y);
        Input.Feed.PointerUp(0);
        Apart.TellFrames(name, Frames(Opening));
        // A button that still lies on top has nothing opened over it, so the press did nothing.
        if (Takes(button)) throw new InvalidOperationException($"{name} did not open");
        Input.Feed.KeyDown(Key.Escape);
        Input.Feed.KeyUp(Key.Escape);
        Frames(Opening);
    }

    /// <summary>
    /// True only if the button is shown and the topmost widget at its centre belongs to the same
    /// object; false if it is missing or covered.
    /// </summary>
    static bool Takes(string button) => Widgets.FindShown(button) is { } found && Widgets.CenterOf(found) is var at && Widgets.At(at.X, at.Y) is { } top && top.Object == found.Object;

    static List<double> Frames(int count) => [.. Enumerable.Range(0, count).Select(_ => Timed())];

    static double Timed()
    {
        double start = CpuClock.Now;
        Sitting.Run();
        return CpuClock.Now - start;
    }
}
