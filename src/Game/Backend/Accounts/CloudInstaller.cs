using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Engine.Device;
using Skirmish.Framework.Container;
using Skirmish.Publisher;
using Skirmish.Storage.Configs;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.Backend.Accounts;

/// <summary>Without a game server the content turns accounts and the cloud save off; with one they are always on.</summary>
public static class CloudInstaller
{
    private static bool HasServer => GameSettings.Current.Server != null;

    public static void Install(IAppContainer container)
    {
        container.Register(_ => ReadConnections());
        container.Register(_ => new SecureStore(Host.Current.Options.UserFolder, Host.Current.Log));
        container.Register<RemoteServicesStorage>();
        container.Register<ProgressEraser>();
        container.Register<RemoteServicesProvider>().As<IRemoteServicesProvider>();
        container.Register(_ => new SimulatedPlatformAccount(GameSettings.Current.PlatformUser)).As<IPlatformAccount>();
        container.Register<CrvRemoteServices>().As<IRemoteServices, IDisposable>();
        container.Register<GpgLoggerObserver>().As<GpgLoggerObserver, IDisposable>().NonLazy<GpgLoggerObserver>();
        container.Register<RemoteServicesSocket>().As<RemoteServicesSocket, IDisposable>();
        container.Register(resolver => ReadAuthentication(resolver.Resolve<IConfigDataService>()));
        container.Register(resolver => ReadCloudSave(resolver.Resolve<IConfigDataService>()));
        container.Register<RemoteServicesStorageProvider>();
        container.Register<CloudSaveServiceExtended>().As<ICloudSaveService, IDisposable>();
        container.Register<CloudSaveAnalytics>().NonLazy<CloudSaveAnalytics>();
        container.Register<RemoteServicesManager>().As<IRemoteServicesManager, IDisposable>();
        container.Register<RemoteServicesController>().NonLazy<RemoteServicesController>();
    }

    private static RemoteServicesConfig ReadConnections() =>
        GameSettings.Current.Server is { } server ? RemoteServicesConfig.Read(server) : new RemoteServicesConfig();

    private static AuthenticationConfig ReadAuthentication(IConfigDataService configs)
    {
        var config = configs.GetOrDefault<AuthenticationConfig>("authentication") ?? new AuthenticationConfig();
        return HasServer ? config with { IsEnable = true } : config;
    }

    private static CloudSaveRemoteConfig ReadCloudSave(IConfigDataService configs)
    {
        var config = configs.GetOrDefault<CloudSaveRemoteConfig>(CLOUD_SAVE_CONFIG) ?? new CloudSaveRemoteConfig();
        return HasServer ? config with { StrategyType = CloudSaveRemoteConfig.LocalFirst } : config;
    }
}
