using System.Collections.Concurrent;
using System.Text.Json;

namespace Nightward.Service;

/// <summary>The player's stay in a channel, and its events until the game polls them. Any thread may bring them, and each counts once.</summary>
sealed class ChatInbox
{
    public sealed class Visit(string channel, ChatSession own)
    {
        public readonly string Channel = channel;
        public readonly ChatSession Own = own;
        public readonly CancellationTokenSource Over = new();
        public long Heard;
        public volatile bool Leaving;
    }

    readonly Lock gate = new();
    readonly ConcurrentQueue<Action<IChatEvents>> events = new();
    volatile Visit? stay;

    public Visit? Stay => stay;

    public void Begin(string channel, JsonElement joined)
    {
        List<ChatSession> present = [.. joined.GetProperty("sessions").EnumerateArray().Select(SessionOf)];
        lock (gate)
        {
            stay = new Visit(channel, SessionOf(joined));
            events.Enqueue(to => to.OnSessionList(present));
        }
    }

    public void Take(Visit visit, JsonElement news)
    {
        lock (gate)
            foreach (JsonElement happened in news.GetProperty("rows").EnumerateArray())
            {
                long number = happened.GetProperty("number").GetInt64();
                if (visit != stay || number <= visit.Heard) continue;
                visit.Heard = number;
                (ChatSession session, string kind, string text) = (SessionOf(happened), happened.Text("kind"), happened.Text("text"));
                events.Enqueue(to =>
                {
                    if (kind == "joined") to.OnSessionJoined("", session);
                    else if (kind == "left") to.OnSessionLeft("", session);
                    else if (kind == "message") to.OnMessage(session, text);
                });
            }
    }

    /// <summary>The error is empty when the player wanted to go, else the status code that ended the stay.</summary>
    public void End(Visit? visit, string error)
    {
        lock (gate)
        {
            if (visit == null || visit != stay) return;
            stay = null;
            events.Enqueue(to => to.OnSessionLeft(error, visit.Own));
        }
        visit.Over.Cancel();
    }

    public void Deliver(IChatEvents to)
    {
        while (events.TryDequeue(out Action<IChatEvents>? happened)) happened(to);
    }

    static ChatSession SessionOf(JsonElement member) => new(member.GetProperty("session").GetUInt32(), member.Text("nickname"));
}
