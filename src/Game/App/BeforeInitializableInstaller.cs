/*
 * Fills the container with the startup steps and the two objects that accompany them. The sequence
 * of registrations is the sequence of execution, so moving a line changes the startup.
 */
using Skirmish.App.Steps;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.App;

/// <summary>Registers the startup steps, which run sequentially in this order.</summary>
public static class BeforeInitializableInstaller
{
    public static void Install(IAppContainer container)
    {
        // This and the next registration are not steps, as they lack the step interface.
        // IDisposable is registered too, so that the token can be disposed along with the other
        // disposables.
        container.Register<StartupCancellationToken>().As<StartupCancellationToken, IDisposable>();
        container.Register<StartupCompletion>().As<StartupCompletion>();
        // A new step belongs after the steps whose results it uses and before those that rely on
        // it.
        container.Register<DataMigrationInitializable>().As<IBeforeInitializableAsync>();
        container.Register<StorageInitializer>().As<IBeforeInitializableAsync>();
        container.Register<DateTimeInitializer>().As<IBeforeInitializableAsync>();
        container.Register<InternetReachabilityInitializer>().As<IBeforeInitializableAsync>();
        container.Register<TarnWrapperInitializer>().As<IBeforeInitializableAsync>();
        container.Register<NavigationInitializable>().As<IBeforeInitializableAsync>();
        container.Register<DebugUserInitializable>().As<IBeforeInitializableAsync>();
        container.Register<CloudSaveInitializable>().As<IBeforeInitializableAsync>();
        container.Register<ProgressWarning.Observer>().As<IBeforeInitializableAsync>();
        container.Register<RemoteServicesInitializable>().As<IBeforeInitializableAsync>();
        container.Register<DebugDateTimeOffsetInitializable>().As<IBeforeInitializableAsync>();
    }
}
