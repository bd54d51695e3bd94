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
            int printed = SaveAndKill(TimeSpan.FromMilliseconds(Random.Shared.Next(60)));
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

    /// The last number that the killed program said was saved.
    int SaveAndKill(TimeSpan after)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, folder]) { RedirectStandardOutput = true })!;
        string last = game.StandardOutput.ReadLine() ?? "0";
        Thread.Sleep(after);
        game.Kill();
        string rest = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        // a line without its end may be half a number
        string[] lines = rest.Split('\n')[..^1];
        return int.Parse(lines.Length > 0 ? lines[^1] : last);
    }
}
