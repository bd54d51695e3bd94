using System.Reflection;

namespace Nightward.Service;

/// <summary>The game's calls as requests, and the session that they are made in. A carrier adds the way there, and a place for the token.</summary>
public abstract class ServiceClient : IGameService
{
    volatile string? token;

    private protected ChatInbox Inbox { get; } = new();

    public abstract bool Started { get; }

    public abstract bool Reachable { get; }

    public abstract bool IsRemote { get; }

    public string? DamagedCopy { get; private protected set; }

    public StoreFault StoreFault { get; private protected set; }

    public ChatSession OwnChatSession => Inbox.Stay?.Own ?? default;

    /// <summary>The token of the last login on this device.</summary>
    private protected abstract string? KeptToken { get; set; }

    public abstract ServiceResult Start();

    public virtual void BeginClosing() { }

    public ServiceResult LoginCustom(string id, string password, string extra) =>
        Login(Call(Operation.LoginCustom, new() { ["id"] = id, ["password"] = password }));

    public ServiceResult SignUpCustom(string id, string password, string extra) =>
        Login(Call(Operation.SignUp, new() { ["id"] = id, ["password"] = password }));

    public ServiceResult LoginWithToken() => Guard(() =>
        KeptToken is { } kept ? Login(Send(Operation.LoginWithToken, new(), kept)) : ServiceResult.Failed(401, "No session is kept."));

    public ServiceResult LoginFederated(string idToken, string federation, string extra) =>
        Login(Call(Operation.LoginFederated, new() { ["idToken"] = idToken, ["federation"] = federation }));

    public ServiceResult ChangeToFederated(string idToken, string federation) =>
        Call(Operation.Federate, new() { ["idToken"] = idToken, ["federation"] = federation });

    /// <summary>The device forgets the session even when the service can't be told.</summary>
    public ServiceResult Logout() => Guard(() =>
    {
        Inbox.End(Inbox.Stay, "");
        ServiceResult result = Call(Operation.Logout);
        KeptToken = token = null;
        return result;
    });

    public ServiceResult GetUserInfo() => Call(Operation.UserInfo);

    public ServiceResult CreateNickname(string nickname) => Call(Operation.CreateNickname, new() { ["nickname"] = nickname });

    public ServiceResult UpdateNickname(string nickname, bool allowDuplicate) => Call(Operation.UpdateNickname, new() { ["nickname"] = nickname });

    public ServiceResult FindAccount(string nickname) => Call(Operation.FindAccount, new() { ["nickname"] = nickname });

    public ServiceResult GetSignInHash() => ServiceResult.Of(200, Json.Object(json =>
        json.WriteString("hash", (Assembly.GetEntryAssembly() ?? typeof(ServiceClient).Assembly).ManifestModule.ModuleVersionId.ToString("N"))));

    public ServiceResult ReadRows(string table) => Call(Operation.ReadRows, new() { ["table"] = table });

    public ServiceResult InsertRow(string table, Columns columns) => Call(Operation.InsertRow, new() { ["table"] = table, Columns = columns });

    public ServiceResult UpdateRow(string table, string inDate, Columns columns) =>
        Call(Operation.UpdateRow, new() { ["table"] = table, ["inDate"] = inDate, Columns = columns });

    public ServiceResult DeleteRow(string table, string inDate) => Call(Operation.DeleteRow, new() { ["table"] = table, ["inDate"] = inDate });

    public ServiceResult ReadPublicRows(string table, string account) => Call(Operation.ReadPublicRows, new() { ["table"] = table, ["account"] = account });

    public ServiceResult GetRankings() => Call(Operation.Rankings);

    public ServiceResult GetOwnRank(string uuid) => Call(Operation.OwnRank, new() { ["uuid"] = uuid });

    public ServiceResult GetTopRanks(string uuid, int count) => Call(Operation.TopRanks, new() { ["uuid"] = uuid, ["limit"] = count.ToString() });

    public ServiceResult GetTime() => Call(Operation.Time);

