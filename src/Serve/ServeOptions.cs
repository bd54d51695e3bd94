namespace Nightward.Serve;

/// <summary>What the command line asks of the server.</summary>
public sealed record ServeOptions
{
    public const string Usage = """
        ./serve [options]        runs the game service for many players

          --data DIR       where the store and the operator's sheets lie
          --urls URL       where it listens, several with ";" between them; without it http://127.0.0.1:8642, for this machine alone
          --dev            lets test accounts and the stand-in for signing in come in: never on a server that strangers reach
          --find NICKNAME  tells a player's account key, for the sheets, and ends
        """;

    public string Data { get; init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Nightward Server");

    public string Urls { get; init; } = "http://127.0.0.1:8642";
    public bool Developer { get; init; }
    public string? Find { get; init; }
    public bool Help { get; init; }

    public string Content { get; init; } = FindContent();
    public Func<DateTime> Clock { get; init; } = () => DateTime.UtcNow;

    /// <summary>Where the running server tells what it does; nowhere when none.</summary>
    public Action<Microsoft.Extensions.Logging.ILoggingBuilder>? Logging { get; init; }

    public string Sheets => Path.Combine(Data, "sheets");

    /// <summary>Throws an ArgumentException that says what is wrong.</summary>
    public static ServeOptions Read(string[] words)
    {
        var options = new ServeOptions();
        for (int i = 0; i < words.Length; i++)
        {
            string Value() => ++i < words.Length && words[i] != "" ? words[i] : throw new ArgumentException($"{words[i - 1]} needs a value.");
            options = words[i] switch
            {
                "--data" => options with { Data = Path.GetFullPath(Value()) },
                "--urls" => options with { Urls = Value() },
                "--dev" => options with { Developer = true },
                "--find" => options with { Find = Value() },
                "--help" or "-h" => options with { Help = true },
                _ => throw new ArgumentException($"There is no option {words[i]}. --help tells them.")
            };
        }
        return options.Urls.Split(';').All(url => url.StartsWith("http://"))
            ? options : throw new ArgumentException("An address begins with http://. TLS is put in front: src/Serve/README.md tells how.");
    }

    static string FindContent()
    {
        string folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content", "service")))
            folder = Path.GetDirectoryName(folder)
                ?? throw new DirectoryNotFoundException("The game's content folder is neither beside the server nor above it.");
        return Path.Combine(folder, "content");
    }
}
