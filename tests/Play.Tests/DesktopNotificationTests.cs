using Nightward.Game;

namespace Nightward.Play.Tests;

public sealed class DesktopNotificationTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("notifications").FullName;
    readonly string path = Environment.GetEnvironmentVariable("PATH")!;

    public void Dispose()
    {
        Environment.SetEnvironmentVariable("PATH", path);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void They_are_there_where_the_service_manager_runs_and_all_programs_are()
    {
        string? runtime = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR");
        Environment.SetEnvironmentVariable("PATH", folder);
        Environment.SetEnvironmentVariable("XDG_RUNTIME_DIR", folder);
        try
        {
            Directory.CreateDirectory(Path.Combine(folder, "systemd"));
            foreach (string needed in new[] { "systemd-run", "systemctl", "notify-send", "systemd/private" })
            {
                Assert.Null(DesktopNotifications.Find());
                File.WriteAllText(Path.Combine(folder, needed), "");
            }
            Assert.NotNull(DesktopNotifications.Find());
        }
        finally { Environment.SetEnvironmentVariable("XDG_RUNTIME_DIR", runtime); }
    }

    [Fact]
    public void Old_reminders_go_before_new_ones_are_ordered()
    {
        string orders = Path.Combine(folder, "orders");
        foreach (string program in new[] { "systemd-run", "systemctl" })
        {
            string file = Path.Combine(folder, program);
            File.WriteAllText(file, $"#!/bin/sh\nprintf '%s|' {program} \"$@\" >> '{orders}'\necho >> '{orders}'\n");
            File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        Environment.SetEnvironmentVariable("PATH", $"{folder}:{path}");
        DateTime asked = DateTime.Now;
        var desktop = new DesktopNotifications();
        desktop.CancelAll();
        desktop.Schedule(new() { Id = 7, Delay = 86400, Title = "- Come back", Text = "It's 5$ & dark" });
        desktop.Wait();

        string[] lines = File.ReadAllLines(orders);
        Assert.Equal("systemctl|--user|stop|nightward-reminder-*.timer|", lines[0]);
        string time = lines[1].Split("|--unit=nightward-reminder-7|--on-calendar=")[1].Split('|')[0];
        Assert.InRange(DateTime.Parse(time), asked.AddDays(1).AddSeconds(-1), DateTime.Now.AddDays(1));
        Assert.EndsWith("|--|- Come back|It's 5$$ & dark|", lines[1]);
    }

    [Fact]
    public void A_desktop_without_them_is_no_problem()
    {
        Environment.SetEnvironmentVariable("PATH", folder);
        var desktop = new DesktopNotifications();
        desktop.CancelAll();
        desktop.Wait();
    }
}
