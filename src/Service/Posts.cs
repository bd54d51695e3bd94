using System.Globalization;
using System.Text.Json;

namespace Nightward.Service;

/// The operators' posts to all players. Each account claims a post once.
sealed class Posts(Database database, Accounts accounts, string folder, Func<DateTime> clock)
{
    sealed record Post(string Key, DateTime Sent, DateTime Expires, string Content, string Item, string Count);

    readonly List<Dictionary<string, string>> authored = [.. Sheet.Read(Path.Combine(folder, "posts.csv"))];

    public JsonElement List() => Json.Object(json => json.Rows("fromAdmin", Open(), (json, post) =>
    {
        json.Cell("inDate", post.Key);
        json.Cell("sentDate", Stamp.Text(post.Sent));
        json.Cell("expirationDate", Stamp.Text(post.Expires));
        json.Cell("content", post.Content);
        json.WriteStartObject("item");
        json.WriteStartObject("M");
        json.Cell("ItemNum", post.Item);
        json.Cell("Count", post.Count);
        json.WriteEndObject();
        json.WriteEndObject();
    }));

    public void Receive(string key, string claim)
    {
        string player = accounts.Player;
        if (claim.Length is 0 or > 64)
            throw new Refusal(400, "A claim has 1 to 64 characters.");
        if (database.Text("select claim from claims where post = $0 and account = $1", key, player) == claim)
            return;
        if (!Open().Any(post => post.Key == key))
            throw new Refusal(404, "The post is gone.");
        database.Write(() =>
        {
            if (database.Run("insert or ignore into claims(post, account, claim) values($0, $1, $2)", key, player, claim) == 0)
                throw new Refusal(404, "The post was claimed before.");
        });
    }

    /// A post without a day of its own is sent to each player at sign-up.
    List<Post> Open()
    {
        List<string> claimed = database.Read("select post from claims where account = $0", r => r.GetString(0), accounts.Player);
        DateTime signedUp = accounts.Created, now = clock();
        var open = new List<Post>();
        foreach (Dictionary<string, string> row in authored)
        {
            DateTime sent = row.TryGetValue("sent", out string? day) ? Stamp.Time(day) : signedUp;
            DateTime expires = sent.AddDays(int.Parse(row["days"], CultureInfo.InvariantCulture));
            if (sent <= now && now < expires && !claimed.Contains(row["post"]))
                open.Add(new Post(row["post"], sent, expires, row["content"], row["item"], row["count"]));
        }
        return open;
    }
}
