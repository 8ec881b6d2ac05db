/*
 * Binds the notifications service in the app container and adds an initializer that hands the
 * injected notifications to it. Until Initialize has run, Get finds none of them, so lookups must
 * come later.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.LiveOps.Notifications;

public sealed class NotificationsServiceInstaller : IAppInstaller
{
    public void InstallBindings(IAppContainer container)
    {
        container.Register<NotificationsService>().As<INotificationsService, IDisposable>();
        container.Register<NotificationsInitializer>().As<IInitializable>();
    }
}

internal sealed class NotificationsInitializer(IEnumerable<INotification> notifications, INotificationsService service)
    : IInitializable
{
    public void Initialize()
    {
        foreach (var notification in notifications) service.Register(notification);
    }
}
