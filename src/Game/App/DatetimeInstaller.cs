/*
 * Sets up the game's clocks, the time synchronisation and the check for internet access. Settings
 * are registered as finished instances where they are known at once, and through a factory where
 * they depend on another service. The synchronisation and reachability services are created
 * without waiting for a first request.
 */
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Economy.Purchasing.Timers;
using Skirmish.Framework.Container;
using Skirmish.Framework.Datetime;
using Skirmish.Publisher;

namespace Skirmish.App;

public static class DatetimeInstaller
{
    public static void Install(IAppContainer container)
    {
        // The with expression copies the parameters and replaces only the address, so the other
        // defaults stay in force.
        var syncParams = DatetimeSyncParams.Default.WithAwaitTime(5) with { SyncUrl = GameSettings.Current.TimeUrl };
        container.Register<DatetimeOffsetRepository>().As<IDatetimeStorage>();
        container.RegisterInstance(DatetimeParams.Default).As<IDatetimeParams>();
        container.RegisterInstance(syncParams).As<IDatetimeSyncParams>();
        container.Register<SteadyClock>().As<SteadyClock, TimeProvider>();
        // PurchaseClock is static and cannot receive the clock by injection. The callback hands it
        // the time source as soon as the container is built, and it then reads the same
        // SteadyClock as the services.
        container.RegisterBuildCallback(resolver => PurchaseClock.SetSource(resolver.Resolve<SteadyClock>().GetUtcNow));
        container.Register<DatetimeService>().As<IDatetimeService>();
        container.Register<DatetimeSyncService>().As<IDatetimeSyncService>().NonLazy<IDatetimeSyncService>();

        // Deferred to a factory because the choice depends on IRemoteServicesConfig. The server is
        // probed, with its own timeout, only if both a server setting and a default connection
        // exist. If either is null, the general probe address is used and the timeout keeps its
        // default.
        container.Register(resolver => CreateReachabilityConfig(resolver.Resolve<IRemoteServicesConfig>()))
            .As<InternetReachabilityConfig, IInternetReachabilityConfig>();
        container.Register<InternetReachabilityService>()
            .As<IInternetReachabilityService, IDisposable>().NonLazy<IInternetReachabilityService>();
    }

    /// <summary>With a game server, the internet counts as reachable while that server answers.</summary>
    private static InternetReachabilityConfig CreateReachabilityConfig(IRemoteServicesConfig config) =>
        GameSettings.Current.Server is { } server && config.GetDefaultConnection() is { } connection
            ? new() { CheckUrl = connection.ConnectionParams.GetProbeUrl(), CheckTimeout = server.ProbeTimeout }
            : new() { CheckUrl = GameSettings.Current.ProbeUrl };
}
