/*
 * Registers the services for accounts, remote connection and cloud save in the app's container.
 * Where a service needs values from the host or the game settings, it is registered with a lambda,
 * which reads them when the container calls it and not while Install runs. Other classes are
 * registered by type, many under an interface through which the rest of the game can ask for them.
 */
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Engine.Device;
using Skirmish.Framework.Container;
using Skirmish.Publisher;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts;

public static class CloudInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register(_ => ReadConnections()).As<IRemoteServicesConfig>();
        // Host.Current must be set before the container creates the store, which takes its folder
        // and log from there.
        container.Register(_ => new SecureStore(Host.Current.Options.UserFolder, Host.Current.Log));
        container.Register<RemoteServicesStorage>().As<IRemoteServicesStorage>();
        container.Register<RemoteServicesCheats>().As<IRemoteServicesCheats>().NonLazy<IRemoteServicesCheats>();
        container.Register<ProgressEraser>();
        container.Register<RemoteServicesProvider>().As<IRemoteServicesProvider>();
        // The platform account is a simulated one, made from the user in the game settings.
        container.Register(_ => new SimulatedPlatformAccount(GameSettings.Current.PlatformUser)).As<IPlatformAccount>();
        container.Register<CrvRemoteServices>().As<IRemoteServices, IDisposable>();
        container.Register<GpgLoggerObserver>().As<GpgLoggerObserver, IDisposable>().NonLazy<GpgLoggerObserver>();
        container.Register<RemoteServicesSocket>().As<IRemoteServicesSocket, IDisposable>();
        container.Register<RemoteServicesStorageProvider>().As<RemoteServicesStorageProvider, IStorageProvider>();
        container.Register<CloudSaveServiceExtended>().As<ICloudSaveService, IDisposable>();
        container.Register<CloudSaveAnalytics>().NonLazy<CloudSaveAnalytics>();
        container.Register<RemoteServicesManager>().As<IRemoteServicesManager, IDisposable>();
        container.Register<RemoteServicesController>()
            .As<RemoteServicesController, IDisposable>().NonLazy<RemoteServicesController>();
    }

    /// <summary>
    /// Without a server in the settings, the result is a config with its default values and not
    /// null.
    /// </summary>
    private static RemoteServicesConfig ReadConnections() =>
        GameSettings.Current.Server is { } server ? RemoteServicesConfig.Read(server) : new RemoteServicesConfig();
}
