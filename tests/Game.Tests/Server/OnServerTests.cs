/*
 * Plays the game against a real HTTP server in the same process and checks what a player keeps
 * through a silent server, a change of service, a log-out and a shut-out. Each test starts a
 * session with Start, drives the windows through the helpers of Online, and compares name, gems or
 * account afterwards. Game and server keep their data in two folders under one temporary
 * directory. Server work runs on its own threads, so the tests wait for a state instead of
 * counting frames.
 */
using Nightward.Engine;
using Nightward.Serve;
using static Nightward.Game.Tests.Online;

namespace Nightward.Game.Tests;

/// <summary>One game, and a server on the loopback address that lets developers in.</summary>
public sealed class OnServerTests : IDisposable
{
    readonly string top = Directory.CreateTempSubdirectory("online").FullName;
    readonly Server server;

    /// <summary>
    /// Port 0 lets the system pick a free port, which server.Address then tells. Task.Run keeps the
    /// start off the test's own context, which Result blocks meanwhile.
    /// </summary>
    public OnServerTests() =>
        server = Task.Run(() => Server.Start(new ServeOptions { Data = Path.Combine(top, "server"), Urls = "http://127.0.0.1:0", Developer = true })).Result;

    string Folder => Path.Combine(top, "game");

    static Menu Menu => MenuTest.Menu;

    [Fact]
    public void Map_windows_stage_and_return_go_on_while_the_server_says_nothing()
    {
        using var speaks = new ManualResetEventSlim(true);
        Start(Folder, server.Address);
        string? waitedFor = null;
        Thread game = Thread.CurrentThread;
        // Holds each operation on its worker thread until speaks is set. An operation called on
        // the game's thread is not held but noted in waitedFor, as is one that waits out Patience;
        // the first one noted stays. So null at the end means that the game never waited for the
        // server itself.
        GameRun.Wire().Fails = operation =>
        {
            if (Thread.CurrentThread == game || !speaks.Wait(Patience)) waitedFor ??= operation;
            return null;
        };
        Arrive("Kim", 20);
        Assert.Equal("Kim", Ranking(1));
        AwaitChat(1);

        speaks.Reset();
        Say("anybody?");
        Action[] windows = [Menu.btn_Rank_Open, Menu.btn_Coupon_View_Open, Menu.btn_Attendance_Open, Menu.btn_Quest_Open];
        foreach (Action open in windows)
        {
            open();
            GameRun.Run(6);
            GameRun.Back();
            GameRun.Run(1);
        }
        Link.LoadData_UserInfo(0, (_, _) => { });
        Link.SetMyNickname_Update("Lee", _ => { });
        Link.Past_Fetch();
        BackEnd_Manager.GetCurrentTime();
        GameRun.Clear(0);
        // Makes the return to the map read the ranking again, so that this request is also made
        // while the server is silent.
        Link.Rank_CheckNum = -1;
        GameRun.LeaveResult();
        GameRun.Run(6);
        int gems = Earn(77);
        // Nothing can be delivered yet, so SendAll has to say that saving is unfinished, and the
        // name stays Kim until the change is answered.
        Assert.False(Link.SendAll());
        Assert.Equal(("Kim", null), (Link.Nickname, waitedFor));

        speaks.Set();
        AwaitSaved();
        Session.End();
        // With this folder gone, the new name and the gems cannot be read back from it after the
        // restart. Single also fails the test if there is not exactly one such folder.
        Directory.Delete(Directory.GetDirectories(Folder, "Nightward2", SearchOption.AllDirectories).Single(), true);
        Start(Folder, server.Address);
        AwaitMap();
        Assert.Equal(("Lee", gems, null), (Link.Nickname, Gems(), waitedFor));
    }

