/*
 * Checks that signing in and linking through a games service report 1 on success, -1 if the player
 * does not agree, or the status code with which the back end refuses. The nested SignIn answers
 * within the call and counts how often it was asked, while Line supplies the back end's answer or
 * refusal. Games_Login.SignIn is static, so the test that sets it must clear it for the test that
 * expects none.
 */
using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class GamesLoginTests : LinkTest
{
    sealed class SignIn : IGamesSignIn
    {
        public bool Agrees;
        public int Asked;
        public bool SignedIn { get; set; }
        public string? IdToken => SignedIn ? "token" : null;
        public void Initialize() { }
        public void SignOut() => SignedIn = false;

        void IGamesSignIn.SignIn(Action<bool> answer)
        {
            Asked++;
            SignedIn = Agrees;
            answer(SignedIn);
        }
    }

    [Theory]
    [InlineData(false, false, null, -1, 1)]
    [InlineData(false, true, null, 1, 1)]
    [InlineData(true, true, null, 1, 0)]
    [InlineData(true, true, 409, 409, 0)]
    public void The_identity_of_the_games_service_opens_the_account(bool signedIn, bool agrees, int? refusal, int state, int asked)
    {
        var service = new SignIn { SignedIn = signedIn, Agrees = agrees };
        Games_Login.SignIn = service;
        var login = new SceneObject("games").Add<Games_Login>();
        Line.Answers["LoginFederated"] = Line.Answers["ChangeToFederated"] = """{"gamer_id":"kim"}""";
        Line.Fails = _ => refusal;
        int heard = 0;

        login.GamesLogin(code => heard = code);
        Loop.Frame(0.02f);
        Assert.Equal((state, asked), (heard, service.Asked));

        // The login may have signed the player in, so the link starts again from the case's own
        // state.
        service.SignedIn = signedIn;
        // Ten times the code, so that the login's answer left in heard cannot pass for the link's:
        // a refusal must give 4090, not 409.
        login.GamesInterlink(code => heard = 10 * code);
        Loop.Frame(0.02f);
        Games_Login.SignIn = null;
        Assert.Equal(10 * state, heard);
    }

    [Fact]
    public void Without_a_games_service_nobody_is_signed_in()
    {
        int heard = 0;
        new SceneObject("games").Add<Games_Login>().GamesLogin(code => heard = code);
        Assert.Equal(-1, heard);
    }
}
