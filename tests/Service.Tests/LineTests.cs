using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Nightward.Service.Tests;

/// <summary>The game's end of a line that breaks, hangs or leads to somebody else.</summary>
public class LineTests
{
    [Fact]
    public void The_server_goes_and_comes_back_under_a_player()
    {
        using var home = new Home(Carrier.Http);
        IGameService kim = home.Player("Kim");
        string row = kim.InsertRow("Past", new Columns { { "MaxStage", 3 } }).InDate,
            charts = kim.GetCharts().ToString(), address = home.Server.Address.ToString();
        var heard = new Listener();
        Listener.Join(kim);

        home.StopServer();
        heard.Await(kim, "left by a fault Kim");
        Assert.Equal(("503", false, 0u), (kim.UpdateRow("Past", row, []).StatusCode, kim.Reachable, kim.OwnChatSession.Id));
        Assert.Equal(charts, kim.GetCharts().ToString());

        home.Serve(home.Folder, address);
        Home.Until(() => kim.Reachable);
        Assert.Equal("3", kim.ReadRows("Past").Rows()[0].Cell("MaxStage", "N"));
        Assert.True(Listener.Join(kim).Success && kim.SendChat("back").Success);
        heard.Await(kim, "Kim: back");
    }

    /// <summary>The question for events is called off then, and its connection may be somebody else's by now.</summary>
    [Fact]
    public void Whoever_leaves_the_chat_loses_no_other_call()
    {
        using var home = new Home(Carrier.Http);
        IGameService[] players = [.. Enumerable.Range(0, 16).Select(i => home.Player("P" + i))];
        List<ServiceResult> Play(IGameService game) => [.. Enumerable.Range(0, 50)
            .SelectMany(_ => new[] { game.JoinChat("localhost", 7000, "lamp-post"), game.LeaveChat(), game.GetTime() })];
        var all = Task.WhenAll(players.Select(game => Task.Factory.StartNew(() => Play(game), TaskCreationOptions.LongRunning)));
        Assert.Equal([], all.Result.SelectMany(answers => answers).Where(answer => !answer.Success));
    }

    [Fact]
    public void A_token_goes_only_to_the_address_that_gave_it()
    {
        using Home home = new Home(Carrier.Http).SignUp();
        using var other = new Stranger("200 OK", """{"token":"abc"}""");
        using (var elsewhere = new HttpService(other.Address, home.Folder)) Assert.Equal("401", elsewhere.LoginWithToken().StatusCode);
        Assert.Equal("200", home.Connect(home.Folder).LoginWithToken().StatusCode);

        using var pointer = new Stranger($"307 Elsewhere\r\nLocation: {other.Address}", "");
        using var misled = new HttpService(pointer.Address, home.Folder) { CallTime = Home.Patience };
        Assert.Equal("307", misled.LoginCustom("guest", "secret", "").StatusCode);
    }

    [Theory]
    [InlineData("<html>Welcome to our hotel</html>")]
    [InlineData("[]")]
    [InlineData("{}")]
    public void A_success_that_is_no_answer_is_a_failure(string body)
    {
        using var folder = new TemporaryContent();
        using var stranger = new Stranger("200 OK", body);
        using var game = new HttpService(stranger.Address, folder.Folder) { CallTime = Home.Patience };
        Assert.Equal("502", game.LoginCustom("guest", "secret", "").StatusCode);
    }

    [Fact]
    public void A_silent_server_costs_one_time_out_and_closing_one_deadline()
    {
        using var folder = new TemporaryContent();
        using var silent = new Stranger(null, "");
        using var hasty = new HttpService(silent.Address, folder.Folder) { CallTime = TimeSpan.FromMilliseconds(100) };
        Assert.Equal(("503", false, false), (hasty.Start().StatusCode, hasty.Started, hasty.Reachable));

        var answers = new ConcurrentQueue<string>();
        var patient = new HttpService(silent.Address, folder.Folder) { CallTime = TimeSpan.FromHours(1), ClosingTime = TimeSpan.FromMilliseconds(100) };
        var calls = new CallQueue(patient, answer => answer());
        for (int i = 0; i < 20; i++) calls.Ask(s => s.GetTime(), result => answers.Enqueue(result.StatusCode));
        Assert.Equal("503", calls.Wait(TimeSpan.FromMilliseconds(100), s => s.GetTime())[0].StatusCode);
        Assert.Empty(answers);
        Assert.True(Task.Run(calls.Dispose).Wait(Home.Patience));
        Assert.Equal(Enumerable.Repeat("503", 20), answers);
    }

    [Theory]
    [InlineData(Carrier.Embedded)]
    [InlineData(Carrier.Http)]
    public void Calls_keep_their_order_and_answers_wait_for_the_game(Carrier carrier)
    {
        using Home home = new Home(carrier).SignUp();
        string row = home.Service.InsertRow("Past", []).InDate;
        var waiting = new ConcurrentQueue<Action>();
        List<int> answered = [];
        using var calls = new CallQueue(home.Service, waiting.Enqueue);
        foreach (int stage in Enumerable.Range(1, 30))
            calls.Ask(s => s.UpdateRow("Past", row, new Columns { { "MaxStage", stage } }), result => answered.Add(result.Success ? stage : -1));
        Assert.Equal("30", calls.Wait(Home.Patience, s => s.ReadRows("Past"))[0].Rows()[0].Cell("MaxStage", "N"));
        Assert.Empty(answered);
        while (waiting.TryDequeue(out Action? answer)) answer();
        Assert.Equal(Enumerable.Range(1, 30), answered);
    }

    /// <summary>Gives everybody the same answer, or without a status none at all.</summary>
    sealed class Stranger : IDisposable
    {
        readonly TcpListener door = new(IPAddress.Loopback, 0);
        readonly ConcurrentBag<Socket> guests = [];

        public Stranger(string? status, string body)
        {
            door.Start();
            if (status != null)
                _ = Task.Run(() => Answer(Encoding.UTF8.GetBytes($"HTTP/1.1 {status}\r\nConnection: close\r\nContent-Length: {body.Length}\r\n\r\n{body}")));
        }

        public Uri Address => new($"http://{door.LocalEndpoint}");

        public void Dispose()
        {
            door.Dispose();
            foreach (Socket guest in guests) guest.Dispose();
        }

        async Task Answer(byte[] answer)
        {
            while (true)
            {
                Socket guest = await door.AcceptSocketAsync();
                guests.Add(guest);
                await guest.ReceiveAsync(new byte[4096]);
                await guest.SendAsync(answer);
            }
        }
    }
}