    public ServiceResult GetStatus() => Call(Operation.Status);

    public ServiceResult GetLatestVersion() => Call(Operation.Version);

    public ServiceResult GetNotices() => Call(Operation.Notices);

    public abstract ServiceResult GetCharts();

    public ServiceResult InsertLog(string type, Columns columns) => Call(Operation.Log, new() { ["type"] = type, Columns = columns });

    public ServiceResult GetPosts() => Call(Operation.Posts);

    public ServiceResult ReceivePost(string inDate, string claim) => Call(Operation.ReceivePost, new() { ["inDate"] = inDate, ["claim"] = claim });

    public ServiceResult GetChatStatus() => Call(Operation.ChatStatus);

    public ServiceResult GetChatChannels() => Call(Operation.ChatChannels);

    public virtual ServiceResult JoinChat(string host, ushort port, string uuid) => Guard(() =>
    {
        LeaveChat();
        ServiceResult joined = Call(Operation.JoinChat, new() { ["uuid"] = uuid, ["host"] = host, ["port"] = port.ToString() });
        if (joined.Success) Inbox.Begin(uuid, joined.Body);
        return joined;
    });

    public ServiceResult LeaveChat() => Guard(() =>
    {
        if (Inbox.Stay is not { } stay) return ServiceResult.Of(200);
        stay.Leaving = true;
        ServiceResult left = Call(Operation.LeaveChat, new() { ["uuid"] = stay.Channel });
        if (left.Success) Inbox.Take(stay, left.Body);
        Inbox.End(stay, "");
        return left;
    });

    public ServiceResult SendChat(string text) => Inbox.Stay is { } stay
        ? Call(Operation.SendChat, new() { ["uuid"] = stay.Channel, ["text"] = text }) : ServiceResult.Failed(403, "The player is in no channel.");

    public virtual void PollChat(IChatEvents events) => Inbox.Deliver(events);

    public virtual void Dispose()
    {
        Inbox.End(Inbox.Stay, "");
        token = null;
    }

    /// <summary>May throw: the caller turns that into an answer.</summary>
    private protected abstract ServiceResult Send(Operation operation, Request request, string? token);

    /// <summary>Without a login the answer is 403: a 401 would tell the game that its session has expired.</summary>
    private protected ServiceResult Call(Operation operation, Request? request = null)
    {
        string? current = token;
        if (current == null && operation.Caller == Caller.Player) return ServiceResult.Failed(403, "Nobody is logged in.");
        return Guard(() => Send(operation, request ?? new(), current));
    }

    /// <summary>Asks once for what has happened in the channel. False when the stay is over.</summary>
    private protected bool FetchChat(ChatInbox.Visit stay)
    {
        ServiceResult news = Guard(() =>
        {
            ServiceResult events = Call(Operation.ChatEvents, new() { ["uuid"] = stay.Channel, ["after"] = stay.Heard.ToString(), Patience = Patience(stay) });
            if (events.Success) Inbox.Take(stay, events.Body);
            return events;
        });
        if (!news.Success && !stay.Leaving) Inbox.End(stay, news.StatusCode);
        return Inbox.Stay == stay && !stay.Leaving;
    }

    internal static ServiceResult Guard(Func<ServiceResult> call)
    {
        try
        {
            return call();
        }
        catch (Exception fault)
        {
            return ServiceResult.Failed(fault is System.Data.Common.DbException or IOException or UnauthorizedAccessException ? 503 : 500, fault.Message);
        }
    }

    CancellationToken Patience(ChatInbox.Visit stay) => IsRemote ? stay.Over.Token : default;

    ServiceResult Login(ServiceResult answer)
    {
        if (!answer.Success) return answer;
        if (answer.Body.Text("token") is not { Length: > 0 } given) return ServiceResult.Failed(502, "The login brought no token.");
        Inbox.End(Inbox.Stay, "");
        token = given;
        // a token that can't be kept costs one login at the next start, and nothing now
        Guard(() =>
        {
            KeptToken = given;
            return answer;
        });
        return answer;
    }
}
