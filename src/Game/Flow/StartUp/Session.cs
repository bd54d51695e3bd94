using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>One run of the game, from the first scene to its end. The program and the tests start it alike.</summary>
public static class Session
{
    static SessionClock? clock;

    /// <summary>Developer keys and panels are switched on.</summary>
    public static bool Developer { get; private set; }

    /// <summary>The language that the program was asked for, else the player's choice, else that of the system.</summary>
    public static int Language { get; private set; }

    /// <summary>False when another game holds the data folder. Whatever belongs to a server has
    /// a folder of its own in it, which no other service sees. Unless it was `asked` for, the language gives way to the player's choice.</summary>
    public static bool Start(string dataFolder, int language = 0, int? seed = null,
        bool developer = false, bool fixedClock = false, string firstScene = "0_Logo", Uri? server = null, bool asked = false)
    {
        string servers = Path.Combine(dataFolder, "Servers");
        if (server != null) dataFolder = Path.Combine(servers, HttpService.NameOf(server));
        Loop.Reset();
        if (!Storage.Open(dataFolder)) return false;
        UseContent();
        Developer = developer;
        int chosen = Languages.Number(csKey.GetString(csKey.PP_LANGUAGE));
        Language = asked || chosen < 0 ? language : chosen;
        if (seed is { } s) Rng.Seed(s);
        string serviceFolder = Path.Combine(dataFolder, "Service");
        var dates = clock = new SessionClock(dataFolder, fixedClock);
        BackEnd_Manager.Connect = () => server != null
            ? new HttpService(server, servers) { ContentFolder = Content.Folder }
            : new EmbeddedService(serviceFolder, Content.Folder, dates.Now, developer ? new StandInIdentities() : null);
        Games_Login.SignIn = developer ? new StandInSignIn() : null;
        Scenes.Load(firstScene);
        return true;
    }

    /// <summary>The player's choice, for now and for the next start.</summary>
    public static void Speak(int language)
    {
        Manager.Instance.Text_LanguageNum = Language = language;
        csKey.SetString(csKey.PP_LANGUAGE, Languages.Of(language).Code);
    }

    /// <summary>Makes known what the game adds to the forms of content/, also for those who only look at it.</summary>
    public static void UseContent()
    {
        Content.AddTypes(typeof(Session).Assembly);
        Stages.Install();
        ShowFile.Install();
        InputAction.Needed = Actions.Names;
        try { InputAction.Load(); }
        catch (ContentError error) { Log.Error(error.Message); }
    }

    /// <summary>Where somebody will watch the frames: has all code compiled before it is first needed.</summary>
    public static Thread CompileAhead() => Forerunner.Start(typeof(Loop).Assembly, typeof(Session).Assembly, typeof(EmbeddedService).Assembly);

    /// <summary>A frame of the program: the data folder also learns how late it is.</summary>
    public static void Frame(float realSeconds)
    {
        clock?.Note();
        Loop.Frame(realSeconds);
    }

    public static void End()
    {
        Manager.Living?.SaveCounters();
        clock?.End();
        clock = null;
        Developer = false;
        Loop.Reset();
        Storage.Flush();
        Storage.Close();
    }
}
