namespace Nightward.Service;

/// <summary>The service inside the game's own process: one SQLite file in a folder, and the authored content beside the game.
/// A write is on the disk before it is reported as done. Without a folder all of it stays in memory.</summary>
public sealed class EmbeddedService(string folder, string contentFolder, Func<DateTime>? clock = null, IIdentities? identities = null) : ServiceClient
{
    Backend? backend;

    public override bool Started => backend != null;

    public override bool Reachable => true;

    public override bool IsRemote => false;

    Backend Backend => backend ?? throw new IOException("The service has not started.");

    private protected override string? KeptToken
    {
        get => Backend.Database.Get(() => Backend.Database.Text("select value from device where name = 'token'")).GetAwaiter().GetResult();
        set => Store(() => Backend.Database.Run("insert or replace into device(name, value) values('token', $0)", (object?)value ?? DBNull.Value));
    }

    public override ServiceResult Start() => Guard(() => Watch(writes: !Started, () =>
    {
        backend ??= new Backend(new ServiceSetup(folder, contentFolder)
        {
            Clock = clock ?? (() => DateTime.UtcNow),
            TestAccounts = true,
            Identities = identities
        });
        DamagedCopy = backend.DamagedCopy ?? DamagedCopy;
        return ServiceResult.Of(200);
    }));

    /// <summary>They lie beside the game for anybody to read, so no login is asked for.</summary>
    public override ServiceResult GetCharts() => Guard(() => Backend.ChartsAnswer());

    /// <summary>Reads one of the authored sheets without a service. What is wrong is thrown as InvalidDataException, with file and line.</summary>
    public static void CheckSheet(string contentFolder, string sheet)
    {
        string folder = Path.Combine(contentFolder, "service"), path = Path.Combine(folder, sheet);
        if (new OperatorSheets(folder).Files.FirstOrDefault(file => file.Path == path) is { } watched) watched.Refresh();
        else _ = new Rankers(folder).All;
    }

    public override void PollChat(IChatEvents events)
    {
        if (Inbox.Stay is { } stay) FetchChat(stay);
        base.PollChat(events);
    }

    /// <summary>For whoever owns the store: which tables the account uses. Players can't reach it.</summary>
    public ServiceResult SetAccess(string account, int type) => Guard(() =>
    {
        Store(() => Backend.Rows.SetAccess(account, type));
        return ServiceResult.Of(200);
    });

    public override void Dispose()
    {
        base.Dispose();
        backend?.Dispose();
        backend = null;
    }

    private protected override ServiceResult Send(Operation operation, Request request, string? token)
    {
        if (operation.Caller == Caller.Player)
        {
            if (Backend.AccountOf(token!) is not { } account) return ServiceResult.Failed(401, "The session has expired.");
            request.Account = account;
        }
        return Watch(writes: operation.Method != "GET", () => Backend.Answer(operation, request).GetAwaiter().GetResult());
    }

    /// <summary>Notes why the store fails, so that the game can tell the player what to do about it.</summary>
    ServiceResult Watch(bool writes, Func<ServiceResult> call)
    {
        try
        {
            ServiceResult result = call();
            if (writes && result.Success) StoreFault = StoreFault.None;
            return result;
        }
        catch (Exception fault)
        {
            if (StoreFaults.Of(fault) is not StoreFault.None and var why) StoreFault = why;
            throw;
        }
    }

    void Store(Action work) => Backend.Database.Do(work).GetAwaiter().GetResult();
}
