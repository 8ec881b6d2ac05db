/*
 * Registers the developers' consoles, the information overlay and the helpers around them. The
 * overlay consists of one view, a container presenter and a series of small presenters that share
 * the IDebugInfoPresenter interface. The consoles likewise share IDeveloperConsole, so a new page
 * or a new overlay entry needs only one more registration under the right interface. Install
 * receives the key of the view's template through Data.
 */
using Skirmish.Data.Debugging;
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
    /// <summary>
    /// Only registers. Apart from the tool marked NonLazy, the objects come into being when they
    /// are requested, which allows them to depend on services that other installers add.
    /// </summary>
    public static void Install(IAppContainer container, Data data)
    {
        container.Register<DevLogLocalRepository>().As<IDevLogRepository>();
        container.Register<DebugRepository>().As<IDebugRepository>();
        RegisterView(container, data);
        // Registered without an interface, so it is requested by its class.
        container.Register<DeveloperSwitches>();
        // The class is listed beside IDisposable so that it can be requested directly and is also
        // found when disposables are collected.
        container.Register<DebugModeObserver>().As<DebugModeObserver, IDisposable>();
        container.Register<DebugService>().As<IDebugService>();
        container.Register<DebugInitializable>();
        InstallOverlay(container);
        container.Register<CloudSaveDeveloperConsole>().As<IDeveloperConsole>();
        container.Register<RemoteServicesDeveloperConsole>().As<IDeveloperConsole>();
        container.Register<UtilsDeveloperConsole>().As<IDeveloperConsole>();
        container.Register<LogsDeveloperConsole>().As<IDeveloperConsole>();
        container.Register<RelicSummonDeveloperConsole>().As<IDeveloperConsole>();
        // Nothing has to ask for this tool, so NonLazy ensures that it is created.
        container.Register<NavigationDebugger>().As<NavigationDebugger, IDisposable>().NonLazy<NavigationDebugger>();

        container.Register<RaceEventDebugMediator>();
        container.Register<DebugRenderer>();
    }

    /// <summary>
    /// The template is instantiated inside the factory, when the view is first resolved, and not
    /// during installation.
    /// </summary>
    private static void RegisterView(IAppContainer container, Data data) => container.Register(_ =>
    {
        var view = Host.Current.Assets.Instantiate<DebugInfoContainerView>(data.View);
        // Without this the view would be destroyed with the scene in which it was created.
        view.Object.KeepAcrossSceneLoads();
        view.Object.Name = "DebugView";
        // The overlay starts hidden, and whoever shows it has to activate the object.
        view.Object.SetActive(false);
        return view;
    }).As<IDebugInfoContainerView>();

    /// <summary>
    /// The first presenter is registered as an ordinary IPresenter and stands for the overlay as a
    /// whole. The others are its single entries.
    /// </summary>
    private static void InstallOverlay(IAppContainer container)
    {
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

    /// <param name="View">The key of the information overlay's template.</param>
    public sealed record Data(string View);
}
