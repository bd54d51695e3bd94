using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// One run of the game, from the first scene to its end. The program and the tests start it alike.
public static class Session
{
    /// 1 January 2026: where the clock of a session with a fixed frame time begins in an empty folder.
    static readonly DateTime FixedStart = new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);
    const string LatestTime = "latest.time";

    static DateTime startedAt;

    /// Developer keys and panels are switched on.
    public static bool Developer { get; private set; }

    /// Language 0-5 that the program was asked for, or that of the system.
    public static int Language { get; private set; }

    /// False when another game holds the data folder.
    public static bool Start(string dataFolder, int language = 0, int? seed = null, bool developer = false, bool fixedClock = false, string firstScene = "0_Logo")
    {
        Loop.Reset();
        if (!Storage.Open(dataFolder)) return false;
        UseContent();
        Developer = developer;
        Language = language;
        if (seed is { } s) Rng.Seed(s);
        string serviceFolder = Path.Combine(dataFolder, "Service");
        Func<DateTime>? clock = null;
        if (fixedClock)
        {
            startedAt = ReadLatestTime(dataFolder);
            clock = () => startedAt.AddSeconds(Clock.RealTime);
        }
        BackEnd_Manager.Connect = () => new EmbeddedService(serviceFolder, Content.Folder, clock);
        Scenes.Load(firstScene);
        return true;
    }

    /// Makes known what the game adds to the forms of content/, also for those who only look at it.
    public static void UseContent()
    {
        Content.AddTypes(typeof(Session).Assembly);
        Stages.Install();
        ShowFile.Install();
    }

    public static void End(bool fixedClock = false)
    {
        string folder = Storage.Folder;
        double played = Clock.RealTime;
        Loop.Reset();
        Storage.Flush();
        Storage.Close();
        if (fixedClock && folder != "") File.WriteAllText(Path.Combine(folder, LatestTime), startedAt.AddSeconds(played + 1).ToString("O"));
    }

    /// The stored time lies in the past of every session that ran here, so that no clock ever goes back.
    static DateTime ReadLatestTime(string folder)
    {
        string path = Path.Combine(folder, LatestTime);
        return File.Exists(path) && DateTime.TryParse(File.ReadAllText(path), null, System.Globalization.DateTimeStyles.RoundtripKind, out var time) ? time : FixedStart;
    }
}
