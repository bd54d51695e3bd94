namespace Nightward.Game;

/// Where the machine's own notifications are ordered.
public interface INotificationScheduler
{
    void Schedule(LocalNotification notification);

    /// All that this game ordered.
    void CancelAll();
}
