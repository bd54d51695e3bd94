using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Nightward.Service;

/// The service inside the game's own process: one SQLite file in a folder, and the authored content beside the game.
/// A write is on the disk before it is reported as done. Without a folder all of it stays in memory. Not for use from several threads.
public sealed class EmbeddedService(string folder, string contentFolder, Func<DateTime>? clock = null) : IGameService
{
    const int LogDays = 30;

    readonly Func<DateTime> clock = clock ?? (() => DateTime.UtcNow);
    readonly string authored = Path.Combine(contentFolder, "service");
    Database? database;
    Accounts accounts = null!;
    PlayerRows rows = null!;
    Rankings rankings = null!;
    Posts posts = null!;
    Chat chat = null!;
    Dictionary<string, string> settings = [];

    public bool Started => database != null;

    public bool Reachable => true;

    /// Where a store was put that could not be read; none when all was well.
    public string? DamagedCopy { get; private set; }

    public ServiceResult Start()
    {
        if (Started)
            return Done();
        Database? opened = null;
        try
        {
            opened = OpenStore();
            opened.Write(() => opened.Run("delete from logs where time < $0", Stamp.Text(clock().AddDays(-LogDays))), flush: false);
            var rankers = new Rankers(authored);
            accounts = new Accounts(opened, rankers, clock);
            rows = new PlayerRows(opened, accounts, rankers, clock);
            rankings = new Rankings(opened, accounts, rankers, authored);
            posts = new Posts(opened, accounts, authored, clock);
            chat = new Chat(accounts, authored, clock);
            settings = Sheet.Read(Path.Combine(authored, "settings.csv")).ToDictionary(row => row["name"], row => row["value"]);
            database = opened;
            return Done();
        }
        catch (Exception fault)
        {
            opened?.Dispose();
            return Fault(fault);
        }
    }

    public ServiceResult LoginCustom(string id, string password, string extra) => Get(() => accounts.Login(id, password));

    public ServiceResult SignUpCustom(string id, string password, string extra) => Answer(() => Done(201, accounts.SignUp(id, password)));

    public ServiceResult LoginWithToken() => Get(() => accounts.LoginWithToken());

    /// Identities are vouched for by services on the network, which nobody in this process can ask.
    public ServiceResult LoginFederated(string idToken, string federation, string extra) => Failed(400, "Identities of other services can't be checked here.");

    public ServiceResult ChangeToFederated(string idToken, string federation) => LoginFederated(idToken, federation, "");

    public ServiceResult Logout() => Do(() =>
    {
        chat.Leave();
        accounts.Logout();
    });

    public ServiceResult GetUserInfo() => Get(() => Json.Object(json =>
    {
        json.WriteStartObject("row");
        json.WriteString("nickname", accounts.NicknameOf(accounts.Player));
        json.WriteEndObject();
    }));

    public ServiceResult CreateNickname(string nickname) => UpdateNickname(nickname, false);

    public ServiceResult UpdateNickname(string nickname, bool allowDuplicate) => Do(() => accounts.SetNickname(nickname, allowDuplicate));

    public ServiceResult FindAccount(string nickname) => Get(() => Json.Rows(accounts.Find(nickname), (json, key) => json.Cell("inDate", key)));

    public ServiceResult GetSignInHash() => Get(() => Json.Object(json =>
        json.WriteString("hash", (Assembly.GetEntryAssembly() ?? typeof(EmbeddedService).Assembly).ManifestModule.ModuleVersionId.ToString("N"))));

    public ServiceResult ReadRows(string table) => Get(() => rows.Read(table));

    public ServiceResult InsertRow(string table, Columns columns)
    {
        string key = "";
        ServiceResult result = Do(() => key = rows.Insert(table, columns), 201);
        return result.Success ? new ServiceResult(true, result.StatusCode, inDate: key) : result;
    }

    public ServiceResult UpdateRow(string table, string inDate, Columns columns) => Do(() => rows.Update(table, inDate, columns));

    public ServiceResult DeleteRow(string table, string inDate) => Do(() => rows.Delete(table, inDate));

    public ServiceResult ReadPublicRows(string table, string account) => Get(() => rows.ReadPublic(table, account));

