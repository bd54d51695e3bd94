namespace Nightward.Game;

/// A platform's own sign-in for games, as far as the game needs it.
public interface IGamesSignIn
{
    bool SignedIn { get; }

    /// Vouches for the player who is signed in; none while nobody is.
    string? IdToken { get; }

    void Initialize();

    /// Asks the player; the answer says whether he is signed in now.
    void SignIn(Action<bool> answer);

    void SignOut();
}
