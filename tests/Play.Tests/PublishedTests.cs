using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Nightward.Play.Tests;

/// <summary>The game as it is handed on: a folder that needs neither the sources nor an SDK.</summary>
public sealed class PublishedTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("nightward").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact, Trait("Speed", "Slow")]
    public void A_published_game_plays_a_minute_from_another_folder()
    {
        string game = Path.Combine(folder, "game"), elsewhere = Directory.CreateDirectory(Path.Combine(folder, "elsewhere")).FullName;
        // it builds aside from the builds that other tests run, and leaves no server behind that would keep its output open
        var published = ProgramRun.Of(new("dotnet", ["publish", Beside("../../src/Play"), "--use-current-runtime", "--self-contained", "-o", game,
            "--artifacts-path", Path.Combine(folder, "build"), "-nodeReuse:false", "-p:UseSharedCompilation=false"])
        { RedirectStandardOutput = true, RedirectStandardError = true });
        Assert.True(published.ExitCode == 0, published.Output);

        var start = ProgramRun.With("--data", Path.Combine(folder, "data"), "--seed", "5", "--fps", "30", "--script", Beside("Scripts/handed-on.txt"));
        start.ArgumentList.RemoveAt(0);
        start.FileName = Path.Combine(game, OperatingSystem.IsWindows() ? "Nightward.exe" : "Nightward");
        start.WorkingDirectory = elsewhere;
        foreach (string name in start.Environment.Keys.Where(name => name == "PATH" || name.StartsWith("DOTNET")).ToList()) start.Environment.Remove(name);
        var run = ProgramRun.Of(start);
        Assert.True(run.ExitCode == 0, run.Errors);
        var state = Assert.Single(run.States);
        Assert.True(state.GetProperty("x").GetSingle() > 20, $"it came no further than {state}");
        Assert.True(new FileInfo(Path.Combine(elsewhere, "stage.png")).Length > 30000, "the picture shows nothing");
    }

    static string Beside(string path, [CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, path));
}
