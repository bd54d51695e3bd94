namespace Nightward.Game;

/// <summary>A platform's own sign-in for games, as far as the game needs it.</summary>
public interface IGamesSignIn
{
    bool SignedIn { get; }

    /// <summary>Vouches for the player who is signed in; none while nobody is.</summary>
    string? IdToken { get; }

    void Initialize();

    /// <summary>Asks the player; the answer says whether he is signed in now.</summary>
    void SignIn(Action<bool> answer);

    void SignOut();
}
