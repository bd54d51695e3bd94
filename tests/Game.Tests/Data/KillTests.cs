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
    [Trait("Speed", "Slow")]
    public void A_game_killed_at_any_moment_has_saved_whole_frames_and_lost_none()
    {
        Log.Clear();
        int before = 0;
        for (int kill = 0; kill < 15; kill++)
        {
            int printed = StartAndKill(1, Random.Shared.Next(60))[0];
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

    /// Leaves the folder as a second kill would.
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

    /// From the first start over login, menu and stage to the result and back, again and again.
    [Fact]
    [Trait("Speed", "Slow")]
    public void A_player_killed_anywhere_on_his_way_finds_all_that_he_was_shown_to_own()
    {
        int[] owned = new int[5];
        for (int kill = 0; kill < 8 || owned[2] == 0; kill++)
        {
            // some die on their way to the stage, the others in it or behind it
            int[] shown = StartAndKill(kill % 4 == 0 ? 0 : 1 + Random.Shared.Next(40), Random.Shared.Next(kill % 4 == 0 ? 2000 : 300), "game");
            if (shown.Length > 0) owned = shown;
            if (kill % 2 == 0) continue;
            Log.Clear();
            Program.GoToMenu(folder);
            int[] found = Program.Owned();
            Assert.True(owned.Zip(found).All(pair => pair.First <= pair.Second), $"kill {kill}: he owned {string.Join(' ', owned)} and found {string.Join(' ', found)}");
            Assert.Equal(0, Log.Errors);
            Session.End();
        }
    }

    /// Kills the program so long after it has printed some lines of what it owns, and gives the last one; nothing when there was none.
    int[] StartAndKill(int lines, int milliseconds, string what = "")
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, folder, what]) { RedirectStandardOutput = true })!;
        string printed = "";
        while (lines > 0 && game.StandardOutput.ReadLine() is { } line)
        {
            if (!line.StartsWith(Program.Owns, StringComparison.Ordinal)) continue;
            printed = line;
            lines--;
        }
        Thread.Sleep(milliseconds);
        game.Kill();
        string rest = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        // a line without its end may be half a number
        string last = rest.Split('\n')[..^1].LastOrDefault(line => line.StartsWith(Program.Owns, StringComparison.Ordinal)) ?? printed;
        return [.. last[Math.Min(Program.Owns.Length, last.Length)..].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
    }
}
