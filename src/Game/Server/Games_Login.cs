using Nightward.Engine;

namespace Nightward.Game;

/// Sign-in with an identity of the platform's games service. This build has no such service, so whoever asks hears that nobody is signed in.
public sealed class Games_Login : Component
{
    const int NotSignedIn = -1;

    /// Belongs to the latest request.
    public Delegate_Void_SetInt? event_LoginEnd;

    /// Buttons that lead here are shown only when this is true.
    public static bool IsOffered => false;

    public void GamesLogin(Delegate_Void_SetInt _event) => Refuse(_event);

    /// Would turn the guest's account into one of the games service.
    public void GamesInterlink(Delegate_Void_SetInt _event) => Refuse(_event);

    public string? GetTokens() => null;

    public static void Logout() { }

    void Refuse(Delegate_Void_SetInt request)
    {
        event_LoginEnd = request;
        Answers.Post(() =>
        {
            if (this && event_LoginEnd == request) request(NotSignedIn);
        });
    }
}
