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
            int printed = StartAndKill(1, Random.Shared.Next(60));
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

    [Fact]
    [Trait("Speed", "Slow")]
    public void A_player_killed_anywhere_on_his_way_finds_all_his_money_again()
    {
        int money = 0;
        for (int kills = 0; kills < 8 || money == 0; kills++)
        {
            money = Math.Max(money, StartAndKill(kills % 3, Random.Shared.Next(2000), "game"));
            if (kills % 4 < 3) continue;
            Log.Clear();
            Program.GoToMenu(folder);
            // each kill may have come between saving and printing
            Assert.InRange(Manager.Instance.GetBaseInfo(EnumList.BASEINFOTYPE.Money), money, money + kills + 1);
            Assert.Equal(0, Log.Errors);
            Session.End();
        }
    }

    /// Kills the program so long after it has printed some numbers, and gives the last one.
    int StartAndKill(int numbers, int milliseconds, string what = "")
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, folder, what]) { RedirectStandardOutput = true })!;
        string last = "0";
        for (; numbers > 0; numbers--) last = game.StandardOutput.ReadLine() ?? "0";
        Thread.Sleep(milliseconds);
        game.Kill();
        string rest = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        // a line without its end may be half a number
        string[] lines = rest.Split('\n')[..^1];
        return int.Parse(lines.Length > 0 ? lines[^1] : last);
    }
}