    [Fact]
    public void Each_service_has_its_own_progress_and_password_and_nobody_else_reads_them()
    {
        // The same server under another host name has to count as a service of its own, with
        // separate progress and password.
        var sameByAnotherName = new UriBuilder(server.Address) { Host = "localhost" }.Uri;
        Uri?[] services = [null, server.Address, sameByAnotherName];
        HashSet<string> passwords = [];
        int? first = null;
        foreach (var (number, service) in services.Index())
        {
            Start(Folder, service);
            LogIn();
            first ??= Gems();
            // Each service starts from the same gems and earns a different sum: from 10 they would
            // end at 11, 12 and 13. Had the second taken over the first's progress, it would show
            // 13 instead of 12.
            Assert.Equal(first + 1 + number, Earn(1 + number));
            Assert.True(passwords.Add(Link.Pw));
            Session.End();
        }
        foreach (var (number, service) in services.Index())
        {
            Start(Folder, service);
            AwaitMap();
            Assert.Equal(first + 1 + number, Gems());
            Session.End();
        }

        // Finds the files that hold a secret by their content: those called token, and those in
        // which one of the three passwords occurs. The minimum count keeps the check of the
        // permissions from passing on an empty list.
        string[] secrets = [.. Directory.GetFiles(Folder, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) == "token" || passwords.Any(File.ReadAllText(file).Contains))];
        Assert.True(secrets.Length >= 3 * 2 + 2);
        // Windows has no Unix file modes, and asking for one there throws.
        if (OperatingSystem.IsWindows()) return;
        foreach (string file in secrets) Assert.Equal((file, UnixFileMode.UserRead | UnixFileMode.UserWrite), (file, File.GetUnixFileMode(file)));
    }

    [Theory]
    [InlineData(false, "Character_0")]
    [InlineData(true, "Character_Test")]
    public void A_developer_links_his_account_once_and_signs_in_to_it(bool onServer, string table)
    {
        Start(Folder, onServer ? server.Address : null, developer: true);
        Arrive("Kim", 3);
        (string account, int gems) = (Account(), Earn(500));
        Assert.Equal(table, Link.Private_table_Character);
        Tap("btn_Options", "btn_AccessInfo", "go_GamesInterlink");
        Await(() => csKey.GetInt(csKey.PP_LOGIN_PLATFORM) == csKey.PLATFORM_GAMES, "the link");
        LogOut();

        // This login opens a different account. Linking it must fail with 409, because the games
        // identity already belongs to the first account.
        LogIn();
        Assert.NotEqual(account, Account());
        Tap("btn_Options", "btn_AccessInfo", "go_GamesInterlink");
        Await(() => World.First<Option_View>()!.Label_ErrorCode.Text.EndsWith("409"), "the refusal");
        LogOut();

        // Signing in by the games service has to lead back to the first account, with its name and
        // gems.
        Tap("go_btn_Games");
        AwaitMap();
        Assert.Equal((account, "Kim", gems, null), (Account(), Link.Nickname, Gems(), Log.FirstError));

        static void LogOut()
        {
            // The gems must have reached the service before the log-out, since the last check
            // reads them after a new sign-in.
            AwaitSaved();
            Tap("btn_AccessInfo", "tm_Logout");
            // a second time if the server was too slow for the first
            Await(() =>
            {
                if (Manager.Instance.GetMode() == EnumList.MENU.Loading) return true;
                Tap("btn_Yes");
                return false;
            }, "the log-out");
        }
    }

    [Fact]
    public void Whoever_is_shut_out_reads_it_and_comes_back_when_the_operator_takes_it_back()
    {
        string sheet = Path.Combine(top, "server", "sheets", "access.csv");
        Start(Folder, server.Address);
        LogIn();
        int gems = Earn(50);
        AwaitSaved();
        // Lists the player's account with type 3, which shuts it out at the next login. Further
        // down the sheet is left with its header alone, and TakeSheets makes the server take that
        // up before he tries again.
        File.WriteAllText(sheet, $"account,type\n{Account()},3\n");
        Tap("btn_Login_Again", "btn_Login_SetDeviceId");
        Await(() => World.First<Loading>() is { } page && page && page.Label_ErrorCode.Text == StartText.Find("ShutOut"), "the reason");

        File.WriteAllText(sheet, "account,type\n");
        server.TakeSheets();
        LogIn();
        Assert.Equal(gems, Gems());
    }

    public void Dispose()
    {
        // The game ends before the server it talks to, and the directory goes last because both
        // keep their files in it.
        Session.End();
        Task.Run(() => server.DisposeAsync().AsTask()).Wait();
        Directory.Delete(top, true);
    }
}
