using Skirmish.Debug;
using Skirmish.Debug.Menu;
using Skirmish.Debug.Overlay;
using Skirmish.Debug.Pages;
using Skirmish.Events.Race;
using Skirmish.Framework.Container;
using Skirmish.Framework.Presenters;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.App;

/// <summary>Registers the developers' tools. The cheats use services of every feature, so they are resolved last.</summary>
public static class DebugInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<DebugModeObserver>().As<DebugModeObserver, IDisposable>();
        container.Register<DebugInitializable>();
        InstallOverlay(container);
        container.Register<CloudSaveDeveloperConsole>().As<IDeveloperConsole>();
        container.Register<RemoteServicesDeveloperConsole>().As<IDeveloperConsole>();
        container.Register<UtilsDeveloperConsole>().As<IDeveloperConsole>();
        container.Register<LogsDeveloperConsole>().As<IDeveloperConsole>();
        container.Register<RelicSummonDeveloperConsole>().As<IDeveloperConsole>();
        container.Register<NavigationDebugger>().As<NavigationDebugger, IDisposable>().NonLazy<NavigationDebugger>();

        container.Register<RaceEventDebugMediator>();
        container.Register<DebugRenderer>();
    }

    private static void InstallOverlay(IAppContainer container)
    {
        container.Register(_ => RegisterView()).As<IDebugInfoContainerView>();
        container.Register<DebugInfoContainerPresenter>().As<IPresenter>();
        container.Register<MemoryInfoPresenter>().As<IDebugInfoPresenter>();
        container.Register<GitDataInfoPresenter>().As<IDebugInfoPresenter>();
        container.Register<FPSDebugInfoPresenter>().As<IDebugInfoPresenter>();
        container.Register<BuildNumberInfoPresenter>().As<IDebugInfoPresenter>();
        container.Register<ConfigVersionInfoPresenter>().As<IDebugInfoPresenter>();
        container.Register<RemoteServicesInfoPresenter>().As<IDebugInfoPresenter>();
        container.Register<TimeWithOffsetPresenter>().As<IDebugInfoPresenter>();
        container.Register<TimeWithoutOffsetPresenter>().As<IDebugInfoPresenter>();
    }

    private static DebugInfoContainerView RegisterView()
    {
        var view = Host.Current.Assets.Instantiate<DebugInfoContainerView>("Console/InfoOverlay");
        view.Object.KeepAcrossSceneLoads();
        return view;
    }
}
