using System.Globalization;
using System.Text.Json;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>How the service is asked. A question to a server runs on another thread: it may read nothing of the game but what was handed to it.</summary>
public sealed partial class BackEnd_Manager
{
    const int Malformed = 502;

    /// <summary>The longest that a frame waits for a server, where the player leaves and so one has to.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    IGameService service = null!;
    CallQueue calls = null!;

    /// <summary>The answer comes at the start of a later frame.</summary>
    void Ask(Func<IGameService, ServiceResult> question, Action<ServiceResult> answer) => calls.Ask(question, result =>
    {
        if (this) answer(Heeded(result));
    });

    /// <summary>The service inside the game answers in this frame, a server in a later one.</summary>
    void AskSoon(Func<IGameService, ServiceResult> question, Action<ServiceResult> answer) => Soon(question, result => answer(Heeded(result)));

    /// <summary>Here alone 401 is no more than a refusal.</summary>
    void AskLogin(Func<IGameService, ServiceResult> question, Action<ServiceResult> answer) =>
        Soon(s => Whole(question(s), login => Member(login, "gamer_id") != ""), login =>
        {
            NoteWait(login);
            answer(login);
        });

    void Soon(Func<IGameService, ServiceResult> question, Action<ServiceResult> answer)
    {
        if (!service.IsRemote) answer(question(service));
        else calls.Ask(question, result =>
        {
            if (this) answer(result);
        });
    }

    /// <summary>Whichever call learns that the session has ended raises the stop.</summary>
    ServiceResult Heeded(ServiceResult result)
    {
        if (CodeOf(result) == TokenExpired) EndSession();
        return result;
    }

    void EndSession() => (bERROR, ERROR_Num) = (true, TokenExpired);

    static Func<IGameService, ServiceResult> RowsOf(string table) => Listing(s => s.ReadRows(table));

    static Func<IGameService, ServiceResult> Listing(Func<IGameService, ServiceResult> question, string member = "rows") =>
        s => Whole(question(s), read => IsList(read.Body, member));

    static Func<IGameService, ServiceResult> Inserting(string table, Columns columns) => s => Whole(s.InsertRow(table, columns), row => row.InDate != "");

    static Func<IGameService, ServiceResult> Updating(string table, string inDate, Columns columns) => s => s.UpdateRow(table, inDate, columns);

    /// <summary>A success that lacks what was asked for is a failure: taken for "no row", it would have the player's row written over.</summary>
    static ServiceResult Whole(ServiceResult result, Func<ServiceResult, bool> isWhole) =>
        !result.Success || isWhole(result) ? result : new(false, Malformed.ToString(CultureInfo.InvariantCulture));

    static bool IsList(JsonElement document, string member) =>
        Has(document, member, JsonValueKind.Array) && document.GetProperty(member).EnumerateArray().All(row => row.ValueKind == JsonValueKind.Object);

    static bool Has(JsonElement document, string member, JsonValueKind kind) =>
        document.ValueKind == JsonValueKind.Object && document.TryGetProperty(member, out JsonElement value) && value.ValueKind == kind;

    static int CodeOf(ServiceResult result) =>
        int.TryParse(result.StatusCode, NumberStyles.Integer, CultureInfo.InvariantCulture, out int code) ? code : OwnEntry;

    /// <summary>A plain member of the answer, empty when it is missing.</summary>
    static string Member(ServiceResult result, string name) => result.Body.TryGetProperty(name, out JsonElement value) ? ServerRow.TextOf(value) : "";
}
