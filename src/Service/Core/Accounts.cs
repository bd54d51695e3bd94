using System.Text;

namespace Nightward.Service;

/// <summary>The accounts by their nicknames.</summary>
sealed class Accounts(Database database, Rankers rankers, OperatorSheets sheets)
{
    const string ClearedNickname = "0";
    const int NicknameLength = 96, MostFound = 10;

    public void SetNickname(string account, string nickname)
    {
        // brackets would colour the lists in which others read the name
        if (nickname.Length is 0 or > NicknameLength || nickname.AsSpan().ContainsAny('[', ']') || Words.Plain(nickname) != nickname
            || !nickname.EnumerateRunes().Any(sign => Rune.IsLetterOrDigit(sign) || Rune.IsPunctuation(sign) || Rune.IsSymbol(sign)))
            throw new Refusal(400, $"A nickname has 1 to {NicknameLength} characters that show, and no brackets.");
        if (Words.Mask(nickname, sheets.Masked) != nickname) throw new Refusal(400, "The nickname holds a word that is not allowed.");
        if (nickname != ClearedNickname && nickname != NicknameOf(account) && IsTaken(account, nickname)) throw new Refusal(409, "The nickname is taken.");
        database.Run("update accounts set nickname = $1, look = $2 where key = $0", account, nickname, LookOf(nickname));
    }

    /// <summary>No other name looks like the cleared one.</summary>
    public static string LookOf(string nickname) => nickname == ClearedNickname ? nickname : Looks.Of(nickname);

    /// <summary>The accounts with this nickname, the player's own first.</summary>
    public List<string> Find(string player, string nickname)
    {
        List<string> keys = database.Read("select key from accounts where nickname = $0 order by key <> $1, created limit $2",
            r => r.GetString(0), Looks.Composed(nickname), player, MostFound);
        if (rankers.Find(nickname) is { } ranker) keys.Add(ranker.Key);
        return keys;
    }

    bool IsTaken(string account, string nickname) =>
        database.Read("select nickname from accounts where look = $0 and key <> $1", r => r.GetString(0), LookOf(nickname), account)
            .Concat(rankers.All.Select(r => r.Nickname)).Any(other => Looks.Alike(other, nickname));

    public string? NicknameOf(string account) => database.Text("select nickname from accounts where key = $0", account);

    public DateTime Created(string account) => Stamp.Time(database.Text("select created from accounts where key = $0", account)!);
}
