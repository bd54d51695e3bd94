using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using Nightward.Game;

namespace Nightward.Play;

/// <summary>Notifications of a Linux desktop: the user's service manager keeps the time and shows them, whether or not the game runs. It finds them
/// in files, so they outlast a log-out. One whose time comes while the machine is off stays away: "Lunch break" is no word for the evening.</summary>
sealed class DesktopNotifications : INotificationScheduler
{
    const string Unit = "nightward-reminder-";

    /// <summary>By LocalNotification.ICON.</summary>
    static readonly string[] icons = ["appointment-soon", "alarm-symbolic", "x-office-calendar", "emblem-favorite", "mail-unread", "starred"];

    static readonly string[] programs = ["systemctl", "notify-send"];

    /// <summary>The manager finds in the first whatever it is asked for, and begins with each log-in what is linked in the second.</summary>
    readonly string units, begun;
    Task orders = Task.CompletedTask;

    internal DesktopNotifications()
    {
        units = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify), "systemd", "user");
        begun = Path.Combine(units, "timers.target.wants");
    }

    /// <summary>None where the manager doesn't run or a program is missing.</summary>
    public static DesktopNotifications? Find() =>
        programs.All(program => PathOf(program) is not null) && Path.Exists(Path.Combine(Variable("XDG_RUNTIME_DIR"), "systemd", "private")) ? new() : null;

    static string? PathOf(string program) => Variable("PATH").Split(Path.PathSeparator).Select(folder => Path.Combine(folder, program)).FirstOrDefault(File.Exists);

    static string Variable(string name) => Environment.GetEnvironmentVariable(name) ?? "";

    public void Schedule(LocalNotification notification)
    {
        string name = Unit + notification.Id, timer = name + ".timer";
        string time = DateTime.Now.AddSeconds(notification.Delay).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        string[] words = [PathOf("notify-send") ?? "notify-send", "--app-name=Nightward", $"--icon={icons[(int)notification.SmallIcon]}", "--",
            notification.Title, notification.Text];
        Order(() =>
        {
            Directory.CreateDirectory(begun);
            File.WriteAllText(Path.Combine(units, name + ".service"), $"""
                [Unit]
                Description=A reminder of Nightward

                [Service]
                Type=oneshot
                ExecStart={string.Join(' ', words.Select(Quoted))}

                """);
            File.WriteAllText(Path.Combine(units, timer), $"""
                [Unit]
                Description=The time for a reminder of Nightward

                [Timer]
                OnCalendar={time}

                """);
            File.CreateSymbolicLink(Path.Combine(begun, timer), "../" + timer);
            Call("start", timer);
        });
    }

    public void CancelAll() => Order(() =>
    {
        foreach (string folder in new[] { begun, units }.Where(Directory.Exists))
            foreach (string file in Directory.GetFiles(folder, Unit + "*")) File.Delete(file);
        Call("stop", $"{Unit}*.timer");
        Call("daemon-reload");
    });

    /// <summary>One word of a command line. The service manager would put something else in place of a dollar, a percent sign or a backslash.</summary>
    static string Quoted(string word) => '"' + string.Concat(word.Select(c => c switch
    {
        '"' or '\\' => $"\\{c}",
        '$' or '%' => $"{c}{c}",
        '\n' => "\\n",
        _ => char.IsControl(c) ? "" : $"{c}"
    })) + '"';

    /// <summary>One after the other, and never in the way of a frame.</summary>
    void Order(Action work) => orders = orders.ContinueWith(_ =>
    {
        try { work(); }
        catch (Exception refused) when (refused is Win32Exception or IOException or UnauthorizedAccessException) { }
    }, TaskScheduler.Default);

    static void Call(params string[] words)
    {
        using var running = Process.Start(new ProcessStartInfo("systemctl", ["--user", "--quiet", .. words]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        running.WaitForExit();
    }

    internal void Wait() => orders.Wait();
}
