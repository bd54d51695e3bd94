using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game.Tests;

/// <summary>A game of which only player data and server link run, with a service whose store survives a restart.</summary>
public abstract class LinkTest : IDisposable
{
    protected static readonly DateTime Now = new(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc);

    const string NoScene = "none";

    readonly EmbeddedService store;
    readonly IGameService service;
    readonly string folder = Directory.CreateTempSubdirectory("link").FullName;

    protected string Folder => folder;
    protected Line Line { get; }

    /// <summary>The service without the line, as another machine reaches it.</summary>
    protected IGameService Store => store;
    protected DateTime Time = Now;
    protected BackEnd_Manager Link { get; private set; } = null!;
    protected Data_Manager Data { get; private set; } = null!;

    protected LinkTest()
    {
        store = new EmbeddedService("", Content.Folder, () => Time);
        (service, Line) = Line.To(store);
        Scenes.AddMaker(NoScene, _ => { });
        Begin();
    }

    /// <summary>The program starts, up to the loading screen.</summary>
    protected void Begin(bool developer = false)
    {
        Assert.True(Session.Start(folder, developer: developer, firstScene: NoScene));
        BackEnd_Manager.Connect = () => service;
        Loop.Frame(0);
        Data = new SceneObject("data").Add<Data_Manager>();
        Link = BackEnd_Manager.Instance;
    }

    /// <summary>The program ends without a chance to do anything more.</summary>
    protected void Kill()
    {
        Func<string, int?> fails = Line.Fails;
        Line.Fails = _ => 503;
        FileSaveLoad.Mirror = null;
        Loop.Reset();
        Storage.Close();
        Line.Fails = fails;
    }

    protected void Restart()
    {
        Kill();
        Begin();
        StartUp();
    }

    /// <summary>Another machine of the same player: only the service remembers him.</summary>
    protected void MoveToNewMachine()
    {
        string guest = DataFolder.Read("Server/Guest")!;
        Kill();
        Directory.Delete(folder, true);
        Begin();
        DataFolder.Write("Server/Guest", guest);
        StartUp();
    }

    /// <summary>The loading screen's calls, each after the one before.</summary>
    protected void StartUp()
    {
        Login();
        LoadRows();
    }

    protected void LoadRows()
    {
        Link.AccessInfo_Chack();
        Until(Link.isAccessInfo);
        Link.Secret_Check();
        Link.Notice_Check();
        Until(Link.isScret_Init);
        Loading.CreateDataFile();
        Link.Data_Chack();
        Until(Link.isSaveData_Init);
        Link.Rank_Stage_Check();
        Until(Link.isRank_Stage);
        Link.Costume_Check();
        Until(Link.isCostume_Init);
        Data.Load_All();
        Link.Init_End = Link.AutoSave_File = true;
    }

    protected void Login()
    {
        Link.Initialize();
        Link.Bool_Init();
        Manager.Instance.ServerTime = BackEnd_Manager.GetCurrentTime();
        Until(Link.isBackend_Init);
        Link.Version_Check();
        Until(() => Link.GetVersionState() >= 0);
        Link.SetGuestAccount();
        Link.Login_Gueset();
        Until(Link.isChart_Init);
    }

    /// <summary>The service forgets everything.</summary>
    protected void LoseStore()
    {
        store.Dispose();
        Kill();
        Begin();
    }

    /// <summary>An operator gives the player's account other tables.</summary>
    protected void GiveAccess(int mode)
    {
        string account = store.ReadRows("AccessInfo").Body.GetProperty("rows")[0].GetProperty("gamer_id").GetProperty("S").GetString()!;
        Assert.True(store.SetAccess(account, mode).Success);
    }

    protected static void Until(Func<bool> done)
    {
        for (int frame = 0; !done(); frame++)
        {
            Assert.True(frame < 1000, "the start-up is stuck");
            Loop.Frame(0.02f);
        }
    }

    protected static void Frames(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.02f) Loop.Frame(0.02f);
    }

    public void Dispose()
    {
        Kill();
        store.Dispose();
        Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }
}
