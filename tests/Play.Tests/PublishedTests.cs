using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Nightward.Play.Tests;

/// <summary>The game as it is handed on: a folder that needs neither the sources nor an SDK.</summary>
public sealed class PublishedTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("nightward").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_published_game_plays_a_minute_from_another_folder_and_names_a_damaged_file()
    {
        string game = Path.Combine(folder, "game"), elsewhere = Directory.CreateDirectory(Path.Combine(folder, "elsewhere")).FullName;
        // it builds aside from the builds that other tests run, and leaves no server behind that would keep its output open
        var published = ProgramRun.Of(new("dotnet", ["publish", Beside("../../src/Play"), "--use-current-runtime", "--self-contained", "-o", game,
            "--artifacts-path", Path.Combine(folder, "build"), "-nodeReuse:false", "-p:UseSharedCompilation=false"])
        { RedirectStandardOutput = true, RedirectStandardError = true });
        Assert.True(published.ExitCode == 0, published.Output);

        Assert.Equal([], WithoutLicence(game));
        File.AppendAllText(Path.Combine(game, "content", "controls.keys"), "\n# these are the player's to change\n");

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

        foreach (string name in new[] { "scenes/0_Logo.xml", "charts/Data_New.csv", "stages/NW2_Stage_3.stage", "shaders/body.glsl", "texts/Start.csv" })
        {
            string file = Path.Combine(game, "content", name);
            byte[] whole = File.ReadAllBytes(file);
            foreach (Action damage in new[] { () => File.WriteAllBytes(file, whole[..^20]), () => File.Delete(file) })
            {
                damage();
                run = ProgramRun.Of(start);
                Assert.Equal(1, run.ExitCode);
                Assert.Contains($"content/{name} is missing or has changed", run.Errors);
            }
            File.WriteAllBytes(file, whole);
        }

        string library = Directory.GetFiles(game, "*e_sqlite3.*").First(file => !file.Contains("provider"));
        File.Delete(library);
        Assert.Contains($"{Path.GetFileName(library)} is missing or has changed", ProgramRun.Of(start).Errors);
    }

    /// <summary>The packages that the program itself says it is made of, less those that its licences tell of.</summary>
    static List<string> WithoutLicence(string game)
    {
        string licences = File.ReadAllText(Path.Combine(game, "Licences.txt"));
        using var parts = JsonDocument.Parse(File.ReadAllText(Path.Combine(game, "Nightward.deps.json")));
        var packages = parts.RootElement.GetProperty("targets").EnumerateObject().SelectMany(target => target.Value.EnumerateObject())
            .Where(part => !part.Name.StartsWith("Nightward") && (part.Value.TryGetProperty("runtime", out _) || part.Value.TryGetProperty("native", out _)))
            .Select(part => part.Name.Replace("runtimepack.", "").Replace('/', ' ')).ToList();
        Assert.Contains(packages, name => name.StartsWith("Microsoft.NETCore.App.Runtime"));
        return packages.FindAll(name => !licences.Contains($"\n{name} by "));
    }

    [Fact]
    public void A_package_without_a_known_licence_is_not_handed_on()
    {
        void Package(string name, string licence)
        {
            Directory.CreateDirectory(Path.Combine(folder, name, "lib"));
            File.WriteAllText(Path.Combine(folder, name, "lib", name + ".dll"), "");
            File.WriteAllText(Path.Combine(folder, name, name + ".nuspec"), $"<package><metadata><id>{name}</id><version>1.2</version>{licence}</metadata></package>");
        }
        Package("Known", "<license type='expression'>MIT</license>");
        Package("Silent", "");
        Package("Odd", "<license type='expression'>Beerware</license>");
        string project = Path.Combine(folder, "some.proj");
        File.WriteAllText(project, $"""
            <Project>
              <PropertyGroup><IntermediateOutputPath>{folder}/</IntermediateOutputPath></PropertyGroup>
              <ItemGroup><ResolvedFileToPublish Include="*/lib/*.dll" AssetType="runtime" NuGetPackageId="some" /></ItemGroup>
              <Import Project="{Beside("../../licences/Licences.targets")}" />
            </Project>
            """);
        var run = ProgramRun.Of(new("dotnet", ["msbuild", project, "-t:AddLicences", "-nologo", "-nodeReuse:false"]) { RedirectStandardOutput = true, RedirectStandardError = true });
        Assert.Equal(1, run.ExitCode);
        Assert.Equal(2, run.Output.Split('\n', StringSplitOptions.RemoveEmptyEntries).Length);
        Assert.Contains("No licence text for the package Silent 1.2, which names none.", run.Output);
        Assert.Contains("No licence text for the package Odd 1.2: write Beerware.txt into licences/.", run.Output);
    }

    static string Beside(string path, [CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, path));
}
