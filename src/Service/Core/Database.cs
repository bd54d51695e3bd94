using Microsoft.Data.Sqlite;

namespace Nightward.Service;

/// <summary>The store: one SQLite file behind one open connection, with every statement prepared once. Statements run only inside a job of `Do`.</summary>
sealed class Database : IDisposable
{
    public const string InMemory = ":memory:";

    const string Schema = """
        create table if not exists accounts(key text primary key, custom_id text unique, password text, nickname text, created text, look text) without rowid;
        create index if not exists nicknames on accounts(nickname);
        create table if not exists sessions(token_hash text primary key, account text, expires text) without rowid;
        create index if not exists sessions_of on sessions(account);
        create table if not exists identities(federation text, subject text, account text unique, primary key(federation, subject)) without rowid;
        create table if not exists device(name text primary key, value text) without rowid;
        create table if not exists rows(id integer primary key, tbl text, account text, in_date text unique, updated text, unique(tbl, account));
        create table if not exists cells(row integer, name text, is_number integer, value text, primary key(row, name)) without rowid;
        create table if not exists claims(post text, account text, claim text, primary key(post, account)) without rowid;
        create index if not exists claims_of on claims(account);
        create table if not exists logs(time text, account text, type text, columns text);
        create index if not exists logs_by_time on logs(time);
        create index if not exists logs_of on logs(account, time);
        create table if not exists log_sizes(account text primary key, bytes integer) without rowid;
        create trigger if not exists log_came after insert on logs begin
            insert or ignore into log_sizes values(new.account, 0), ('', 0);
            update log_sizes set bytes = bytes + octet_length(new.type || new.columns) + 100 where account in (new.account, '');
        end;
        create trigger if not exists log_went after delete on logs begin
            update log_sizes set bytes = bytes - octet_length(old.type || old.columns) - 100 where account in (old.account, '');
        end;
        """;

    /// <summary>For a log that was begun before it was measured.</summary>
    const string MeasureLogs = """
        insert into log_sizes select account, sum(octet_length(type || columns) + 100) from logs group by account;
        insert into log_sizes select '', sum(bytes) from log_sizes having count(*) > 0;
        """;

