using System.Text.Json;

namespace Nightward.Service;

/// <summary>The operators' posts, to all players or to one. Each account claims a post once.</summary>
sealed class Posts(Database database, Accounts accounts, OperatorSheets sheets, Func<DateTime> clock)
{
    const int ClaimLength = 64;

    public JsonElement List(string player) => Json.Object(json => json.Rows("fromAdmin", Open(player), (json, post) =>
    {
        json.Cell("inDate", post.Key);
        json.Cell("sentDate", Stamp.Text(post.Sent!.Value));
        json.Cell("expirationDate", Stamp.Text(post.Expires));
        json.Cell("content", post.Content);
        json.WriteStartObject("item");
        json.WriteStartObject("M");
        json.Cell("ItemNum", post.Item.ToString());
        json.Cell("Count", post.Count.ToString());
        json.WriteEndObject();
        json.WriteEndObject();
    }));

    public void Receive(string player, string key, string claim)
    {
        if (claim.Length is 0 or > ClaimLength) throw new Refusal(400, $"A claim has 1 to {ClaimLength} characters.");
        if (database.Text("select claim from claims where post = $0 and account = $1", key, player) == claim) return;
        if (!Open(player).Any(post => post.Key == key)) throw new Refusal(404, "The post is gone.");
        database.Run("insert into claims(post, account, claim) values($0, $1, $2)", key, player, claim);
    }

    /// <summary>A post without a day of its own is sent to each player at sign-up, even if the clock was ahead then.</summary>
    IEnumerable<Post> Open(string player)
    {
        HashSet<string> claimed = [.. database.Read("select post from claims where account = $0", r => r.GetString(0), player)];
        DateTime signedUp = accounts.Created(player), now = clock();
        return sheets.Posts.Where(post => (post.To == null || post.To == player) && !claimed.Contains(post.Key))
            .Select(post => post with { Sent = post.Sent ?? (signedUp < now ? signedUp : now) }).Where(post => post.Sent <= now && now < post.Expires);
    }
}
