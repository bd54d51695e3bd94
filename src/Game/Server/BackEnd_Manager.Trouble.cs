using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the player has to know about his saves. `SaveWarning` shows it.</summary>
public sealed partial class BackEnd_Manager
{
    const int BadRequest = 400, Forbidden = 403;

    /// <summary>Seconds until a call is repeated that the service has refused: only a change on its side lets it pass.</summary>
    const float RefusalTime = 20;

    /// <summary>The status code of each file or row that the service refused when it was last sent.</summary>
    readonly Dictionary<string, int> refusals = [];

    /// <summary>What happened to the saves at the start, as names of start-up texts. Each leaves when it has been shown.</summary>
    public List<string> SaveNews { get; } = [];

    /// <summary>The status code with which the service refuses to save; 0 while it doesn't.</summary>
    public int SaveRefusal => refusals.Count == 0 ? 0 : refusals.Values.First();

    /// <summary>The link of the running game; none in the first scene.</summary>
    public static BackEnd_Manager? Living => instance_ ? instance_ : null;

    /// <summary>Why the store of a service inside the game can't be written.</summary>
    public DiskFault StoreFault => service.StoreFault switch
    {
        Service.StoreFault.Full => DiskFault.Full,
        Service.StoreFault.ReadOnly => DiskFault.ReadOnly,
        _ => DiskFault.None
    };

    static bool IsRefusal(int code) => code is BadRequest or Forbidden or NotFound;

    void Tell(bool wasCut, bool wasReplaced)
    {
        if (wasCut) Tell("SaveMended");
        else if (wasReplaced) Tell("SaveReplaced");
    }

    void Tell(string news)
    {
        if (!SaveNews.Contains(news)) SaveNews.Add(news);
    }
}
