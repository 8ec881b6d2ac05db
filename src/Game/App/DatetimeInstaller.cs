using Skirmish.Backend.Services;
using Skirmish.Framework.Container;
using Skirmish.Framework.Datetime;
using Skirmish.Publisher;

namespace Skirmish.App;

public static class DatetimeInstaller
{
    public static void Install(IAppContainer container)
    {
        var syncParams = DatetimeSyncParams.Default.WithAwaitTime(5) with { SyncUrl = GameSettings.Current.TimeUrl };
        container.Register<DatetimeOffsetRepository>().As<IDatetimeStorage>();
        container.RegisterInstance(DatetimeParams.Default).As<IDatetimeParams>();
        container.RegisterInstance(syncParams).As<IDatetimeSyncParams>();
        container.Register<DatetimeService>().As<IDatetimeService>();
        container.Register<DatetimeSyncService>().As<IDatetimeSyncService>().NonLazy<IDatetimeSyncService>();

        var reachabilityConfig = GameSettings.Current.Server is { } server
            ? new InternetReachabilityConfig
            {
                CheckUrl = $"{new Uri(server.Address, "healthcheck")}",
                CheckTimeout = server.ProbeTimeout
            }
            : new InternetReachabilityConfig { CheckUrl = GameSettings.Current.ProbeUrl };
        container.RegisterInstance(reachabilityConfig).As<IInternetReachabilityConfig>();
        container.Register<InternetReachabilityService>()
            .As<IInternetReachabilityService, IDisposable>().NonLazy<IInternetReachabilityService>();
    }
}
