namespace Nightward.Service.Tests;

public abstract class AccountTests(Carrier carrier)
{
    public sealed class Embedded() : AccountTests(Carrier.Embedded);

    public sealed class Http() : AccountTests(Carrier.Http);

    [Fact]
    public void Each_login_answers_with_its_own_code()
    {
        using var home = new Home(carrier);
        IGameService service = home.Service;
        Assert.Equal("403", service.GetUserInfo().StatusCode);
        Assert.Equal("401", service.LoginWithToken().StatusCode);
        Assert.Equal("404", service.LoginCustom("guest", "secret", "").StatusCode);
        Assert.Equal("201", service.SignUpCustom("guest", "secret", "").StatusCode);
        Assert.Equal("409", service.SignUpCustom("guest", "other", "").StatusCode);
        Assert.Equal("403", service.LoginCustom("guest", "other", "").StatusCode);
        Assert.Equal("200", service.LoginCustom("guest", "secret", "").StatusCode);
        Assert.Equal("400", service.LoginFederated("token", "games", "games").StatusCode);

        home.AfterKill(restarted => Assert.Equal("200", restarted.LoginWithToken().StatusCode));
        service.Logout();
        home.AfterKill(restarted => Assert.Equal("401", restarted.LoginWithToken().StatusCode));
    }

    [Fact]
    public void A_session_outlives_a_month_and_ends_in_the_end()
    {
        using Home home = new Home(carrier).SignUp();
        home.Now += TimeSpan.FromDays(31);
        Assert.Equal("200", home.Service.LoginWithToken().StatusCode);
        home.Now += TimeSpan.FromDays(400);
        Assert.Equal("401", home.Service.ReadRows("Past").StatusCode);
        Assert.Equal("401", home.Service.LoginWithToken().StatusCode);
    }

