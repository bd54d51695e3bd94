using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The daily reminders for a player who is away, at 12:10 and at 19:10.</summary>
public sealed class Kb_Notification : Component
{
    public enum PUST_TIME { TIME12_10, TIME19_10 }

    const int Soonest = 900, Day = 86400, Soon = 5;

    static readonly Color blue = new(0, 0.6f, 1);

    /// <summary>None: this machine shows nothing while the game is closed.</summary>
    public static INotificationScheduler? Scheduler { get; set; }

    /// <summary>The next time by the player's clock, and once more a day later; neither if it is close or has just passed.</summary>
    public static void Push(PUST_TIME _pushTime, string _pushName, string _pushText)
    {
        DateTime now = Manager.Instance.GetCurrentTime().ToLocalTime();
        int hour = _pushTime == PUST_TIME.TIME19_10 ? 19 : 12;
        DateTime day = now.Hour > hour ? now.Date.AddDays(1) : now.Date;
        int seconds = (int)Math.Ceiling((day.AddHours(hour).AddMinutes(10) - now).TotalSeconds);
        if (seconds <= Soonest) return;
        Schedule(seconds, _pushName, _pushText, LocalNotification.ICON.Bell, blue, true);
        Schedule(seconds + Day, _pushName, _pushText, LocalNotification.ICON.Bell, blue, true);
    }

    public static void CancelAll() => Scheduler?.CancelAll();

    // For buttons of a test window: how each kind looks.
    [Agreed]
    public void ScheduleSimple() =>
        Schedule(Soon, "NotificationSimple", "Customize icon and color", LocalNotification.ICON.Bell, new(1, 0.3f, 0.15f), false);

    [Agreed] public void ScheduleNormal() => Schedule(Soon, "Notification", "Notification with app icon", LocalNotification.ICON.Message, blue, true);

    [Agreed]
    public void ScheduleCustom() => Scheduler?.Schedule(new()
    {
        Delay = Soon, Title = "Custom notification", Text = "Message", Ticker = "Ticker", Sound = true, Vibration = true, Light = true,
        SmallIcon = LocalNotification.ICON.Heart, Color = new(0, 0.5f, 0), LargeIcon = LocalNotification.AppIcon
    });

    static void Schedule(int delay, string title, string text, LocalNotification.ICON icon, Color color, bool appIcon) => Scheduler?.Schedule(new()
    {
        Delay = delay, Title = title, Text = text, SmallIcon = icon, Color = color, LargeIcon = appIcon ? LocalNotification.AppIcon : ""
    });
}
