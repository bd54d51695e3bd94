namespace Nightward.Service;

/// <summary>What games report to the operators. Each account has a share, and all together have a limit; the oldest entries make room.</summary>
sealed class Logs(Database database, Func<DateTime> clock)
{
    const int Days = 30, EntryLength = 4096, MostDropped = 200;
    const long Share = 256 * 1024, Whole = 512 * 1024 * 1024;

    public void Add(string account, string type, string text)
    {
        if (type.Length + text.Length > EntryLength) throw new Refusal(400, $"A log entry has up to {EntryLength} characters.");
        database.Run("delete from logs where time < $0", Stamp.Text(clock().AddDays(-Days)));
        database.Run("insert into logs(time, account, type, columns) values($0, $1, $2, $3)", Stamp.Text(clock()), account, type, text);
        MakeRoom(account, Share, () => database.Run("delete from logs where rowid = (select rowid from logs where account = $0 order by time limit 1)", account));
        MakeRoom("", Whole, () => database.Run("delete from logs where rowid = (select rowid from logs order by time limit 1)"));
    }

    /// <summary>A few at a time: a log from before there were limits shrinks while the others play.</summary>
    void MakeRoom(string whose, long limit, Action dropOldest)
    {
        for (int i = 0; i < MostDropped && database.Text("select account from log_sizes where account = $0 and bytes > $1", whose, limit) != null; i++)
            dropOldest();
    }
}
