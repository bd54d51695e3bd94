using System.Text.Json;

namespace Nightward.Service;

/// <summary>The public chat, in memory only. Each member's events wait for him, numbered, until he asks for those after them.</summary>
sealed class Chat(OperatorSheets sheets, Func<DateTime> clock)
{
    const int LineLength = 100, LinesInARow = 5, ChannelSize = 100, MostWaiting = 500;
    static readonly TimeSpan RowTime = TimeSpan.FromSeconds(10), LongestSilence = TimeSpan.FromSeconds(45);

    sealed record Event(long Number, string Kind, ChatSession Session, string Text);

    sealed class Member(string channel, ChatSession session, DateTime heard)
    {
        public readonly string Channel = channel;
        public readonly List<Event> Events = [];
        public ChatSession Session = session;
        public DateTime Heard = heard;
        public TaskCompletionSource? Listening;
    }

    readonly Lock gate = new();
    readonly Dictionary<string, Member> members = [];

    /// <summary>By account, so that leaving and coming back doesn't help a fast talker.</summary>
    readonly List<(string Account, DateTime Time)> recentLines = [];
    long lastEvent;
    uint lastSession;

    public JsonElement Channels()
    {
        lock (gate)
        {
            DropTheAbsent();
            return Json.Rows(sheets.Channels, (json, channel) =>
            {
                json.WriteString("uuid", channel.Uuid);
                json.WriteString("alias", channel.Alias);
                json.WriteString("registrationDate", channel.Registered);
                json.WriteString("serverHostName", channel.Host);
                json.WriteNumber("serverPort", channel.Port);
                json.WriteNumber("joinedUserCount", In(channel.Uuid).Count());
                json.WriteNumber("maxUserCount", ChannelSize);
            });
        }
    }

    /// <summary>Answers with the own session and all who are there.</summary>
    public JsonElement Join(string account, string nickname, string host, int port, string uuid)
    {
        if (!sheets.Channels.Any(c => c.Uuid == uuid && c.Host == host && c.Port == port)) throw new Refusal(404, "There is no such channel.");
        lock (gate)
        {
            Drop(account);
            DropTheAbsent();
            if (In(uuid).Count() >= ChannelSize) throw new Refusal(409, "The channel is full.");
            Member member = members[account] = new Member(uuid, new ChatSession(++lastSession, nickname), clock());
            Tell(member, "joined");
            return Json.Object(json =>
            {
                Write(json, member.Session);
                json.Rows("sessions", In(uuid).Select(m => m.Session).OrderBy(session => session.Id), Write);
            });
        }
    }

    /// <summary>Answers with what he had not heard yet.</summary>
    public JsonElement Leave(string account)
    {
        lock (gate) return Write(Drop(account)?.Events ?? []);
    }

    /// <summary>Games keep their lists by nickname: to the others, one has gone and one has come.</summary>
    public void Rename(string account, string nickname)
    {
        lock (gate)
        {
            if (!members.Remove(account, out Member? member)) return;
            Tell(member, "left");
            member.Session = member.Session with { Nickname = nickname };
            Tell(member, "joined");
            members[account] = member;
        }
    }

    public void Send(string account, string uuid, string text)
    {
        string line = text.Length > 10 * LineLength ? text : Words.Plain(text);
        lock (gate)
        {
            Member member = Find(account, uuid);
            if (line.Length is 0 or > LineLength) throw new Refusal(400, $"A line has 1 to {LineLength} characters.");
            DateTime now = clock();
            recentLines.RemoveAll(sent => (now - sent.Time).Duration() > RowTime);
            if (recentLines.Count(sent => sent.Account == account) >= LinesInARow) throw new Refusal(429, "Too many lines in a row.");
            recentLines.Add((account, now));
            Tell(member, "message", Words.Mask(line, sheets.Masked));
        }
    }

    /// <summary>While there are none, it waits until the patience ends.</summary>
    public async Task<JsonElement> Events(string account, string uuid, long after, CancellationToken patience)
    {
        Member member;
        Task news = Task.CompletedTask;
        lock (gate)
        {
            member = Find(account, uuid);
            member.Events.RemoveAll(e => e.Number <= after);
            DropTheAbsent();
            if (member.Events.Count == 0 && patience.CanBeCanceled) news = (member.Listening ??= new(TaskCreationOptions.RunContinuationsAsynchronously)).Task;
        }
        await news.WaitAsync(patience).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        lock (gate) return Write(member.Events);
    }

    IEnumerable<Member> In(string uuid) => members.Values.Where(member => member.Channel == uuid);

    Member Find(string account, string uuid)
    {
        if (!members.TryGetValue(account, out Member? member) || member.Channel != uuid) throw new Refusal(403, "The player is not in this channel.");
        member.Heard = clock();
        return member;
    }

    Member? Drop(string account)
    {
        if (!members.Remove(account, out Member? member)) return null;
        Wake(member);
        Tell(member, "left");
        return member;
    }

    /// <summary>Whoever is shut out, and whose game was killed and so said no goodbye.</summary>
    public void DropTheAbsent()
    {
        lock (gate)
        {
            DateTime since = clock() - LongestSilence;
            foreach (string account in members.Where(m => m.Value.Heard < since || sheets.IsShutOut(m.Key)).Select(m => m.Key).ToList()) Drop(account);
        }
    }

    void Tell(Member about, string kind, string text = "")
    {
        var happened = new Event(++lastEvent, kind, about.Session, text);
        foreach (Member member in In(about.Channel))
        {
            if (member.Events.Count >= MostWaiting) member.Events.RemoveAt(0);
            member.Events.Add(happened);
            Wake(member);
        }
    }

    static void Wake(Member member)
    {
        member.Listening?.SetResult();
        member.Listening = null;
    }

    static JsonElement Write(List<Event> events) => Json.Rows(events, (json, happened) =>
    {
        json.WriteNumber("number", happened.Number);
        json.WriteString("kind", happened.Kind);
        json.WriteString("text", happened.Text);
        Write(json, happened.Session);
    });

    static void Write(Utf8JsonWriter json, ChatSession session)
    {
        json.WriteNumber("session", session.Id);
        json.WriteString("nickname", session.Nickname);
    }
}
