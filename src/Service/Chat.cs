using System.Text.Json;
using System.Text.RegularExpressions;

namespace Nightward.Service;

/// The public chat with the player alone in it: own lines come back as the service would deliver them.
sealed class Chat(Accounts accounts, string folder, Func<DateTime> clock)
{
    const int LineLength = 100;
    const int LinesInARow = 5;
    static readonly TimeSpan RowTime = TimeSpan.FromSeconds(10);

    readonly List<Dictionary<string, string>> channels = [.. Sheet.Read(Path.Combine(folder, "channels.csv"))];
    readonly Queue<Action<IChatEvents>> events = new();
    readonly Queue<DateTime> sent = new();
    Regex? masked;
    uint lastSession;
    uint session;

    public ChatSession Own => session == 0 ? default : new ChatSession(session, accounts.Nickname);

    public JsonElement Channels() => Json.Rows(channels, (json, channel) =>
    {
        json.WriteString("uuid", channel["uuid"]);
        json.WriteString("alias", channel["alias"]);
        json.WriteString("registrationDate", channel["registered"]);
        json.WriteString("serverHostName", channel["host"]);
        json.WriteNumber("serverPort", ushort.Parse(channel["port"]));
        json.WriteNumber("joinedUserCount", session == 0 ? 0 : 1);
        json.WriteNumber("maxUserCount", 100);
    });

    public void Filter(bool on)
    {
        if (!on)
            masked = null;
        else
            masked ??= new Regex(string.Join('|', Sheet.Read(Path.Combine(folder, "masked.csv")).Select(row => Regex.Escape(row["word"])).DefaultIfEmpty("(?!)")),
                RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
    }

    public void Join(string host, ushort port, string uuid)
    {
        if (!channels.Any(c => c["uuid"] == uuid && c["host"] == host && c["port"] == port.ToString()))
            throw new Refusal(404, "There is no such channel.");
        Leave();
        session = ++lastSession;
        ChatSession own = Own;
        events.Enqueue(to => to.OnSessionList([own]));
        events.Enqueue(to => to.OnSessionJoined("", own));
    }

    public void Leave()
    {
        if (session == 0)
            return;
        ChatSession own = Own;
        session = 0;
        events.Enqueue(to => to.OnSessionLeft("", own));
    }

    public void Send(string text)
    {
        if (session == 0)
            throw new Refusal(403, "The player is in no channel.");
        string line = string.Concat(text.Where(c => !char.IsControl(c))).Trim();
        if (line.Length is 0 or > LineLength)
            throw new Refusal(400, $"A line has 1 to {LineLength} characters.");
        while (sent.Count > 0 && clock() - sent.Peek() > RowTime)
            sent.Dequeue();
        if (sent.Count >= LinesInARow)
            throw new Refusal(429, "Too many lines in a row.");
        sent.Enqueue(clock());
        if (masked != null)
            line = masked.Replace(line, word => new string('*', word.Length));
        ChatSession own = Own;
        events.Enqueue(to => to.OnMessage(own, line));
    }

    public void Poll(IChatEvents to)
    {
        while (events.TryDequeue(out Action<IChatEvents>? happened))
            happened(to);
    }
}