    public ServiceResult GetRankings() => Get(() => rankings.List());

    public ServiceResult GetOwnRank(string uuid) => Get(() => rankings.Own(uuid));

    public ServiceResult GetTopRanks(string uuid, int count) => Get(() => rankings.Top(uuid, count));

    public ServiceResult GetTime() => Get(() => Json.Object(json => json.WriteString("utcTime", Stamp.Text(clock()))));

    public ServiceResult GetStatus() => Get(() => Json.Object(json =>
        json.WriteNumber("serverStatus", int.Parse(settings.GetValueOrDefault("status", "0"), CultureInfo.InvariantCulture))));

    public ServiceResult GetLatestVersion() => Get(() => Json.Object(json =>
    {
        json.WriteString("version", settings.GetValueOrDefault("version", "0.0.0"));
        json.WriteString("type", settings.GetValueOrDefault("type", "1"));
    }));

    public ServiceResult GetNotices() => Get(() => Json.Rows(
        Sheet.Read(Path.Combine(authored, "notices.csv")).Where(n => Stamp.Time(n["day"]) <= clock()).OrderByDescending(n => Stamp.Time(n["day"])),
        (json, notice) => json.Cell("content", notice["content"])));

    public ServiceResult GetCharts() => Get(() => Charts.Read(Path.Combine(contentFolder, "charts")));

    public ServiceResult InsertLog(string type, Columns columns) => Do(() =>
    {
        string account = accounts.Player;
        database!.Write(() => database.Run("insert into logs(time, account, type, columns) values($0, $1, $2, $3)", Stamp.Text(clock()), account, type,
            string.Join('\n', columns.Select(c => $"{c.Name}: {c.Value}"))), flush: false);
    }, 201);

    public ServiceResult GetPosts() => Get(() => posts.List());

    public ServiceResult ReceivePost(string inDate, string claim) => Do(() => posts.Receive(inDate, claim));

    public ServiceResult GetChatStatus() => Get(() => Json.Object(json => json.Cell("chatServer", "y")));

    public ServiceResult GetChatChannels() => Get(() => chat.Channels());

    public ServiceResult JoinChat(string host, ushort port, string uuid) => Do(() => chat.Join(host, port, uuid));

    public ServiceResult LeaveChat() => Do(() => chat.Leave());

    public ServiceResult SendChat(string text) => Do(() => chat.Send(text));

    public ChatSession OwnChatSession => Started ? chat.Own : default;

    public void FilterChat(bool on) => Do(() => chat.Filter(on));

    public void PollChat(IChatEvents events)
    {
        if (Started)
            chat.Poll(events);
    }

    /// For operators, who own the store: which tables the account uses. Players can't reach it.
    public ServiceResult SetAccess(string account, int type) => Do(() => rows.SetAccess(account, type));

    public void Dispose()
    {
        database?.Dispose();
        database = null;
    }

    Database OpenStore()
    {
        if (folder == "")
            return Database.OpenInMemory();
        Directory.CreateDirectory(folder);
        Database opened = Database.Open(Path.Combine(folder, "service.db"), out string? damagedCopy);
        DamagedCopy = damagedCopy ?? DamagedCopy;
        return opened;
    }

    static ServiceResult Done(int statusCode = 200, JsonElement? body = null) => new(true, statusCode.ToString(), body);

    static ServiceResult Failed(int statusCode, string message) => new(false, statusCode.ToString(), Json.Object(json => json.WriteString("message", message)));

    static ServiceResult Fault(Exception fault) => Failed(fault is SqliteException or IOException or UnauthorizedAccessException ? 503 : 500, fault.Message);

    ServiceResult Do(Action operation, int statusCode = 200) => Answer(() =>
    {
        operation();
        return Done(statusCode);
    });

    ServiceResult Get(Func<JsonElement> operation) => Answer(() => Done(200, operation()));

    ServiceResult Answer(Func<ServiceResult> operation)
    {
        if (!Started)
            return Failed(503, "The service has not started.");
        try
        {
            return operation();
        }
        catch (Refusal refusal)
        {
            return Failed(refusal.StatusCode, refusal.Message);
        }
        catch (Exception fault)
        {
            return Fault(fault);
        }
    }
}
