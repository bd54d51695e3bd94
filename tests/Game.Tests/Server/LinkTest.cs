using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game.Tests;

/// A game of which only player data and server link run, with a service whose store survives a restart.
public abstract class LinkTest : IDisposable
{
    protected static readonly DateTime Now = new(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc);

    const string NoScene = "none";

    readonly EmbeddedService store;
    readonly IGameService service;
    readonly string folder = Directory.CreateTempSubdirectory("link").FullName;

    protected string Folder => folder;
    protected Line Line { get; }

    /// The service without the line, as another machine reaches it.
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

    /// The program starts, up to the loading screen.
    protected void Begin(bool developer = false)
    {
        Assert.True(Session.Start(folder, developer: developer, firstScene: NoScene));
        BackEnd_Manager.Connect = () => service;
        Loop.Frame(0);
        Data = new SceneObject("data").Add<Data_Manager>();
        Link = BackEnd_Manager.Instance;
    }

    /// The program ends without a chance to do anything more.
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

    /// Another machine of the same player: only the service remembers him.
    protected void MoveToNewMachine()
    {
        string guest = DataFolder.Read("Server/Guest")!;
        Kill();
        Directory.Delete(folder, true);
        Begin();
        DataFolder.Write("Server/Guest", guest);
        StartUp();
    }

    /// The loading screen's calls, each after the one before.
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

    /// The service forgets everything.
    protected void LoseStore()
    {
        store.Dispose();
        Kill();
        Begin();
    }

    /// An operator gives the player's account other tables.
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
