using System.Security.Cryptography;

namespace Nightward.Service;

/// <summary>The ways into an account: a guest's id and password, or an identity. What is slow, hashing and asking others, is done outside the store.</summary>
sealed class Logins(Database database, Sessions sessions, ServiceSetup setup)
{
    const int HashRounds = 120_000, LongestText = 256, GuestIdLength = 32;

    public async Task<ServiceResult> Login(string id, string password)
    {
        CheckGuest(id, password);
        var found = await database.Get(() =>
            database.Read("select key, password from accounts where custom_id = $0", r => (Key: r.GetString(0), Hash: r.GetString(1)), id));
        if (found.Count == 0) throw new Refusal(404, "No account has this id.");
        if (!IsPassword(password, found[0].Hash)) throw new Refusal(403, "Wrong password.");
        return ServiceResult.Of(200, await database.Get(() => sessions.Begin(found[0].Key)));
    }

    public Task<ServiceResult> SignUp(string id, string password)
    {
        CheckGuest(id, password);
        string hash = HashPassword(password);
        return database.Get(() =>
        {
            if (database.Text("select key from accounts where custom_id = $0", id) != null) throw new Refusal(409, "The id is taken.");
            string account = NewAccount();
            database.Run("update accounts set custom_id = $1, password = $2 where key = $0", account, id, hash);
            return ServiceResult.Of(201, sessions.Begin(account));
        });
    }

    public async Task<ServiceResult> LoginFederated(string federation, string idToken)
    {
        string subject = await Identify(federation, idToken);
        return await database.Get(() =>
        {
            if (AccountOf(federation, subject) is { } known) return ServiceResult.Of(200, sessions.Begin(known));
            string account = NewAccount();
            Link(account, federation, subject);
            return ServiceResult.Of(201, sessions.Begin(account));
        });
    }

    /// <summary>From now on the identity is the only way in. Asked again, as when the answer was lost, it succeeds again.</summary>
    public async Task<ServiceResult> Federate(string account, string federation, string idToken)
    {
        string subject = await Identify(federation, idToken);
        await database.Do(() =>
        {
            if (AccountOf(federation, subject) != account) Link(account, federation, subject);
            database.Run("update accounts set custom_id = null, password = null where key = $0", account);
        });
        return ServiceResult.Of(200);
    }

    /// <summary>A guest's id is drawn at random; every other one is a test account's, whose password all developers know.</summary>
    void CheckGuest(string id, string password)
    {
        if (id.Length is 0 or > LongestText || password.Length is 0 or > LongestText) throw new Refusal(400, "An account needs an id and a password.");
        if (!setup.TestAccounts && !(id.Length == GuestIdLength && id.All(char.IsAsciiHexDigitLower)))
            throw new Refusal(403, "This server takes no test accounts.");
    }

    async Task<string> Identify(string federation, string idToken) =>
        (setup.Identities == null ? null : await setup.Identities.Check(federation, idToken)) ?? throw new Refusal(400, "Nobody vouches for this identity.");

    string? AccountOf(string federation, string subject) =>
        database.Text("select account from identities where federation = $0 and subject = $1", federation, subject);

    void Link(string account, string federation, string subject)
    {
        if (database.Run("insert or ignore into identities(federation, subject, account) values($0, $1, $2)", federation, subject, account) == 0)
            throw new Refusal(409, "The identity has an account, or the account an identity.");
    }

    string NewAccount()
    {
        string key = Stamp.Key(setup.Clock());
        database.Run("insert into accounts(key, created) values($0, $1)", key, Stamp.Text(setup.Clock()));
        return key;
    }

    static string HashPassword(string password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(16);
        return $"{HashRounds}.{Convert.ToBase64String(salt)}.{Convert.ToBase64String(SlowHash(password, salt, HashRounds))}";
    }

    static bool IsPassword(string password, string hash)
    {
        string[] parts = hash.Split('.');
        return CryptographicOperations.FixedTimeEquals(
            SlowHash(password, Convert.FromBase64String(parts[1]), int.Parse(parts[0])), Convert.FromBase64String(parts[2]));
    }

    static byte[] SlowHash(string password, byte[] salt, int rounds) => Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, 32);
}
