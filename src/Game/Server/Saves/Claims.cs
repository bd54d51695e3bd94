using System.Security.Cryptography;

namespace Nightward.Game;

/// <summary>What the player has asked the service for. A claim is noted before it is asked for and crossed off in the frame that grants it,
/// so that it is granted once however often the game ends in between.</summary>
static class Claims
{
    const string PostsName = FileSaveLoad.AccountFolder + "/Posts", KeysName = FileSaveLoad.AccountFolder + "/Keys";

    /// <summary>The id makes a repeated claim the same one. The gift is noted with it, since the service no longer lists a claimed post.</summary>
    public sealed record Post(string Key, string Id, bool Granted, int ItemNum, int Count, int End, string Text);

    public static List<Post> Posts
    {
        get
        {
            var posts = new List<Post>();
            foreach (string[] line in DeviceNote.Read(PostsName))
                if (line is [var key, var id, var state, var gift, var text] && Info.GetStringToArray(gift, '/') is [var item, var count, var end])
                    posts.Add(new(Uri.UnescapeDataString(key), id, state == "granted", item, count, end, Uri.UnescapeDataString(text)));
            return posts;
        }
    }

    /// <summary>Stage keys whose time is counted and which the player hasn't got yet.</summary>
    public static int StageKeys
    {
        get => DeviceNote.Read(KeysName) is [[var text]] && int.TryParse(text, out int keys) ? Math.Clamp(keys, 0, Info.StageKeyMax) : 0;
        set => DeviceNote.Write(KeysName, value.ToString());
    }

    /// <summary>The id of the post's claim: a new one, or that of the earlier try.</summary>
    public static string Note(string key, LocalCoupon_Data_Email gift)
    {
        List<Post> posts = Posts;
        if (posts.Find(post => post.Key == key) is { } noted) return noted.Id;
        posts.Add(new(key, RandomNumberGenerator.GetHexString(32, true), false, gift.ItemNum, gift.Count, gift.Loop_Date_End, gift.English));
        Write(posts);
        return posts[^1].Id;
    }

    /// <summary>True the first time only.</summary>
    public static bool Grant(string key)
    {
        List<Post> posts = Posts;
        int open = posts.FindIndex(post => post.Key == key && !post.Granted);
        if (open < 0) return false;
        posts[open] = posts[open] with { Granted = true, Text = "" };
        Write(posts);
        return true;
    }

    /// <summary>The post has expired, or another machine has taken it.</summary>
    public static void Drop(string key) => Write(Posts.Where(post => post.Key != key || post.Granted));

    static void Write(IEnumerable<Post> posts) => DeviceNote.Write(PostsName, posts.Select(post => string.Join('\t',
        Uri.EscapeDataString(post.Key), post.Id, post.Granted ? "granted" : "asked",
        $"{post.ItemNum}/{post.Count}/{post.End}", Uri.EscapeDataString(post.Text))));
}
