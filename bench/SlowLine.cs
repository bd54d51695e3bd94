using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Nightward.Engine;
using Nightward.Game;
using Nightward.Serve;

namespace Nightward.Bench;

/// <summary>The game on a server of the bench's own, behind a line that holds up every answer. All of it is on the loopback address.
/// A frame waits when it takes longer by the clock on the wall than it works; one that waited for an answer would do so for all of the delay.</summary>
sealed class SlowLine : IDisposable
{
    const float Frame = 1 / 60f, Longest = 300;
    const int Delay = 300;

    readonly TcpListener door = new(IPAddress.Loopback, 0);
    int answers;
    double longestWait;

    SlowLine(Uri server)
    {
        door.Start();
        _ = Task.Run(() => Listen(server));
    }

    internal static async Task<Budget[]> Measure()
    {
        string folder = Directory.CreateTempSubdirectory("nightward-line").FullName;
        try
        {
            await using Server server = await Server.Start(new ServeOptions { Data = Path.Combine(folder, "server"), Urls = "http://127.0.0.1:0" });
            using var line = new SlowLine(server.Address);
            return await Task.Factory.StartNew(() => line.Play(folder), TaskCreationOptions.LongRunning);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    Budget[] Play(string folder)
    {
        if (!Session.Start(folder, seed: 5, server: new Uri($"http://{door.LocalEndpoint}"))) throw new InvalidOperationException("the folder is in use");
        try
        {
            RunUntil(() => Widgets.FindShown("btn_Login_SetDeviceId"));
            World.First<Loading>()!.btn_Login_SetDeviceId();
            RunUntil(IsOnMap);
            BackEnd_Manager.Instance.SetMyNickname_Update("Kim", _ => { });
            StageVisit.EnterMenu(BackEnd_Chatting_View.LockLv + 1);
            RunFor(3);
            Console.WriteLine($"The start took {answers} answers.");
            return [Watch("map, chat and ranking", Map), Watch("a stage", Stage), Watch("the return to the map", Return)];
        }
        finally
        {
            Session.End();
        }
    }

    Budget Watch(string what, Action play)
    {
        (longestWait, int before) = (0, answers);
        play();
        Console.WriteLine($"{what}: {answers - before} answers came over the line");
        return Budget.AtMost($"{Delay} ms line, longest wait: {what}", Delay / 2, longestWait * 1000, "ms");
    }

    void Map()
    {
        Menu menu = Manager.Instance.sc_Menu!;
        menu.btn_Chatting_Open();
        RunUntil(BackEnd_Manager.Instance.isJointChannel);
        BackEnd_Manager.Instance.SetChat("good evening", () => { });
        Wallet.Grant(EnumList.ETC_ITEMTYPE.Money, 1);
        RunFor(6);
        menu.btn_Rank_Open();
        RunFor(4);
        menu.sc_Rank_View!.Close();
        RunFor(2);
    }

    void Stage()
    {
        Menu menu = Manager.Instance.sc_Menu!;
        menu.CurrentNum = 0;
        menu.OnGamePlay();
        RunUntil(Manager.Instance.isGamePlay);
        var bot = new Bot();
        RunUntil(() => GameState.Mode != "GamePlay", () => bot.Play(Frame));
        bot.Rest();
        RunFor(3);
    }

    void Return()
    {
        // as when the quarter of the day has changed, which asks the most
        BackEnd_Manager.Instance.Rank_CheckNum = -1;
        Manager.Instance.btn_GoMenu();
        RunUntil(IsOnMap);
        RunFor(6);
    }

    static bool IsOnMap() => GameState.Mode == "Map" && !Scenes.IsAsked;

    void RunFor(float seconds)
    {
        double end = Clock.RealTime + seconds;
        RunUntil(() => Clock.RealTime >= end);
    }

    /// <summary>In real time, but for play, in which nothing is asked.</summary>
    void RunUntil(Func<bool> isSo, Action? press = null)
    {
        for (double end = Clock.RealTime + Longest; !isSo();)
        {
            if (Clock.RealTime > end || Log.Errors > 0) throw new InvalidOperationException(Log.FirstError ?? "the game on the slow line is stuck");
            press?.Invoke();
            (long start, double worked) = (Stopwatch.GetTimestamp(), CpuClock.Now);
            Loop.Frame(Frame);
            longestWait = Math.Max(longestWait, Stopwatch.GetElapsedTime(start).TotalSeconds - (CpuClock.Now - worked));
            if (press == null) Thread.Sleep(TimeSpan.FromSeconds(Frame));
        }
    }

    async Task Listen(Uri server)
    {
        while (true) _ = Carry(await door.AcceptTcpClientAsync(), server);
    }

    async Task Carry(TcpClient game, Uri server)
    {
        using (game)
        using (var far = new TcpClient())
        {
            await far.ConnectAsync(server.Host, server.Port);
            await Task.WhenAny(game.GetStream().CopyToAsync(far.GetStream()), HoldUp(far.GetStream(), game.GetStream()));
        }
    }

    async Task HoldUp(Stream from, Stream to)
    {
        var bytes = new byte[1 << 20];
        while (await from.ReadAsync(bytes) is > 0 and var count)
        {
            if (bytes.AsSpan(0, count).StartsWith("HTTP/"u8))
            {
                await Task.Delay(Delay);
                Interlocked.Increment(ref answers);
            }
            await to.WriteAsync(bytes.AsMemory(0, count));
        }
    }

    public void Dispose() => door.Dispose();
}
