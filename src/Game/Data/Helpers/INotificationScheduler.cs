namespace Nightward.Game;

/// <summary>Where the machine's own notifications are ordered.</summary>
public interface INotificationScheduler
{
    void Schedule(LocalNotification notification);

    /// <summary>All that this game ordered.</summary>
    void CancelAll();
}
