/*
 * Registers the navigation, its configuration and its context in the game's container. The
 * navigation is built in a child scope that has its own canvas and screen factory, and only the
 * finished INavigation is handed to the parent. The configuration is read from the assets as soon
 * as Install runs, so they must be available by then.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.App;

public static class NavigationInstaller
{
    public static void Install(IAppContainer container)
    {
        container.RegisterInstance(Host.Current.Assets.Get<NavigationConfig>(NavigationConfig.Key)).As<INavigationConfig>();
        container.Register(RegisterNavigationFromChildContainer).As<INavigation, IDisposable>();
        container.Register<NavigationContext>().As<INavigationContext, IDisposable>().NonLazy<INavigationContext>();
    }

    // In the child scope, the navigation's canvas replaces the canvas of the game's own screens.
    private static INavigation RegisterNavigationFromChildContainer(IAppResolver resolver) => resolver.CreateScope(child =>
    {
        child.RegisterComponentInHierarchy<UiNavigationParameters>();
        child.Register(scope =>
        {
            // The canvas belongs to a component in the scene hierarchy, so that component must
            // exist when the canvas is resolved.
            var canvas = scope.Resolve<UiNavigationParameters>().Canvas;
            // The canvas has to outlive the level scenes that are loaded and unloaded during the
            // game.
            canvas.Object.KeepAcrossSceneLoads();
            return canvas;
        });
        child.Register<NavigationScreenFactory>(AppContainerScope.Cached).As<INavigationScreenFactory>();
        child.Register<Navigation>(AppContainerScope.Cached).As<INavigation>();
        child.RegisterNonLazyResolver();
    }).Resolve<INavigation>();
}
