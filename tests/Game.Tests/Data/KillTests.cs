using System.Diagnostics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class KillTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("nightward").FullName;

    public void Dispose()
    {
        Loop.Reset();
        Storage.Close();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_game_killed_at_any_moment_has_saved_whole_frames_and_lost_none()
    {
        Log.Clear();
        int before = 0;
        for (int kill = 0; kill < 15; kill++)
        {
            int printed = StartAndKill(Program.Owns, Random.Shared.Next(60))[^1][0];
            Program.Open(folder, out Data_Manager data);
            int saved = Program.Number(data);
            Assert.True(printed > before, "nothing was saved");
            Assert.InRange(saved, printed, printed + 1);
            Assert.Equal(0, Log.Errors);
            before = saved;
            if (kill % 2 == 0) Storage.Close();
            else Forget();
        }
    }

    /// <summary>Leaves the folder as a second kill would.</summary>
    void Forget()
    {
        string copy = folder + ".copy";
        Directory.CreateDirectory(Path.Combine(copy, "Nightward2"));
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            if (Path.GetFileName(file) != "lock") File.Copy(file, Path.Combine(copy, Path.GetRelativePath(folder, file)));
        Storage.Close();
        Directory.Delete(folder, true);
        Directory.Move(copy, folder);
    }

    /// <summary>From the first start over login, menu and stage to the result and back, again and again.</summary>
    [Fact]
    public void A_player_killed_anywhere_on_his_way_finds_all_that_he_was_shown_to_own()
    {
        // a station, and about how many milliseconds it lasts
        (string Station, int Lasts)[] kills =
        [
            ("Login", 300), ("Rows", 150), ("Rows", 150), ("Map", 80), ("GamePlay", 1500), ("GamePlay", 1500),
            ("StageComplete", 100), ("StageComplete", 0), ("Rows", 150), ("StageComplete", 400), ("StageComplete", 400), ("Back", 60)
        ];
        int[] owned = new int[5];
        string killed = "";
        foreach (var (station, lasts) in kills)
        {
            int delay = Random.Shared.Next(lasts);
            if (StartAndKill(Program.At + station, delay, "game") is not [var found, ..] shown) continue;
            Check(found);
            (owned, killed) = (shown[^1], $"{delay} ms into {station}");
        }
        Log.Clear();
        Program.GoToMenu(folder);
        Check(Program.Owned());
        Assert.Equal(0, Log.Errors);
        Session.End();
        Assert.True(owned is [> 1000, _, 2, > 0, > 0], $"he has gained no more than {string.Join(' ', owned)}");

        void Check(int[] found) =>
            Assert.True(owned.Zip(found).All(pair => pair.First <= pair.Second), $"killed {killed}, he owned {string.Join(' ', owned)} and found {string.Join(' ', found)}");
    }

    /// <summary>Kills the program so long after it has printed a line that begins so, and gives all that it has printed of what it owns.</summary>
    List<int[]> StartAndKill(string cue, int milliseconds, string what = "")
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, folder, what]) { RedirectStandardOutput = true })!;
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(3));
        using var overdue = patience.Token.Register(game.Kill);
        var lines = new List<string>();
        do lines.Add(game.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"the game did not come to \"{cue}\": {string.Join('\n', lines.TakeLast(5))}"));
        while (!lines[^1].StartsWith(cue, StringComparison.Ordinal));
        Thread.Sleep(milliseconds);
        game.Kill();
        // a line without its end may be half a number
        lines.AddRange(game.StandardOutput.ReadToEnd().Split('\n')[..^1]);
        game.WaitForExit();
        return [.. lines.Where(line => line.StartsWith(Program.Owns, StringComparison.Ordinal)).Select(line => line[Program.Owns.Length..].Split(' ').Select(int.Parse).ToArray())];
    }
}
