/*
 * Binds the subscription repository and service to their interfaces, so that consumers need to
 * know only the interfaces.
 */
using Skirmish.Framework.Container;

namespace Skirmish.Economy.Subscriptions;

public sealed class SubscriptionInstaller : IAppInstaller
{
    public void InstallBindings(IAppContainer container)
    {
        container.Register<SubscriptionRepository>().As<ISubscriptionRepository>();
        container.Register<SubscriptionService>().As<ISubscriptionService>();
    }
}
