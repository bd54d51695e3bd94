namespace Nightward.Service;

/// How a service runs: its store's folder (none keeps it in memory) and the game's content folder.
public sealed record ServiceSetup(string Folder, string ContentFolder)
{
    /// A server's own sheets. With them the service is one for many: chat is on, and the authored rankers stay away.
    public string? OperatorFolder { get; init; }

    public Func<DateTime> Clock { get; init; } = () => DateTime.UtcNow;

    public bool TestAccounts { get; init; }

    /// Without them nobody signs in with an identity.
    public IIdentities? Identities { get; init; }

    public string StoreFile => Folder == "" ? Database.InMemory : Path.Combine(Folder, "service.db");
}
