using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Signs the player in to the platform's games service and takes that identity to the game's own service.</summary>
public sealed class Games_Login : Component
{
    const int NotSignedIn = -1;

    /// <summary>None where the platform has no such service: whoever asks hears that nobody is signed in.</summary>
    public static IGamesSignIn? SignIn { get; set; }

    /// <summary>Buttons that lead here are shown only when this is true.</summary>
    public static bool IsOffered => SignIn != null;

    /// <summary>Belongs to the latest request.</summary>
    public Delegate_Void_SetInt? event_LoginEnd;

    string idToken = "";

    public override void Started() => SignIn?.Initialize();

    public void GamesLogin(Delegate_Void_SetInt _event) => WithIdentity(_event, BackEnd_Manager.Instance.Login_Federated);

    /// <summary>Turns the guest's account into one of the games service.</summary>
    public void GamesInterlink(Delegate_Void_SetInt _event) => WithIdentity(_event, BackEnd_Manager.Instance.ChangeToFederated);

    public string? GetTokens() => SignIn is { SignedIn: true } service ? service.IdToken : null;

    [Agreed]
    public IEnumerator<Wait> GetIdToken()
    {
        yield return Wait.Seconds(1);
        while (string.IsNullOrEmpty(idToken = GetTokens() ?? "")) yield return Wait.Frame;
    }

    public static void Logout() => SignIn?.SignOut();

    void WithIdentity(Delegate_Void_SetInt _event, Action<string, Delegate_Void_SetInt> use)
    {
        event_LoginEnd = _event;
        if (SignIn is null or { SignedIn: true }) Report();
        else SignIn.SignIn(_ => Answers.Post(() =>
        {
            if (this && event_LoginEnd == _event) Report();
        }));

        void Report()
        {
            if (GetTokens() is { } token) use(token, _event);
            else _event(NotSignedIn);
        }
    }
}
