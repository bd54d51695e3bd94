using System.Text.Json;

namespace Nightward.Service;

/// <summary>The service itself, for any number of players and threads. A carrier finds the caller by his token and hands the request in.</summary>
public sealed class Backend : IDisposable
{
    static readonly TimeSpan SharedRankingAge = TimeSpan.FromSeconds(5);

    readonly ServiceSetup setup;
    readonly OperatorSheets sheets;
    readonly Charts charts;

    internal Database Database { get; }
    internal Sessions Sessions { get; }
    internal Logins Logins { get; }
    internal Accounts Accounts { get; }
    internal PlayerRows Rows { get; }
    internal Rankings Rankings { get; }
    internal Posts Posts { get; }
    internal Chat Chat { get; }
    internal Logs Logs { get; }

    /// <summary>Where a lone player's store was put that could not be read. A server doesn't start on such a store.</summary>
    internal string? DamagedCopy { get; }

    /// <summary>Throws at a wrong sheet, since there is no good one yet to go on with.</summary>
    public Backend(ServiceSetup setup)
    {
        this.setup = setup;
        bool shared = setup.OperatorFolder != null;
        string authored = Path.Combine(setup.ContentFolder, "service");
        sheets = new OperatorSheets(setup.OperatorFolder ?? authored);
        charts = new Charts(Path.Combine(setup.ContentFolder, "charts"), chatOn: shared);
        Chat = new Chat(sheets, setup.Clock);
        TakeSheets(taken: _ => { }, refused: what => throw new InvalidDataException(what));

        string? damagedCopy = null;
        if (setup.Folder != "") Directory.CreateDirectory(setup.Folder);
        Database = shared ? new Database(setup.StoreFile) : Database.Open(setup.StoreFile, out damagedCopy);
        DamagedCopy = damagedCopy;

        var rankers = new Rankers(shared ? null : authored);
        Sessions = new Sessions(Database, sheets, setup.Clock);
        Logins = new Logins(Database, Sessions, setup);
        Accounts = new Accounts(Database, rankers, sheets);
        Rows = new PlayerRows(Database, Accounts, rankers, sheets, setup.Clock);
        Rankings = new Rankings(Database, Accounts, rankers, sheets, shared ? SharedRankingAge : TimeSpan.Zero, setup.Clock);
        Posts = new Posts(Database, Accounts, sheets, setup.Clock);
        Logs = new Logs(Database, setup.Clock);
        try
        {
            Database.Do(Sessions.Load).GetAwaiter().GetResult();
        }
        catch
        {
            Database.Dispose();
            throw;
        }
    }

    /// <summary>None for a token that is unknown or has expired, or whose player is shut out.</summary>
    public string? AccountOf(string token) => Sessions.AccountOf(token);

    /// <summary>A refusal becomes the answer; a fault is thrown, and the carrier decides who reads of it.</summary>
    public async Task<ServiceResult> Answer(Operation operation, Request request)
    {
        try
        {
            return await operation.Run(this, request);
        }
        catch (Refusal refusal)
        {
            return ServiceResult.Failed(refusal.StatusCode, refusal.Message, refusal.Reason);
        }
    }

    /// <summary>Reads the sheets that have changed. Of a wrong one the last good one stays.</summary>
    public void TakeSheets(Action<string> taken, Action<string> refused)
    {
        lock (sheets)
            foreach (WatchedSheet sheet in sheets.Files.Concat(setup.OperatorFolder is { } folder ? charts.Files(Path.Combine(folder, "charts")) : []))
                try
                {
                    if (!sheet.Refresh()) continue;
                    taken(sheet.Path);
                    Chat.DropTheAbsent();
                }
                catch (Exception wrong) when (wrong is InvalidDataException or IOException or UnauthorizedAccessException)
                {
                    refused(wrong.Message);
                }
    }

    public void Dispose() => Database.Dispose();

    internal void Logout(string account)
    {
        Sessions.End(account);
        Database.Then(() => Chat.Leave(account));
    }

    internal JsonElement UserInfo(string account) => Json.Object(json =>
    {
        json.WriteStartObject("row");
        json.WriteString("nickname", Accounts.NicknameOf(account));
        json.WriteEndObject();
    });

    internal async Task<ServiceResult> SetNickname(string account, string nickname)
    {
        nickname = Looks.Composed(nickname);
        await Database.Do(() => Accounts.SetNickname(account, nickname));
        Chat.Rename(account, nickname);
        return ServiceResult.Of(200);
    }

    internal JsonElement Time() => Json.Object(json => json.WriteString("utcTime", Stamp.Text(setup.Clock())));

    internal JsonElement Status() => Json.Object(json => json.WriteNumber("serverStatus", sheets.Settings.Status));

    internal JsonElement Version() => Json.Object(json =>
    {
        OperatorSheets.Setup settings = sheets.Settings;
        json.WriteString("version", settings.Version);
        json.WriteString("type", settings.Type.ToString());
    });

    internal JsonElement Notices() => Json.Rows(sheets.Notices.Where(n => n.Day <= setup.Clock()), (json, notice) => json.Cell("content", notice.Content));

    internal ServiceResult ChartsAnswer()
    {
        Charts.Set set = charts.Current;
        return ServiceResult.Of(200, set.Body, set.Tag);
    }

    internal async Task<ServiceResult> Log(string account, string type, Columns columns)
    {
        await Database.Do(() => Logs.Add(account, type, string.Join('\n', columns.Select(c => $"{c.Name}: {c.Value}"))), flush: false);
        return ServiceResult.Of(201);
    }
}
