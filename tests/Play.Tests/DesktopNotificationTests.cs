using Nightward.Game;

namespace Nightward.Play.Tests;

public sealed class DesktopNotificationTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("notifications").FullName;
    readonly string path = Environment.GetEnvironmentVariable("PATH")!;
    readonly string? runtime = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR"), config = Environment.GetEnvironmentVariable("XDG_CONFIG_HOME");

    public DesktopNotificationTests()
    {
        Environment.SetEnvironmentVariable("XDG_RUNTIME_DIR", folder);
        Environment.SetEnvironmentVariable("XDG_CONFIG_HOME", Path.Combine(folder, "config"));
    }

    public void Dispose()
    {
        Environment.SetEnvironmentVariable("XDG_RUNTIME_DIR", runtime);
        Environment.SetEnvironmentVariable("XDG_CONFIG_HOME", config);
        Environment.SetEnvironmentVariable("PATH", path);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void They_are_there_where_the_service_manager_runs_and_all_programs_are()
    {
        Environment.SetEnvironmentVariable("PATH", folder);
        Directory.CreateDirectory(Path.Combine(folder, "systemd"));
        foreach (string needed in new[] { "systemctl", "notify-send", "systemd/private" })
        {
            Assert.Null(DesktopNotifications.Find());
            File.WriteAllText(Path.Combine(folder, needed), "");
        }
        Assert.NotNull(DesktopNotifications.Find());
    }

    /// <summary>A log-out takes all that is in no file, and the service manager reads a text in its own way.</summary>
    [Fact]
    public void A_reminder_lies_in_files_that_the_service_manager_understands_until_it_is_cancelled()
    {
        string orders = Path.Combine(folder, "orders"), shown = Path.Combine(folder, "shown"), units = Path.Combine(folder, "config", "systemd", "user");
        Program("systemctl", $"""echo "$@" >> '{orders}'""");
        Program("notify-send", $"""printf '%s|' "$@" > '{shown}'""");
        Environment.SetEnvironmentVariable("PATH", $"{folder}:{path}");
        Directory.CreateDirectory(units);
        File.WriteAllText(Path.Combine(units, "others.timer"), "");
        DateTime asked = DateTime.Now;
        var desktop = new DesktopNotifications();
        desktop.CancelAll();
        desktop.Schedule(new() { Id = 7, Delay = 86400, Title = "- 100% \"Come\" back", Text = "It's 5$ & ${HOME} \\ %h\nNow; \u0007or 'never'\r\n[Service]" });
        desktop.Wait();

        string timer = Path.Combine(units, "nightward-reminder-7.timer"), service = Path.ChangeExtension(timer, "service");
        Assert.Equal(["--user --quiet stop nightward-reminder-*.timer", "--user --quiet daemon-reload", "--user --quiet start nightward-reminder-7.timer"], File.ReadAllLines(orders));
        Assert.Equal(timer, File.ResolveLinkTarget(Path.Combine(units, "timers.target.wants", "nightward-reminder-7.timer"), true)?.FullName);
        Assert.InRange(DateTime.Parse(Line(timer, "OnCalendar=")), asked.AddDays(1).AddSeconds(-1), DateTime.Now.AddDays(1));
        Assert.Equal($$"""
            "{{folder}}/notify-send" "--app-name=Nightward" "--icon=appointment-soon" "--" "- 100%% \"Come\" back" "It's 5$$ & $${HOME} \\ %%h\nNow; or 'never'\n[Service]"
            """, Line(service, "ExecStart="));
        Assert.Equal(5, File.ReadAllLines(service).Count(line => line != ""));

        desktop.CancelAll();
        desktop.Wait();
        Assert.Equal(["others.timer"], Directory.GetFiles(units, "*", SearchOption.AllDirectories).Select(Path.GetFileName));
    }

    void Program(string name, string does)
    {
        string file = Path.Combine(folder, name);
        File.WriteAllText(file, $"#!/bin/sh\n{does}\n");
        File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    static string Line(string unit, string key) => Assert.Single(File.ReadAllLines(unit), line => line.StartsWith(key))[key.Length..];

    [Fact]
    public void A_desktop_without_them_is_no_problem()
    {
        Environment.SetEnvironmentVariable("PATH", folder);
        var desktop = new DesktopNotifications();
        desktop.CancelAll();
        desktop.Wait();
    }
}