    sealed record Job(Action Work, bool Flush) { public TaskCompletionSource Done { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously); }

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];
    readonly Lock gate = new(), inUse = new();
    readonly List<Action> changes = [];
    List<Job> waiting = [];
    bool working, flushed = true;

    /// <summary>Opens the store. A damaged file is kept aside under a name of its own and a new one is begun.</summary>
    public static Database Open(string path, out string? damagedCopy)
    {
        damagedCopy = null;
        try
        {
            return new Database(path);
        }
        catch (SqliteException damage) when (damage.SqliteErrorCode is 11 or 26)
        {
            damagedCopy = NameAside(path);
            File.Move(path, damagedCopy, true);
            KeepRest(path, damagedCopy);
            return new Database(path);
        }
    }

    public Database(string path)
    {
        if (path != InMemory)
        {
            if (new FileInfo(path) is not { Exists: true, Length: > 0 }) KeepRest(path, NameAside(path));
            if (!Path.Exists(path)) Begin(path);
            if (new FileInfo(path) is { Exists: true, Length: 0 })
                throw new SqliteException($"{path} is empty: what it held is lost. Put a copy of it back, or delete it to begin anew.", 11);
            PrivateFile.Protect(path, path + "-wal", path + "-shm");
        }
        connection = Connect(path);
        try
        {
            connection.Open();
            Execute("pragma journal_mode=wal; pragma synchronous=full; pragma temp_store=memory;");
            if (Read("pragma quick_check(1)", r => r.GetString(0)) is not ["ok"]) throw new SqliteException("The store is damaged.", 11);
            Execute(Schema);
            if (!Has("claims", "claim")) Execute("alter table claims add column claim text");
            if (!Has("accounts", "look")) AddLooks();
            Execute("create index if not exists looks on accounts(look)");
            if (Text("select account from log_sizes limit 1") == null) Execute($"begin; {MeasureLogs} commit;");
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>A new store comes to its place with its first page. So an empty one there has lost what it held, whenever this was broken off.</summary>
    static void Begin(string path)
    {
        string begun = path + ".new";
        File.Delete(begun);
        PrivateFile.Protect(begun);
        using (SqliteConnection first = Connect(begun))
        {
            first.Open();
            // a pragma for the journal writes no page where the disk can't keep such a journal
            using var write = new SqliteCommand("begin immediate; commit", first);
            write.ExecuteNonQuery();
        }
        File.Move(begun, path);
    }

    static string NameAside(string path) => $"{path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmss}";

    /// <summary>What a lost store left beside it would be played into the one that comes to its place.</summary>
    static void KeepRest(string path, string aside)
    {
        foreach (string rest in new[] { "-wal", "-shm" })
            if (File.Exists(path + rest)) File.Move(path + rest, aside + rest, true);
    }

    static SqliteConnection Connect(string path) =>
        new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 3 }.ToString());

    /// <summary>Runs the work alone and as one: all that it wrote is in the file when the task ends, or nothing. Without the flush a power cut
    /// may take it back, a crash may not. A lone caller does the work himself; jobs that come meanwhile share the next wait for the disk.</summary>
    public Task Do(Action work, bool flush = true)
    {
        var job = new Job(work, flush);
        lock (gate)
        {
            waiting.Add(job);
            if (working) return job.Done.Task;
            working = true;
        }
        if (WorkOff()) Task.Run(() => { while (WorkOff()) { } });
        return job.Done.Task;
    }

    public async Task<T> Get<T>(Func<T> work)
    {
        T result = default!;
        await Do(() => result = work());
        return result;
    }

    /// <summary>What the running job changes in memory. It happens once the job is in the file, and not at all when it never gets there.</summary>
    public void Then(Action change) => changes.Add(change);

    /// <summary>Runs one statement with its values in the places $0, $1 …; returns the number of rows that it changed.</summary>
    public int Run(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteNonQuery();

    public List<T> Read<T>(string sql, Func<SqliteDataReader, T> row, params ReadOnlySpan<object> values)
    {
        using SqliteDataReader reader = Prepare(sql, values).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(row(reader));
        return rows;
    }

    /// <summary>The text in the first column of the first row, or none.</summary>
    public string? Text(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteScalar() as string;

    public void Dispose()
    {
        lock (inUse)
        {
            foreach (SqliteCommand command in prepared.Values) command.Dispose();
            connection.Dispose();
        }
    }

    /// <summary>Commits the jobs that wait. True when more have come meanwhile.</summary>
    bool WorkOff()
    {
        List<Job> jobs;
        lock (gate) (jobs, waiting) = (waiting, []);
        try
        {
            lock (inUse) Commit(jobs);
            jobs.ForEach(job => job.Done.TrySetResult());
        }
        catch (Exception fault)
        {
            jobs.ForEach(job => job.Done.TrySetException(fault));
        }
        lock (gate) return working = waiting.Count > 0;
    }

    void Commit(List<Job> jobs)
    {
        bool flush = jobs.Exists(job => job.Flush);
        if (flush != flushed) Execute(flush ? "pragma synchronous=full" : "pragma synchronous=normal");
        flushed = flush;
        changes.Clear();
        Run("begin");
        try
        {
            foreach (Job job in jobs)
            {
                Run("savepoint job");
                int before = changes.Count;
                try
                {
                    job.Work();
                }
                catch (Exception refused) when (refused is not SqliteException)
                {
                    Run("rollback to job");
                    changes.RemoveRange(before, changes.Count - before);
                    job.Done.SetException(refused);
                }
                Run("release job");
            }
            Run("commit");
            changes.ForEach(change => change());
        }
        finally
        {
            // a full disk has ended the transaction by itself
            if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0) Execute("rollback");
        }
    }

    bool Has(string table, string column) => Text("select name from pragma_table_info($0) where name = $1", table, column) != null;

    void AddLooks()
    {
        Execute("begin; alter table accounts add column look text;");
        foreach (var (key, name) in Read("select key, nickname from accounts where nickname is not null", r => (r.GetString(0), Looks.Composed(r.GetString(1)))))
            Run("update accounts set nickname = $1, look = $2 where key = $0", key, name, Accounts.LookOf(name));
        Execute("commit");
    }

    SqliteCommand Prepare(string sql, ReadOnlySpan<object> values)
    {
        if (!prepared.TryGetValue(sql, out SqliteCommand? command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
            for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue("$" + i, values[i]);
            prepared[sql] = command;
        }
        for (int i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i];
        return command;
    }

    void Execute(string sql)
    {
        using SqliteCommand command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }
}
