using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>The whole game without a window, played by taps in a data folder of its own.</summary>
sealed class GameRun : IDisposable
{
    const float Stumble = 0.3f;
    const int StumblesEvery = 100;

    static int frames;

    readonly string folder = Directory.CreateTempSubdirectory("nightward").FullName;

    public GameRun(bool developer = false) => Start(developer);

    public string Folder => folder;

    /// <summary>As after a click on the game's icon.</summary>
    public void Start(bool developer = false)
    {
        Log.Clear();
        Screen.Resize(1280, 720);
        Assert.True(Session.Start(folder, seed: 5, developer: developer, fixedClock: true));
    }

    /// <summary>Puts a line that can fail between game and service. Before the loading screen comes.</summary>
    public static Line Wire()
    {
        var (service, line) = Line.To(BackEnd_Manager.Connect());
        BackEnd_Manager.Connect = () => service;
        return line;
    }

    public void Quit() => Session.End();

    /// <summary>The process is gone: nothing more is saved.</summary>
    public void Kill()
    {
        string left = Directory.CreateTempSubdirectory("killed").FullName;
        Copy(folder, left);
        Quit();
        Copy(left, folder);
        Directory.Delete(left, true);
    }

    /// <summary>A data folder as it lies on the disk now.</summary>
    public static void Copy(string from, string to)
    {
        if (Directory.Exists(to)) Directory.Delete(to, true);
        foreach (string file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories).Where(file => Path.GetFileName(file) != "lock"))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// <summary>Starts anew with a service that can be made to fail.</summary>
    public Line RestartOnLine()
    {
        Quit();
        Start();
        return Wire();
    }

    /// <summary>Seconds, wherever no stage is played.</summary>
    public static float Frame { get; set; } = 0.05f;

    /// <summary>Now and then the machine is busy with something else for a moment.</summary>
    public static bool Stumbles { get; set; }

    /// <summary>Told whenever a frame has ended, whoever plays it.</summary>
    public static Action? Watcher { get; set; }

    static void Step(float seconds)
    {
        Loop.Frame(Stumbles && ++frames % StumblesEvery == 0 ? Stumble : seconds);
        Watcher?.Invoke();
    }

    public static void Run(float seconds)
    {
        for (float t = 0; t < seconds; t += Frame) Step(Frame);
    }

    /// <summary>Plays on until it is so; the test fails when that takes longer than these seconds.</summary>
    public static void Until(Func<bool> isSo, float seconds, string what)
    {
        for (float t = 0; !isSo(); t += Frame)
        {
            Assert.True(t < seconds, $"{what} did not come within {seconds} s; first error: {Log.FirstError}");
            Step(Frame);
        }
    }

    /// <summary>As a guest, up to the map.</summary>
    public static void LogIn(bool takesDailyReward = true)
    {
        Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        if (takesDailyReward) TakeDailyReward();
    }

    public static void WaitForMenu()
    {
        Until(() => Scenes.Current == "1_Menu" && Manager.Instance.GetMode() == EnumList.MENU.Map, 60, "the menu");
        Run(1);
    }

    /// <summary>Else the calendar comes up in front of whatever is tested. Its stones are spent, so that the bags begin empty.</summary>
    static void TakeDailyReward()
    {
        Menu menu = Manager.Instance.sc_Menu!;
        menu.btn_Attendance_Open();
        Run(0.5f);
        Tap("go_btn_GetItem");
        Until(() => !menu.sc_Attendance_View!.win_Attendance.On, 3, "the end of the calendar");
        Data_Manager.Instance.Inventory_Init();
        Data_Manager.Instance.Save_Inventory_All();
        Run(0.5f);
    }

    public static void Tap(string widget)
    {
        Until(() => Widgets.FindShown(widget), 20, widget);
        Tap(Widgets.FindShown(widget)!);
    }

    public static void Tap(Widget widget)
    {
        Vector2 at = Widgets.CenterOf(widget);
        Input.Feed.PointerDown(0, at.X, at.Y);
        Step(Frame);
        Input.Feed.PointerUp(0);
        Step(Frame);
    }

    /// <summary>Holds a key for some seconds and plays on for some more.</summary>
    public static void Hit(Key key, float held, float after)
    {
        Input.Feed.KeyDown(key);
        Run(held);
        Input.Feed.KeyUp(key);
        Run(after);
    }

    public static void Back()
    {
        Input.Feed.KeyDown(Key.Escape);
        Step(Frame);
        Input.Feed.KeyUp(Key.Escape);
        Step(Frame);
    }

    /// <summary>Starts a stage in the menu and lets the bot clear it. Returns the seconds it took.</summary>
    public static float Clear(int stage, Action? afterFrame = null)
    {
        Until(() => Manager.Instance.GetMode() == EnumList.MENU.Map, 20, "the menu");
        Run(1);
        Menu menu = Manager.Instance.sc_Menu!;
        menu.CurrentNum = stage;
        menu.OnGamePlay();
        return Clear(afterFrame);
    }

    /// <summary>Lets the bot clear the stage that is loading, or, where he may, die in it.</summary>
    public static float Clear(Action? afterFrame = null, float frame = 1 / 60f, bool mayDie = false, Bot? bot = null)
    {
        const float longest = 600;
        Until(() => Manager.Instance.isGamePlay(), 20, "the play");
        bot ??= new();
        float time = 0;
        for (; Manager.Instance.GetMode() is EnumList.MENU.GamePlay or EnumList.MENU.Logo; time += frame)
        {
            if (time >= longest || bot.Record.IsStuck) Assert.Fail($"he gets no farther: {bot}");
            bot.Play(frame);
            Step(frame);
            afterFrame?.Invoke();
        }
        bot.Rest();
        Assert.True(Manager.Instance.GetMode() == EnumList.MENU.StageComplete || mayDie && Manager.Instance.GetMode() == EnumList.MENU.YouDie, $"{Manager.Instance.GetMode()} after {time:0} s: {bot}");
        Assert.Equal(0, Log.Errors);
        Assert.Empty(PoolManager.Instance.Missed);
        return time;
    }

    /// <summary>Leaves the result window, with one of the boxes if there are any, or the window of a death.</summary>
    public static void LeaveResult()
    {
        const string leave = "go_btn_GoMenu", box = "go_RewardItem@0", stayDead = "btn_Resurrection_Close", sure = "btn_GiveUp";
        if (Manager.Instance.GetMode() == EnumList.MENU.YouDie)
        {
            Run(3);
            if (Widgets.FindShown(stayDead))
            {
                Tap(stayDead);
                Tap(sure);
            }
            Run(3);
        }
        Until(() => Widgets.FindShown(leave) || Widgets.FindShown(box), 20, "the way to the menu");
        Tap(Widgets.FindShown(leave) ? leave : box);
        Until(() => Manager.Instance.GetMode() == EnumList.MENU.Map, 20, "the menu");
        // the seconds that he has played are counted on
        Assert.DoesNotContain(Data_Manager.Instance.Unsaved(), number => !number.StartsWith("quest:", StringComparison.Ordinal));
    }

    public void Dispose()
    {
        Quit();
        Directory.Delete(folder, true);
    }
}
