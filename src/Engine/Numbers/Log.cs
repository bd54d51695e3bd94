namespace Nightward.Engine;

/// <summary>The game's log: lines for developers. Errors are counted, so that a scripted session can fail on them.</summary>
public static class Log
{
    static readonly HashSet<string> said = [];

    public static int Errors { get; private set; }
    public static string? FirstError { get; private set; }
    public static Action<string>? Written;

    /// <summary>The error stream also gets the lines that tell of nothing wrong.</summary>
    public static bool Talks { get; set; }

    public static void Info(string line)
    {
        if (Talks || Written != null) Write(line);
    }

    public static void Error(string line)
    {
        Errors++;
        FirstError ??= line;
        Write("error: " + line);
    }

    public static void Error(Exception error, string where) => Error($"{where}: {error}");

    /// <summary>For what would come back every frame.</summary>
    public static void Once(string line)
    {
        if (said.Add(line)) Write(line);
    }

    public static void Clear()
    {
        Errors = 0;
        FirstError = null;
        said.Clear();
    }

    static void Write(string line)
    {
        if (Written != null) Written(line);
        else Console.Error.WriteLine(line);
    }
}
