namespace Nightward.Game;

/// <summary>An account's key and its character table: a tester has other progress in the test tables than in the main ones.</summary>
readonly record struct SaveOwner(string Account, string Table)
{
    public static readonly SaveOwner Nobody = new("", "");
}
