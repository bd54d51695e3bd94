using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using Nightward.Game;

namespace Nightward.Play;

/// <summary>Notifications of a Linux desktop: the user's service manager keeps the time and shows them, whether or not the game runs.</summary>
sealed class DesktopNotifications : INotificationScheduler
{
    const string Unit = "nightward-reminder-";

    /// <summary>By LocalNotification.ICON.</summary>
    static readonly string[] icons = ["appointment-soon", "alarm-symbolic", "x-office-calendar", "emblem-favorite", "mail-unread", "starred"];

    static readonly string[] programs = ["systemd-run", "systemctl", "notify-send"];

    Task orders = Task.CompletedTask;

    /// <summary>None where the manager doesn't run or a program is missing.</summary>
    public static DesktopNotifications? Find() =>
        programs.All(IsInstalled) && Path.Exists(Path.Combine(Variable("XDG_RUNTIME_DIR"), "systemd", "private")) ? new() : null;

    static bool IsInstalled(string program) => Variable("PATH").Split(Path.PathSeparator).Any(folder => File.Exists(Path.Combine(folder, program)));

    static string Variable(string name) => Environment.GetEnvironmentVariable(name) ?? "";

    public void Schedule(LocalNotification notification)
    {
        string time = DateTime.Now.AddSeconds(notification.Delay).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        Order("systemd-run", "--user", "--quiet", "--collect", $"--unit={Unit}{notification.Id}", $"--on-calendar={time}",
            "notify-send", "--app-name=Nightward", $"--icon={icons[(int)notification.SmallIcon]}", "--", Plain(notification.Title), Plain(notification.Text));
    }

    public void CancelAll() => Order("systemctl", "--user", "stop", $"{Unit}*.timer");

    /// <summary>The service manager would put variables in place of dollar signs.</summary>
    static string Plain(string text) => text.Replace("$", "$$");

    /// <summary>One after the other, and never in the way of a frame.</summary>
    void Order(string program, params string[] arguments) => orders = orders.ContinueWith(_ =>
    {
        try
        {
            using var running = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
            running.WaitForExit();
        }
        catch (Win32Exception) { }
    }, TaskScheduler.Default);

    internal void Wait() => orders.Wait();
}
