namespace Nightward.Game.Tests;

/// <summary>The notifications that a desktop would show.</summary>
sealed class Scheduled : List<LocalNotification>, INotificationScheduler
{
    public void Schedule(LocalNotification notification) => Add(notification);
    public void CancelAll() => Clear();
}
