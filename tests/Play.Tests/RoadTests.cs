using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Nightward.Play.Tests;

/// <summary>The program as a new player meets it, in a real window.</summary>
public sealed class RoadTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("nightward").FullName;

    /// <summary>Kept for whoever wants to look at the stations.</summary>
    static readonly string pictures = Path.Combine(AppContext.BaseDirectory, "pictures");

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void A_new_player_clears_the_first_stage_and_finds_it_all_saved_the_next_day()
    {
        if (Directory.Exists(pictures)) Directory.Delete(pictures, true);
        Directory.CreateDirectory(pictures);

        var night = Play("first-night.txt");
        Assert.Equal(("1_Menu", 0, 1000), (Text(night[0], "scene"), Number(night[0], "stage"), Number(night[0], "money")));
        Assert.Equal(("StageComplete", 4), (Text(night[1], "mode"), Number(night[1], "stars")));
        int money = Number(night[1], "money");
        Assert.True(money > 1000, "no coin was taken");
        Assert.Equal(("1_Menu", 1, money), (Text(night[2], "scene"), Number(night[2], "stage"), Number(night[2], "money")));

        var day = Play("next-day.txt");
        Assert.Equal((1, 0, money), (Number(day[0], "stage"), Number(day[0], "stars"), Number(day[0], "money")));
        Assert.Equal((0, 4), (Number(day[1], "stage"), Number(day[1], "stars")));

        string[] shots = Directory.GetFiles(pictures);
        Assert.Equal(13, shots.Length);
        // one plain colour would take a few thousand bytes
        Assert.All(shots, shot => Assert.True(new FileInfo(shot).Length > 30000, $"{shot} shows nothing"));
    }

    /// <summary>Runs a script and gives the states that it wrote.</summary>
    List<JsonElement> Play(string script, [CallerFilePath] string here = "")
    {
        script = Path.Combine(Path.GetDirectoryName(here)!, "Scripts", script);
        var start = ProgramRun.With("--data", data, "--seed", "5", "--fps", "30", "--script", script);
        start.WorkingDirectory = pictures;
        var run = ProgramRun.Of(start);
        Assert.True(run.ExitCode == 0, run.Errors);
        return run.States;
    }

    static string Text(JsonElement state, string name) => state.GetProperty(name).GetString()!;

    static int Number(JsonElement state, string name) => state.GetProperty(name).GetInt32();
}
