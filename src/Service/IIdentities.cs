namespace Nightward.Service;

/// <summary>Checks the tokens with which a sign-in service vouches for its players.</summary>
public interface IIdentities
{
    /// <summary>Whom the token stands for, by a name that never changes; none for a token that doesn't hold.</summary>
    Task<string?> Check(string federation, string idToken);
}
