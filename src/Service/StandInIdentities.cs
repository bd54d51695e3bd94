namespace Nightward.Service;

/// <summary>For developers, in place of a sign-in service: it believes whoever says who he is.</summary>
public sealed class StandInIdentities : IIdentities
{
    const string Start = "stand-in:";

    public static string TokenOf(string player) => Start + player;

    public Task<string?> Check(string federation, string idToken) =>
        Task.FromResult(federation == "games" && idToken.StartsWith(Start, StringComparison.Ordinal) && idToken.Length <= 128 ? idToken : null);
}
