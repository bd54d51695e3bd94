namespace Nightward.Service;

/// Checks the tokens with which a sign-in service vouches for its players.
public interface IIdentities
{
    /// Whom the token stands for, by a name that never changes; none for a token that doesn't hold.
    Task<string?> Check(string federation, string idToken);
}
