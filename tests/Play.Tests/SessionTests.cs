using System.Diagnostics;
using System.Globalization;

namespace Nightward.Play.Tests;

/// <summary>What tests and tools rely on: options, commands, exit codes and the two streams.</summary>
public sealed class SessionTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("nightward").FullName;
    int scripts;

    public void Dispose() => Directory.Delete(folder, true);

    [Theory]
    [InlineData("until scene 1_Menu 0.5", "", ":1: not reached in time: until scene 1_Menu 0.5")]
    [InlineData("# nothing\nclick btn_Nothing", "", ":2: no \"btn_Nothing\" is shown")]
    [InlineData("until shown btn_Login_SetDeviceId\nclick btn_Login_SetDeviceID", "", ":2: no \"btn_Login_SetDeviceID\" is shown (btn_Login_SetDeviceId?)")]
    [InlineData("shot a.png", "", ":1: there is no window")]
    [InlineData("key 1\nkey Spcae", "", ":2: unknown key \"Spcae\" (Space?)")]
    [InlineData("key 27", "", ":1: unknown key \"27\"")]
    [InlineData("down 10 5 5", "", ":1: pointers are 0 to 9")]
    [InlineData("wait NaN", "", ":1: \"NaN\" is no number")]
    [InlineData("stage Alley", "", "goes with --dev")]
    [InlineData("", "--stage Alley", "goes with --dev")]
    [InlineData("menu 12", "", "goes with --dev")]
    [InlineData("menu 31", "--dev", ":1: the map has no stage 31")]
    [InlineData("menu 12\nclick go_btn_MenuList@0\nuntil shown go_Btn\nclick go_Btn", "--dev", ":4: \"go_Btn\" is shown 3 times: sc_Store_GachaBtn@2/go_Btn, ")]
    [InlineData("state", "--dev --stage Aley", "--stage:1: no stage \"Aley\" (Alley?)")]
    [InlineData("", "--language fr", "--language is one of")]
    [InlineData("", "--server localhost:8642", "--server needs an address")]
    [InlineData("", "--size 12", "--size needs")]
    [InlineData("", "--size 99999x99999", "7680x4320 at most")]
    [InlineData("", "--sheet clips/zombie_003+run99 none.png", "nothing of this name")]
    [InlineData("", "--sheet sounds/Weapom none.wav", "no sound's name begins with \"Weapom\"")]
    [InlineData("", "--sheet sounds/Bettle.bas none.wav", "no instrument \"bas\"")]
    public void A_session_that_goes_wrong_ends_with_1_and_says_why(string script, string options, string reason)
    {
        var run = ProgramRun.Of(Headless("data", script, options));
        Assert.Equal((1, ""), (run.ExitCode, run.Output));
        Assert.Contains(reason, run.Errors);
    }

    [Fact]
    public void A_folder_that_cannot_be_had_is_told_in_one_sentence()
    {
        // nobody can make a folder below a file
        string blocked = Path.Combine(folder, "file");
        File.WriteAllText(blocked, "");
        ProgramRun Run(ProcessStartInfo start)
        {
            (start.Environment["HOME"], start.Environment["XDG_DATA_HOME"]) = (blocked + "/home", blocked + "/data");
            return ProgramRun.Of(start);
        }
        void Tells(string sentence, ProcessStartInfo start)
        {
            var run = Run(start);
            Assert.Equal(1, run.ExitCode);
            Assert.Contains(sentence, Assert.Single(run.Errors.Trim().Split('\n')));
        }

        Assert.Equal(0, Run(Headless("data", "state")).ExitCode);
        Tells("--data needs the name of a folder", ProgramRun.With("--data", ""));
        Tells("can't be written", Headless("file/below", "state"));
        if (OperatingSystem.IsLinux()) Tells("can't be written", ProgramRun.With());
    }

    [Fact]
    public void The_same_seed_plays_the_same_fight_and_another_does_not()
    {
        const string Fight = "stage Alley\nplay 4\nstate\nplay 4\nstate\nplay 4\nstate\nplay 6\nstate";
        ProgramRun Play(string data, int seed) => ProgramRun.Of(Headless(data, Fight, $"--dev --seed {seed}"));
        ProgramRun first = Play("a", 3), again = Play("b", 3), other = Play("c", 4);
        Assert.True(first.ExitCode == 0, first.Errors);
        Assert.Equal(4, first.States.Count);
        Assert.Equal(first.Output, again.Output);
        Assert.NotEqual(first.Output, other.Output);
    }

    [Fact]
    public void A_second_game_is_refused_until_the_first_is_killed_and_time_does_not_go_back()
    {
        using (var first = Process.Start(Headless("data", "menu\nwait 300\nstate\nwait 1000000"))!)
        {
            try
            {
                Assert.StartsWith("{\"scene\":\"1_Menu\"", first.StandardOutput.ReadLine());
                var second = ProgramRun.Of(Headless("data", "state"));
                Assert.Equal((1, ""), (second.ExitCode, second.Output));
                Assert.Contains("Another game is using", second.Errors);
            }
            finally { first.Kill(); }
            // a player hears nothing of the game's log
            Assert.Equal("", first.StandardError.ReadToEnd());
            first.WaitForExit();
        }
        Assert.Equal(0, ProgramRun.Of(Headless("data", "until mode Map")).ExitCode);
        var latest = DateTime.Parse(File.ReadAllText(Path.Combine(folder, "data", "latest.time")), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
        Assert.True(latest > new DateTime(2026, 1, 1, 12, 5, 0), $"the clock stands at {latest:O}");
    }

    ProcessStartInfo Headless(string data, string script, string options = "")
    {
        string file = Path.Combine(folder, $"script{scripts++}.txt");
        File.WriteAllText(file, script);
        return ProgramRun.With(["--data", Path.Combine(folder, data), "--headless", "--fps", "30",
            "--script", file, .. options.Split(' ', StringSplitOptions.RemoveEmptyEntries)]);
    }
}