    [Fact]
    public void Passwords_and_tokens_cannot_be_read_from_the_accounts()
    {
        using Home home = new Home(carrier).SignUp();
        string token = home.Service.LoginWithToken().Member("token")!;
        string[] holders = [.. Directory.GetFiles(home.Folder, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) is "token" or "service.db" or "service.db-wal")];
        Assert.Equal(carrier == Carrier.Http ? 3 : 2, holders.Length);
        if (!OperatingSystem.IsWindows()) Assert.All(holders, file => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file)));
        home.Service.Dispose();
        home.StopServer();
        string store = File.ReadAllText(Path.Combine(home.Folder, "service.db"));
        Assert.DoesNotContain("secret", store);
        if (carrier == Carrier.Http) Assert.DoesNotContain(token, store);
    }

    [Fact]
    public void Nicknames_are_unique_but_for_the_cleared_one()
    {
        using Home home = new Home(carrier).SignUp("first");
        IGameService service = home.Service;
        const string wild = "'); drop table accounts; --";
        Assert.True(service.CreateNickname(wild).Success);
        home.SignUp("second");
        Assert.Equal(System.Text.Json.JsonValueKind.Null, service.GetUserInfo().Body.GetProperty("row").GetProperty("nickname").ValueKind);
        foreach ((string name, string code) in new[]
        {
            (wild, "409"), ("", "400"), (new string('x', 97), "400"), (new string('x', 96), "200"), ("a\nb", "400"), ("[FF0000]", "400"), ("  ", "400"),
            ("Kim ", "400"), ("K\u200Bim", "400"), ("\u3164\u3164", "400"), ("\u202EmiK", "400"), ("\u0301\u0301", "400"), ("A\u00A0B", "400"),
            ("IdIoT7", "400"), ("밤 토리&?", "200"), ("0", "200")
        })
            Assert.Equal((name, code), (name, service.CreateNickname(name).StatusCode));
        Assert.Equal("409", service.UpdateNickname(wild, true).StatusCode);
        string second = service.FindAccount("0").Rows()[0].Cell("inDate")!;
        string first = service.LoginCustom("first", "secret", "").Member("gamer_id")!;
        Assert.Equal(first, Assert.Single(service.FindAccount(wild).Rows()).Cell("inDate"));
        Assert.True(service.UpdateNickname("0", true).Success);
        Assert.Equal([first, second], service.FindAccount("0").Rows().Select(r => r.Cell("inDate")));
        service.LoginCustom("second", "secret", "");
        Assert.Equal([second, first], service.FindAccount("0").Rows().Select(r => r.Cell("inDate")));
        Assert.Empty(service.FindAccount("nobody").Rows());
    }

    [Fact]
    public void Names_and_words_are_known_by_what_they_look_like()
    {
        using var home = new Home(carrier);
        IGameService service = home.Service;
        foreach (string name in new[] { "Ben", "Bill", "Kim", "Andr\u00E9", "Иван", "밤토리야", "Marla", "カイ", "0", "O" })
            Assert.Equal((name, "200"), (name, home.SignUp(name).Service.CreateNickname(name).StatusCode));
        home.SignUp("last");
        string[] taken =
        [
            "\u0412\u0435n", "\u0392en", "ben", "B\u0435\u0578", "BiII", "Bi1l", "\uFF2B\uFF49\uFF4D", "\U0001D40A\U0001D422\U0001D426", "Kirn",
            "Andre\u0301", "\u1107\u1161\u11B7토리야", "MarIa", "Mar1a", "\u529Bイ"
        ];
        Assert.All(taken, name => Assert.Equal("409", service.CreateNickname(name).StatusCode));
        Assert.All(["idi\u043Et", "1D10T", "바\u1107\u1169", "\u1107\u1161보"], foul => Assert.Equal("400", service.CreateNickname(foul).StatusCode));
        foreach (string name in new[] { "Bén", "Андрей", "Benn", "밤나무", "ねこ", "Maria", "Re\u0301my" })
            Assert.Equal((name, "200"), (name, service.CreateNickname(name).StatusCode));
        Assert.Single(service.FindAccount("Re\u0301my").Rows());
        Assert.Equal("R\u00E9my", service.GetUserInfo().Body.GetProperty("row").GetProperty("nickname").GetString());
    }

    /// <summary>Such a one held up the whole server for minutes.</summary>
    [Fact]
    public void A_name_of_endless_accents_is_refused_at_once()
    {
        using Home home = new Home(carrier).SignUp();
        string name = "e" + new string('\u0301', 150_000) + new string('\u0316', 150_000);
        var watch = System.Diagnostics.Stopwatch.StartNew();
        Assert.Equal("400", home.Service.CreateNickname(name).StatusCode);
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 10);
    }

    [Fact]
    public void An_identity_gets_an_account_or_takes_the_guests_with_all_it_has()
    {
        using var home = new Home(carrier);
        IGameService service = home.Service;
        string kim = StandInIdentities.TokenOf("kim"), lee = StandInIdentities.TokenOf("lee");
        ServiceResult made = service.LoginFederated(kim, "games", "games"), again = service.LoginFederated(kim, "games", "games");
        Assert.Equal(("201", "200", made.Member("gamer_id")), (made.StatusCode, again.StatusCode, again.Member("gamer_id")));

        string guest = service.SignUpCustom("guest", "secret", "").Member("gamer_id")!;
        service.CreateNickname("Lee");
        service.InsertRow("Secret_0", new Columns { { "Cash", 5 } });
        Assert.Equal(["400", "409"], new[] { "forged", kim }.Select(token => service.ChangeToFederated(token, "games").StatusCode));
        Assert.Equal("200", service.LoginCustom("guest", "secret", "").StatusCode);
        Assert.Equal(["200", "200", "409"], new[] { lee, lee, StandInIdentities.TokenOf("third") }
            .Select(token => service.ChangeToFederated(token, "games").StatusCode));
        service.Logout();
        Assert.Equal("404", service.LoginCustom("guest", "secret", "").StatusCode);
        Assert.Equal(guest, service.LoginFederated(lee, "games", "games").Member("gamer_id"));
        var row = Assert.Single(service.ReadRows("Secret_0").Rows());
        Assert.Equal(("Lee", "5"), (row.Cell("nickname"), row.Cell("Cash", "N")));

        using var plain = new Home(carrier, developer: false);
        Assert.Equal("400", plain.Service.LoginFederated(kim, "games", "games").StatusCode);
    }
}
