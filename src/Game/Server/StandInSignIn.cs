using Nightward.Service;

namespace Nightward.Game;

/// <summary>For developers, in place of a platform's sign-in: it asks nothing, and the player is whoever NIGHTWARD_SIGN_IN names.</summary>
sealed class StandInSignIn : IGamesSignIn
{
    public bool SignedIn { get; private set; }

    public string? IdToken => SignedIn ? StandInIdentities.TokenOf(Environment.GetEnvironmentVariable("NIGHTWARD_SIGN_IN") ?? "developer") : null;

    public void Initialize() { }

    public void SignIn(Action<bool> answer) => answer(SignedIn = true);

    public void SignOut() => SignedIn = false;
}
