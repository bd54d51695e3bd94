namespace Nightward.Service;

/// <summary>How a service runs: its store's folder (none keeps it in memory) and the game's content folder.</summary>
public sealed record ServiceSetup(string Folder, string ContentFolder)
{
    /// <summary>A server's own sheets. With them the service is one for many: chat is on, and the authored rankers stay away.</summary>
    public string? OperatorFolder { get; init; }

    public Func<DateTime> Clock { get; init; } = () => DateTime.UtcNow;

    public bool TestAccounts { get; init; }

    /// <summary>Without them nobody signs in with an identity.</summary>
    public IIdentities? Identities { get; init; }

    public string StoreFile => Folder == "" ? Database.InMemory : Path.Combine(Folder, "service.db");
}
