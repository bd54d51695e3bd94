using System.Diagnostics;
using Nightward.Engine;
using Nightward.Service;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.MenuTest;

namespace Nightward.Game.Tests;

/// <summary>What a player does on a server. That answers by the clock on the wall, so these steps wait by it, and never for a number of frames.</summary>
static class Online
{
    /// <summary>Long enough for any machine: no test waits this out.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    public static BackEnd_Manager Link => BackEnd_Manager.Instance;
    static Menu Menu => MenuTest.Menu;
    static BackEnd_Chatting_View Chat => Menu.sc_Chatting_View!;

    /// <summary>As the program starts, but no call runs out of time on a busy machine.</summary>
    public static void Start(string folder, Uri? server, bool developer = false)
    {
        Log.Clear();
        Screen.Resize(1280, 720);
        Assert.True(Session.Start(folder, developer: developer, server: server));
        if (server != null) BackEnd_Manager.Connect = () => new HttpService(server, Path.Combine(folder, "Servers")) { CallTime = Patience };
    }

    /// <summary>Ten times as fast as the clock at most, which the server's limits allow.</summary>
    public static void Frame()
    {
        Loop.Frame(0.05f);
        Thread.Sleep(5);
    }

    public static void Await(Func<bool> isSo, string what)
    {
        for (var watch = Stopwatch.StartNew(); !isSo(); Frame())
            Assert.True(watch.Elapsed < Patience, $"{what} did not come in {Scenes.Current}; first error: {Log.FirstError}");
    }

    /// <summary>Each as soon as it stands still and uncovered.</summary>
    public static void Tap(params string[] widgets)
    {
        foreach (string name in widgets)
        {
            int frames = 0;
            Await(() => (frames = IsFree(name) ? frames + 1 : 0) > 12, name);
            GameRun.Tap(name);
        }
    }

    static bool IsFree(string name) => Widgets.FindShown(name) is { } widget && Widgets.CenterOf(widget) is var at && Widgets.At(at.X, at.Y) == widget;

    public static void AwaitMap()
    {
        Await(() => Scenes.Current == "1_Menu" && !Scenes.IsAsked && GameState.Mode == "Map", "the map");
        GameRun.Run(1);
    }

    public static void AwaitSaved() => Await(() => !Link.isServerUpdate && Link.SendAll(), "the end of the saving");

    public static void LogIn()
    {
        Tap("btn_Login_SetDeviceId");
        AwaitMap();
    }

    /// <summary>With a name, and so far on that he may chat.</summary>
    public static void Arrive(string name, int stage)
    {
        LogIn();
        Menu.btn_Nickname_View_Open();
        GameRun.Run(0.5f);
        Input.Feed.Text(name);
        Tap("go_btn_Check", "btn_Yes");
        foreach (TUTOLIST lesson in Enum.GetValues<TUTOLIST>().Where(lesson => lesson != TUTOLIST.None)) FileSaveLoad.SetTuto(lesson, true);
        Assert.True(StageVisit.EnterMenu(stage));
        AwaitMap();
    }

    /// <summary>As from a stage.</summary>
    public static void Return()
    {
        Scenes.Load("1_Menu");
        AwaitMap();
    }

    public static string Account() => DataFolder.Read("Nightward2/Account/Stamp")!.Split('\t')[0];

    /// <summary>What he has afterwards. Gems, since coins come by themselves on the map.</summary>
    public static int Earn(int gems)
    {
        Assert.True(Wallet.Grant(ETC_ITEMTYPE.Cash, gems));
        return Gems();
    }

    public static int Gems() => Cash;

    /// <summary>The names in the ranking's window, as soon as they are so many: others' scores take some seconds.</summary>
    public static string Ranking(int players)
    {
        string[] names = [];
        Await(() => (names = RankingOnReturn()).Length >= players, $"a ranking of {players}");
        return string.Join(' ', names);
    }

    /// <summary>The map reads it on a return from a stage, once in a quarter of a day: here each time.</summary>
    static string[] RankingOnReturn()
    {
        Link.Rank_CheckNum = -1;
        Link.bRank_MyScore = Link.bRank_UserScore = false;
        Return();
        Await(Link.isRank_Stage, "the ranks");
        Menu.btn_Rank_Open();
        GameRun.Run(1);
        string[] names = [.. Menu.sc_Rank_View!.sc_RankBar_List.Where(bar => bar.Object.Active).Select(bar => bar.Label_Nickname.Text)];
        GameRun.Back();
        GameRun.Run(1);
        return names;
    }

    /// <summary>With a box that takes lines. Each return to the map joins anew.</summary>
    public static void AwaitChat(int players)
    {
        Await(() => Chat.win_Chat.Active && Chat.Label_UserCount.Text == $"{players}/100", $"a chat of {players}");
        Frame();
    }

    public static void AwaitClosedChat() => Await(() => Chat.win_Lock.Active && !Chat.win_Chat.On, "the chat's button");

    public static void Say(string line)
    {
        InputBox input = Chat.Object.GetBelow<InputBox>()!;
        input.Text = line;
        input.Submit.Call(input.Object);
    }

    public static string Hear(int lines)
    {
        Await(() => Chat.Label_Chat.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Length >= lines, $"{lines} lines");
        return Chat.Label_Chat.Text.Replace('\n', '|');
    }

    /// <summary>Comes back to the map until the mailbox has so many posts.</summary>
    public static void AwaitPosts(int count)
    {
        Await(() =>
        {
            Data.Info_AdminCoupon_Email_Data.Clear();
            Link.Receieved_admin_Indate.Clear();
            Return();
            Await(() => Link.Receieved_admin_Indate.Count > 0, "the mail");
            return Link.Receieved_admin_Indate.Count >= count;
        }, $"a mailbox of {count}");
        Assert.Equal(count, Link.Receieved_admin_Indate.Count);
    }

    public static void TakeGems(string post)
    {
        int before = Gems();
        Menu.btn_Coupon_View_Open();
        GameRun.Run(1);
        // not tapped: how far down the list it lies depends on the gifts of the hour
        Button take = Menu.sc_Coupon_View!.sc_Coupon_Bar.Single(bar => bar.Object.On && bar.Label_Name.Text.Contains(post)).Object.GetBelow<Button>()!;
        take.Click.Call(take.Object);
        Await(() => Gems() > before, "the post's gems");
        GameRun.Back();
    }

    /// <summary>It comes when a window closes.</summary>
    public static void AwaitNetworkPopup()
    {
        Await(() => !BackEnd_Manager.GetInternet(), "the loss of the server");
        Tap("btn_Mailbox");
        GameRun.Run(1);
        GameRun.Back();
        Await(() => Widgets.FindShown("NoSignal"), "the network popup");
    }

    public static void AwaitMapAgain() => Await(() => IsFree("btn_Options"), "the end of the popup");

    public static void SignInAgain()
    {
        Tap("btn_Login_Again");
        LogIn();
    }
}
