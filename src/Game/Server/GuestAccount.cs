using System.Security.Cryptography;
using Nightward.Engine;

namespace Nightward.Game;

/// The account of whoever plays on this machine without signing in: a random id and a random password, made once.
/// They lie apart from the preferences, which a log-out deletes: the guest must find the same account again.
static class GuestAccount
{
    /// Kept twice: without it everything that the player has would be out of his reach.
    const string FileName = "Server/Guest", Copy = "Server/Guest_Copy";

    public static (string Id, string Password) Get()
    {
        var account = Read(FileName) ?? Read(Copy) ?? (RandomNumberGenerator.GetHexString(32, true), RandomNumberGenerator.GetHexString(32, true));
        DataFolder.Write(FileName, $"{account.Id}\n{account.Password}");
        DataFolder.Write(Copy, $"{account.Id}\n{account.Password}");
        return account;
    }

    static (string Id, string Password)? Read(string file) =>
        (DataFolder.Read(file) ?? "").Split('\n') is [{ Length: > 0 } id, { Length: > 0 } password] ? (id, password) : null;
}
