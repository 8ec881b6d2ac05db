/*
 * Holds the notifications in a dictionary keyed by their Id and, when disposed, disposes those
 * that implement IDisposable, such as TempNotification with its subscription.
 */
namespace Skirmish.LiveOps.Notifications;

public sealed class NotificationsService : INotificationsService
{
    private readonly Dictionary<string, INotification> notifications = [];

    public INotification Get(string id) => notifications[id];

    public void Register(INotification notification) => notifications[notification.Id] = notification;

    public void Dispose()
    {
        foreach (var notification in notifications.Values.OfType<IDisposable>()) notification.Dispose();
    }
}
