using System.Security.Cryptography;

namespace Nightward.Game;

/// <summary>The account of whoever plays on this machine without signing in: a random id and a random password, made once.
/// They lie apart from the preferences, which a log-out deletes: the guest must find the same account again.</summary>
static class GuestAccount
{
    /// <summary>Kept twice: without it everything that the player has would be out of his reach.</summary>
    const string FileName = "Server/Guest", Copy = "Server/Guest_Copy";

    public static (string Id, string Password) Get()
    {
        var account = Read() ?? (RandomNumberGenerator.GetHexString(32, true), RandomNumberGenerator.GetHexString(32, true));
        Write(account);
        return account;
    }

    public static bool Has(string id) => Read()?.Id == id;

    /// <summary>Writes both files from whichever is whole. False when this machine has no guest.</summary>
    public static bool Mend()
    {
        if (Read() is not { } account) return false;
        Write(account);
        return true;
    }

    static void Write((string Id, string Password) account)
    {
        DeviceNote.Write(FileName, account.Id, account.Password);
        DeviceNote.Write(Copy, account.Id, account.Password);
    }

    static (string Id, string Password)? Read() => Read(FileName) ?? Read(Copy);

    static (string Id, string Password)? Read(string file) =>
        DeviceNote.Read(file) is [[{ Length: > 0 } id], [{ Length: > 0 } password]] ? (id, password) : null;
}
