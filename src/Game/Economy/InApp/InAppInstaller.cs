/*
 * Registers the store services in the container. The purchase service itself comes from a factory,
 * and the platform store behind it is LocalTestStore.
 */
using Skirmish.Economy.InApp.Billing;
using Skirmish.Economy.InApp.TestStore;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.Economy.InApp;

public static class InAppInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<PremiumInitializable>().As<IInitializable>();
        container.Register<InAppStorage>().As<IInAppStorage, IInAppStorageObservable>();
        container.Register<InAppConfig>().As<IInAppConfig>();
        container.Register<InAppAnalyticsProvider>().As<IInAppAnalyticsProvider>();
        // Its constructor attaches the listeners, so it has to be created even if no other class
        // asks for it. Otherwise paid purchases would find nobody to grant them.
        container.Register<InAppListenersContext>().As<IInAppListenersContext, IDisposable>().NonLazy<IInAppListenersContext>();
        container.Register<StoreCredit>();
        container.Register<LocalTestStore>().As<IBillingPlatform>();
        container.RegisterFromFactory((InAppServiceFactory factory) => factory.Create()).As<IInAppService>();
    }
}
