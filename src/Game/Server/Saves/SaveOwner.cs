namespace Nightward.Game;

/// An account's key and its character table: a tester has other progress in the test tables than in the main ones.
readonly record struct SaveOwner(string Account, string Table)
{
    public static readonly SaveOwner Nobody = new("", "");
}
