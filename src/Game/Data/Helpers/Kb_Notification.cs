using Nightward.Engine;

namespace Nightward.Game;

/// The daily reminders for a player who is away, at 12:10 and at 19:10.
public static class Kb_Notification
{
    public enum PUST_TIME { TIME12_10, TIME19_10 }

    const int Soonest = 900, Day = 86400;

    static readonly Color color = new(0, 0.6f, 1);

    /// How the device shows something later: after seconds, with title, text and the colour of its bell. None: it has no such thing.
    public static Action<int, string, string, Color>? Schedule { get; set; }

    /// Takes back all that is still to come.
    public static Action? Cancel { get; set; }

    /// The next time that is a good while ahead, and once more a day later.
    public static void Push(PUST_TIME _pushTime, string _pushName, string _pushText)
    {
        if (Schedule is null) return;
        DateTime now = Manager.Instance.GetCurrentTime();
        int hour = _pushTime == PUST_TIME.TIME19_10 ? 19 : 12;
        int seconds = (int)(now.Date.AddHours(hour).AddMinutes(10) - now).TotalSeconds;
        if (seconds <= Soonest) seconds += Day;
        Schedule(seconds, _pushName, _pushText, color);
        Schedule(seconds + Day, _pushName, _pushText, color);
    }

    public static void CancelAll() => Cancel?.Invoke();
}
