namespace Skirmish.LiveOps.Notifications;

public interface INotificationsService : IDisposable
{
    /// <summary>Throws if the id was never registered.</summary>
    INotification Get(string id);

    /// <summary>Replaces an earlier notification with the same id.</summary>
    void Register(INotification notification);
}
