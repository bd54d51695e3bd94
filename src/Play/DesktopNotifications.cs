using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using Nightward.Game;

namespace Nightward.Play;

/// Notifications of a Linux desktop: the user's service manager keeps the time and shows them, whether or not the game runs.
/// Where it is missing, nothing happens.
sealed class DesktopNotifications : INotificationScheduler
{
    const string Unit = "nightward-reminder-";

    /// By LocalNotification.ICON.
    static readonly string[] icons = ["appointment-soon", "alarm-symbolic", "x-office-calendar", "emblem-favorite", "mail-unread", "starred"];

    Task orders = Task.CompletedTask;

    public void Schedule(LocalNotification notification)
    {
        string time = DateTime.Now.AddSeconds(notification.Delay).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        Order("systemd-run", "--user", "--quiet", "--collect", $"--unit={Unit}{notification.Id}", $"--on-calendar={time}",
            "notify-send", "--app-name=Nightward", $"--icon={icons[(int)notification.SmallIcon]}", "--", Plain(notification.Title), Plain(notification.Text));
    }

    public void CancelAll() => Order("systemctl", "--user", "stop", $"{Unit}*.timer");

    /// The service manager would put variables in place of dollar signs.
    static string Plain(string text) => text.Replace("$", "$$");

    /// One after the other, and never in the way of a frame.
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
