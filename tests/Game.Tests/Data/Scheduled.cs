namespace Nightward.Game.Tests;

/// The notifications that a desktop would show.
sealed class Scheduled : List<LocalNotification>, INotificationScheduler
{
    public void Schedule(LocalNotification notification) => Add(notification);
    public void CancelAll() => Clear();
}
