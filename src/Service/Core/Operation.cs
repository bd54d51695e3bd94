using System.Text.Json;

namespace Nightward.Service;

/// <summary>Everything that can be asked of the service, each with its path and what it does. Both carriers go by this one list.</summary>
public sealed record Operation(string Method, string Path, Caller Caller)
{
    static readonly List<Operation> all = [];

    public static IReadOnlyList<Operation> All => all;

    internal Func<Backend, Request, Task<ServiceResult>> Run { get; private init; } = null!;

    public static readonly Operation
        LoginCustom = Add("POST", "/v1/login/custom", (b, r) => b.Logins.Login(r["id"], r["password"]), Caller.Login),
        SignUp = Add("POST", "/v1/signup/custom", (b, r) => b.Logins.SignUp(r["id"], r["password"]), Caller.SignUp),
        LoginWithToken = Stored("POST", "/v1/login/token", (b, r) => b.Sessions.Begin(r.Account)),
        LoginFederated = Add("POST", "/v1/login/federated", (b, r) => b.Logins.LoginFederated(r["federation"], r["idToken"]), Caller.Login),
        Federate = Add("POST", "/v1/account/federate", (b, r) => b.Logins.Federate(r.Account, r["federation"], r["idToken"])),
        Logout = Write("POST", "/v1/logout", (b, r) => b.Logout(r.Account)),
        UserInfo = Stored("GET", "/v1/me", (b, r) => b.UserInfo(r.Account)),
        CreateNickname = Add("POST", "/v1/me/nickname", (b, r) => b.SetNickname(r.Account, r["nickname"])),
        UpdateNickname = Add("PUT", "/v1/me/nickname", CreateNickname.Run),
        FindAccount = Stored("GET", "/v1/accounts", (b, r) => Json.Rows(b.Accounts.Find(r.Account, r["nickname"]), (json, key) => json.Cell("inDate", key))),

        ReadRows = Stored("GET", "/v1/tables/{table}/mine", (b, r) => b.Rows.Read(r.Account, r["table"])),
        InsertRow = Stored("POST", "/v1/tables/{table}/mine",
            (b, r) => Json.Object(json => json.WriteString("inDate", b.Rows.Insert(r.Account, r["table"], r.Columns))), 201),
        UpdateRow = Write("PATCH", "/v1/tables/{table}/{inDate}", (b, r) => b.Rows.Update(r.Account, r["table"], r["inDate"], r.Columns)),
        DeleteRow = Write("DELETE", "/v1/tables/{table}/{inDate}", (b, r) => b.Rows.Delete(r.Account, r["table"], r["inDate"])),
        ReadPublicRows = Stored("GET", "/v1/public/{table}/{account}", (b, r) => b.Rows.ReadPublic(r["table"], r["account"])),

        Rankings = Plain("GET", "/v1/rankings", (b, r) => b.Rankings.List()),
        OwnRank = Stored("GET", "/v1/rankings/{uuid}/me", (b, r) => b.Rankings.Own(r.Account, r["uuid"])),
        TopRanks = Stored("GET", "/v1/rankings/{uuid}", (b, r) => b.Rankings.Top(r.Account, r["uuid"], r["limit"] == "" ? int.MaxValue : r.Number("limit"))),

        Time = Plain("GET", "/v1/time", (b, r) => b.Time(), Caller.Anybody),
        Status = Plain("GET", "/v1/status", (b, r) => b.Status(), Caller.Anybody),
        Version = Plain("GET", "/v1/version", (b, r) => b.Version(), Caller.Anybody),
        Notices = Plain("GET", "/v1/notices", (b, r) => b.Notices()),
        Charts = Add("GET", "/v1/charts", (b, r) => Task.FromResult(b.ChartsAnswer())),
        Log = Add("POST", "/v1/logs", (b, r) => b.Log(r.Account, r["type"], r.Columns)),

        Posts = Stored("GET", "/v1/posts", (b, r) => b.Posts.List(r.Account)),
        ReceivePost = Write("POST", "/v1/posts/{inDate}/receive", (b, r) => b.Posts.Receive(r.Account, r["inDate"], r["claim"])),

        ChatStatus = Plain("GET", "/v1/chat/status", (b, r) => Json.Object(json => json.Cell("chatServer", "y"))),
        ChatChannels = Plain("GET", "/v1/chat/channels", (b, r) => b.Chat.Channels()),
        JoinChat = Stored("POST", "/v1/chat/{uuid}/join",
            (b, r) => b.Chat.Join(r.Account, b.Accounts.NicknameOf(r.Account) ?? "", r["host"], r.Number("port"), r["uuid"])),
        LeaveChat = Plain("POST", "/v1/chat/{uuid}/leave", (b, r) => b.Chat.Leave(r.Account)),
        SendChat = Plain("POST", "/v1/chat/{uuid}/messages", (b, r) =>
        {
            b.Chat.Send(r.Account, r["uuid"], r["text"]);
            return null;
        }),
        ChatEvents = Add("GET", "/v1/chat/{uuid}/events", async (b, r) =>
            ServiceResult.Of(200, await b.Chat.Events(r.Account, r["uuid"], long.TryParse(r["after"], out long after) ? after : 0, r.Patience)));

    static Operation Add(string method, string path, Func<Backend, Request, Task<ServiceResult>> run, Caller caller = Caller.Player)
    {
        all.Add(new Operation(method, path, caller) { Run = run });
        return all[^1];
    }

    /// <summary>Needs no store.</summary>
    static Operation Plain(string method, string path, Func<Backend, Request, JsonElement?> answer, Caller caller = Caller.Player) =>
        Add(method, path, (b, r) => Task.FromResult(ServiceResult.Of(200, answer(b, r))), caller);

    /// <summary>One job of the store.</summary>
    static Operation Stored(string method, string path, Func<Backend, Request, JsonElement?> answer, int status = 200) =>
        Add(method, path, (b, r) => b.Database.Get(() => ServiceResult.Of(status, answer(b, r))));

    static Operation Write(string method, string path, Action<Backend, Request> write) => Stored(method, path, (b, r) =>
    {
        write(b, r);
        return null;
    });
}
