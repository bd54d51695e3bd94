using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Nightward.Service;

/// <summary>Who is logged in: one session an account, known by the hash of its token. Held in memory too, so that no check waits for the store.</summary>
sealed class Sessions(Database database, OperatorSheets sheets, Func<DateTime> clock)
{
    static readonly TimeSpan Life = TimeSpan.FromDays(365);

    readonly ConcurrentDictionary<string, (string Account, DateTime Expires)> open = [];

    public void Load()
    {
        foreach (var (hash, account, expires) in database.Read("select token_hash, account, expires from sessions",
            r => (r.GetString(0), r.GetString(1), r.GetString(2))))
            open[hash] = (account, Stamp.Time(expires));
    }

    public string? AccountOf(string token) =>
        open.TryGetValue(Hash(token), out var session) && clock() < session.Expires && !sheets.IsShutOut(session.Account) ? session.Account : null;

    /// <summary>The answer to a login.</summary>
    public JsonElement Begin(string account)
    {
        if (sheets.IsShutOut(account)) throw new Refusal(403, "The operator has shut this account out.", ServiceResult.ShutOut);
        string token = RandomNumberGenerator.GetHexString(64, true);
        DateTime expires = clock() + Life;
        End(account);
        database.Run("insert into sessions(token_hash, account, expires) values($0, $1, $2)", Hash(token), account, Stamp.Text(expires));
        database.Then(() => open[Hash(token)] = (account, expires));
        return Json.Object(json =>
        {
            json.WriteString("gamer_id", account);
            json.WriteString("token", token);
        });
    }

    public void End(string account)
    {
        foreach (string hash in database.Read("delete from sessions where account = $0 returning token_hash", r => r.GetString(0), account))
            database.Then(() => open.TryRemove(hash, out _));
    }

    static string Hash(string token) => Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
