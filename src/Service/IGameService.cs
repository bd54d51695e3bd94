namespace Nightward.Service;

/// <summary>Everything the game asks of its service. Each call blocks until the answer is there and never throws:
/// a carrier that gets no answer reports the status code 503.</summary>
public interface IGameService : IDisposable
{
    bool Started { get; }

    /// <summary>False while this machine has no way to the service at all. Asking costs nothing.</summary>
    bool Reachable { get; }

    /// <summary>Calls go over a network and take their time: the game makes them through a CallQueue.</summary>
    bool IsRemote { get; }

    /// <summary>Where a store on this machine was put that could not be read; none when all was well.</summary>
    string? DamagedCopy { get; }

    /// <summary>Why the store on this machine last failed; none again after a write that worked.</summary>
    StoreFault StoreFault { get; }

    ServiceResult Start();

    /// <summary>For log-out and closing: all calls that are under way or still to come share one short deadline, and fail at once after it.</summary>
    void BeginClosing();

    // Accounts. The client keeps the session token of the last login on the device. A login answers with "gamer_id" and "token".
    ServiceResult LoginCustom(string id, string password, string extra);
    ServiceResult SignUpCustom(string id, string password, string extra);
    ServiceResult LoginWithToken();
    ServiceResult LoginFederated(string idToken, string federation, string extra);
    ServiceResult ChangeToFederated(string idToken, string federation);
    ServiceResult Logout();
    ServiceResult GetUserInfo();
    ServiceResult CreateNickname(string nickname);

    /// <summary>Only the cleared nickname "0" can be shared, whatever the caller allows.</summary>
    ServiceResult UpdateNickname(string nickname, bool allowDuplicate);

    ServiceResult FindAccount(string nickname);
    ServiceResult GetSignInHash();

    // Rows. A player has one row in each table; only the ranking tables can be read by others.
    ServiceResult ReadRows(string table);
    ServiceResult InsertRow(string table, Columns columns);
    ServiceResult UpdateRow(string table, string inDate, Columns columns);
    ServiceResult DeleteRow(string table, string inDate);
    ServiceResult ReadPublicRows(string table, string account);

    ServiceResult GetRankings();
    ServiceResult GetOwnRank(string uuid);
    ServiceResult GetTopRanks(string uuid, int count);

    ServiceResult GetTime();
    ServiceResult GetStatus();
    ServiceResult GetLatestVersion();
    ServiceResult GetNotices();
    ServiceResult GetCharts();
    ServiceResult InsertLog(string type, Columns columns);

    ServiceResult GetPosts();

    /// <summary>The claim is an id made on the device. The same one succeeds again, as when an answer was lost; any other gets 404.</summary>
    ServiceResult ReceivePost(string inDate, string claim);

    // Public chat. Listed words are always masked. Events wait until they are polled; a lost connection comes as the own session leaving with an error.
    ServiceResult GetChatStatus();
    ServiceResult GetChatChannels();
    ServiceResult JoinChat(string host, ushort port, string uuid);
    ServiceResult LeaveChat();
    ServiceResult SendChat(string text);

    /// <summary>The player's own session in the channel; its number is 0 while there is none.</summary>
    ChatSession OwnChatSession { get; }

    void PollChat(IChatEvents events);
}
