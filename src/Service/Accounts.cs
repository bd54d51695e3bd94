using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Nightward.Service;

/// Accounts, nicknames and the session of the player who is logged in.
sealed class Accounts(Database database, Rankers rankers, Func<DateTime> clock)
{
    const string ClearedNickname = "0";
    const int NicknameLength = 96;
    const int HashRounds = 120_000;
    static readonly TimeSpan SessionLife = TimeSpan.FromDays(365);

    string? player;

    /// The account key of the player.
    public string Player => player ?? throw new Refusal(403, "Nobody is logged in.");

    public string Nickname => NicknameOf(Player) ?? "";

    public JsonElement Login(string id, string password)
    {
        var found = database.Read("select key, password from accounts where custom_id = $0", r => (Key: r.GetString(0), Hash: r.GetString(1)), id);
        if (found.Count == 0)
            throw new Refusal(404, "No account has this id.");
        if (!IsPassword(password, found[0].Hash))
            throw new Refusal(403, "Wrong password.");
        return BeginSession(found[0].Key);
    }

    public JsonElement SignUp(string id, string password)
    {
        if (id.Length is 0 or > 256 || password.Length is 0 or > 256)
            throw new Refusal(400, "An account needs an id and a password.");
        if (database.Text("select key from accounts where custom_id = $0", id) != null)
            throw new Refusal(409, "The id is taken.");
        string key = Stamp.Key(clock());
        database.Write(() => database.Run("insert into accounts(key, custom_id, password, created) values($0, $1, $2, $3)",
            key, id, HashPassword(password), Stamp.Text(clock())));
        return BeginSession(key);
    }

    public JsonElement LoginWithToken()
    {
        string token = database.Text("select value from device where name = 'token'") ?? throw new Refusal(401, "No session is kept.");
        string account = database.Text("select account from sessions where token_hash = $0 and expires > $1", HashToken(token), Stamp.Text(clock()))
            ?? throw new Refusal(401, "The session has expired.");
        return BeginSession(account);
    }

    public void Logout()
    {
        string account = Player;
        player = null;
        database.Write(() =>
        {
            database.Run("delete from sessions where account = $0", account);
            database.Run("delete from device where name = 'token'");
        });
    }

    public void SetNickname(string nickname, bool allowDuplicate)
    {
        // brackets would colour the lists in which others read the name
        if (nickname.Length is 0 or > NicknameLength || nickname.Any(c => char.IsControl(c) || c is '[' or ']'))
            throw new Refusal(400, $"A nickname has 1 to {NicknameLength} characters and no brackets.");
        string account = Player;
        if (!allowDuplicate && nickname != ClearedNickname && Find(nickname).Any(key => key != account))
            throw new Refusal(409, "The nickname is taken.");
        database.Write(() => database.Run("update accounts set nickname = $1 where key = $0", account, nickname));
    }

    /// The accounts with this nickname, the player's own first.
    public List<string> Find(string nickname)
    {
        List<string> keys = database.Read("select key from accounts where nickname = $0 order by key <> $1, created", r => r.GetString(0), nickname, player ?? "");
        if (rankers.Find(nickname) is { } ranker)
            keys.Add(ranker.Key);
        return keys;
    }

    public string? NicknameOf(string account) => database.Text("select nickname from accounts where key = $0", account);

    public DateTime Created => Stamp.Time(database.Text("select created from accounts where key = $0", Player)!);

    JsonElement BeginSession(string account)
    {
        string token = Convert.ToBase64String(RandomNumberGenerator.GetBytes(32));
        database.Write(() =>
        {
            database.Run("delete from sessions where account = $0", account);
            database.Run("insert into sessions(token_hash, account, expires) values($0, $1, $2)", HashToken(token), account, Stamp.Text(clock() + SessionLife));
            database.Run("insert or replace into device(name, value) values('token', $0)", token);
        });
        player = account;
        return Json.Object(json =>
        {
            json.WriteString("gamer_id", account);
            json.WriteString("token", token);
        });
    }

    static string HashToken(string token) => Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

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
