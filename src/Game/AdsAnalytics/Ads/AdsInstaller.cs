using Skirmish.Framework.Container;

namespace Skirmish.AdsAnalytics.Ads;

public static class AdsInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<WrapperAdsAdapter>().As<IAdsAdapter, IDisposable>();
        container.RegisterFromFactory((AdsServiceFactory factory) => factory.Create()).As<IAdsService>();
        container.Register<AdsLogsObserver>().As<AdsLogsObserver, IDisposable>().NonLazy<AdsLogsObserver>();
    }
}
