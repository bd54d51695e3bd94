namespace Nightward.Service.Tests;

public class AccountTests
{
    [Fact]
    public void EachLoginAnswersWithItsOwnCode()
    {
        using var home = new Home();
        EmbeddedService service = home.Service;
        Assert.Equal("403", service.GetUserInfo().StatusCode);
        Assert.Equal("401", service.LoginWithToken().StatusCode);
        Assert.Equal("404", service.LoginCustom("guest", "secret", "").StatusCode);
        Assert.Equal("201", service.SignUpCustom("guest", "secret", "").StatusCode);
        Assert.Equal("409", service.SignUpCustom("guest", "other", "").StatusCode);
        Assert.Equal("403", service.LoginCustom("guest", "other", "").StatusCode);
        Assert.Equal("200", service.LoginCustom("guest", "secret", "").StatusCode);
        Assert.Equal("400", service.LoginFederated("token", "games", "games").StatusCode);

        using (EmbeddedService restarted = home.AfterKill())
            Assert.Equal("200", restarted.LoginWithToken().StatusCode);
        service.Logout();
        using (EmbeddedService restarted = home.AfterKill())
            Assert.Equal("401", restarted.LoginWithToken().StatusCode);
    }

    [Fact]
    public void ASessionOutlivesAMonthAndEndsInTheEnd()
    {
        using Home home = new Home().SignUp();
        home.Now += TimeSpan.FromDays(31);
        Assert.Equal("200", home.Service.LoginWithToken().StatusCode);
        home.Now += TimeSpan.FromDays(400);
        Assert.Equal("401", home.Service.LoginWithToken().StatusCode);
    }

    [Fact]
    public void PasswordsAndTokensCannotBeReadFromTheAccounts()
    {
        using Home home = new Home().SignUp();
        home.Service.Dispose();
        Assert.DoesNotContain("secret", File.ReadAllText(Path.Combine(home.Folder, "service.db")));
    }

    [Fact]
    public void NicknamesAreUniqueButForTheClearedOne()
    {
        using Home home = new Home().SignUp("first");
        EmbeddedService service = home.Service;
        string ranker = service.GetTopRanks("stage", 1).Rows()[0].Cell("nickname")!;
        const string wild = "'); drop table accounts; --";
        Assert.True(service.CreateNickname(wild).Success);
        home.SignUp("second");
        Assert.Equal(System.Text.Json.JsonValueKind.Null, service.GetUserInfo().Body.GetProperty("row").GetProperty("nickname").ValueKind);
        foreach ((string name, string code) in new[] { (wild, "409"), (ranker, "409"), ("", "400"), (new string('x', 97), "400"), (new string('x', 96), "200"), ("a\nb", "400"), ("[FF0000]", "400"), ("0", "200") })
            Assert.Equal(code, service.CreateNickname(name).StatusCode);
        Assert.True(service.UpdateNickname(wild, true).Success);
        string second = service.FindAccount(wild).Rows()[0].Cell("inDate")!;
        Assert.True(service.LoginCustom("first", "secret", "").Success);
        Assert.Equal([service.FindAccount(wild).Rows()[0].Cell("inDate"), second], service.FindAccount(wild).Rows().Select(r => r.Cell("inDate")));
        Assert.NotEqual(second, service.FindAccount(wild).Rows()[0].Cell("inDate"));
        Assert.Empty(service.FindAccount("nobody").Rows());
    }
}
