using System.Security.Cryptography;
using Nightward.Engine;

namespace Nightward.Game;

/// The account of whoever plays on this machine without signing in: a random id and a random password, made once.
/// They lie apart from the preferences, which a log-out deletes: the guest must find the same account again.
static class GuestAccount
{
    const string FileName = "Server/Guest";

    public static (string Id, string Password) Get()
    {
        if ((DataFolder.Read(FileName) ?? "").Split('\n') is [{ Length: > 0 } id, { Length: > 0 } password]) return (id, password);
        id = RandomNumberGenerator.GetHexString(32, true);
        password = RandomNumberGenerator.GetHexString(32, true);
        DataFolder.Write(FileName, $"{id}\n{password}");
        return (id, password);
    }
}
