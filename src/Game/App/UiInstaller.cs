/*
 * Registers the game's screens and the services around them in the app container. Install is the
 * entry point and calls the private helpers, which group the registrations by purpose. The
 * navigation is built apart, in a child scope with its own canvas, and only the finished
 * INavigation is handed back to the parent container. Some types are registered by class, others
 * by interface, and code elsewhere resolves them by exactly those types.
 */
using Skirmish.App.Observers;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Debug.Startup;
using Skirmish.Framework.Container;
using Skirmish.Framework.Meta;
using Skirmish.Framework.Presenters;
using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Conditions;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Accounts.CloudSave;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.Vips;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Activities;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Screens.Loading;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.App;

public static class UiInstaller
{
    /// <summary>
    /// `data` is only passed through to DebugInstaller.
    /// </summary>
    public static void Install(IAppContainer container, DebugInstaller.Data data)
    {
        container.RegisterComponentInHierarchy<UiSceneParameters>();
        // The factory takes its canvas from UiSceneParameters, hence the component registered
        // above.
        container.RegisterFromFactory((UiCanvasInstallerFactory factory) => factory.GetCanvas());
        // Passed as a delegate, so the child scope is created when the container asks for the
        // navigation, not during Install.
        container.Register(RegisterNavigationFromChildContainer).As<INavigation, IDisposable>();
        InstallControllers(container);
        container.Register<NavigationContext>().As<INavigationContext, IDisposable>().NonLazy<INavigationContext>();
        container.Register<ContainerLayoutFactory>().As<ILayoutFactory>();
        container.Register<LayoutsManager>().As<ILayoutsManager, IInitializable, IDisposable>();
        // Listed under its own class as well, because Bootstrap takes the concrete UiController in
        // its constructor.
        container.Register<UiController>().As<UiController, ITopLayoutSource, IDisposable>();
        container.Register<TutorialCanvasContainer>().As<TutorialCanvasContainer, IInitializable>();
        // Registered only for its start and its disposal, so other code has no contract of its own
        // to ask for.
        container.Register<InterruptedInAppOfferReceiveInitializer>().As<IInitializable, IDisposable>();
        PresentersInstaller.Install(container);
        container.Register<VipIconPresenter>().As<IPresenter>();
        LayoutRestrictionsInstaller.Install(container);
        InstallScreenServices(container);
        DebugInstaller.Install(container, data);
    }

    // In the child scope, the navigation's canvas replaces the canvas of the game's own screens.
    private static INavigation RegisterNavigationFromChildContainer(IAppResolver resolver) => resolver.CreateScope(child =>
    {
        child.RegisterComponentInHierarchy<UiNavigationParameters>();
        // The canvas is prepared when the child scope resolves it, before the navigation can
        // receive it.
        child.Register(scope =>
        {
            var canvas = scope.Resolve<UiNavigationParameters>().Canvas;
            // The canvas belongs to a scene object. Without this call, it would go with its scene
            // at the next load while the navigation still needs it.
            canvas.Object.KeepAcrossSceneLoads();
            return canvas;
        });
        // This and the navigation must be registered on `child`: on the parent container, a canvas
        // they ask for would be that of the game's own screens.
        child.Register<NavigationScreenFactory>(AppContainerScope.Cached).As<INavigationScreenFactory>();
        child.Register<Navigation>(AppContainerScope.Cached).As<INavigation>();
        child.RegisterNonLazyResolver();
    }).Resolve<INavigation>();

    private static void InstallScreenServices(IAppContainer container)
    {
        // Bootstrap resolves UnitViewsStorage and UiPathFactory by class and the layout observer
        // by its interface. If a registration here changes its type, those lookups still compile
        // and fail only at run time.
        container.Register<UnitViewsStorage>();
        container.Register<UiPathFactory>();
        container.Register<ActivityLayoutObserver>().As<IActivityLayoutsObserver>();
        container.Register<AuthenticationNotification>().As<IInitializable>();
        PaymentScreensInstaller.Install(container);
    }

    /// <summary>
    /// The developer screens that the startup steps push through the navigation,
    /// DeveloperLogsController and DateTimeOffsetLayoutController, get their registrations from
    /// here.
    /// </summary>
    private static void InstallControllers(IAppContainer container)
    {
        container.Register<DeveloperLogsController>().As<IScreenController>();
        container.Register<NoPurchaseLayoutController>(AppContainerScope.Cached).As<IScreenController>();
        // The second contract lets a subscriber receive the popup's analytics data without knowing
        // the screen.
        container.Register<NoConnectionLayoutController>(AppContainerScope.Cached)
            .As<IScreenController, IObservable<PopupInfoAnalyticsData>>();
        container.Register<RestorePurchasesScreenController>().As<IScreenController>();
        InstallAuthorizationControllers(container);
        InstallDebugControllers(container);
    }

    /// <summary>
    /// The controllers here have two contracts: the common IScreenController, and an interface of
    /// their own by which a flow can ask for one particular screen. A new controller in this group
    /// needs both. CloudSaveScreens and AccountScreens are registered under their own interface
    /// only, not as controllers.
    /// </summary>
    private static void InstallAuthorizationControllers(IAppContainer container)
    {
        container.Register<CloudSaveScreens>().As<ICloudSaveScreens>();
        container.Register<CloudSaveAppUpdateScreenLocalizedController>().As<IScreenController, ICloudSaveAppUpdateScreen>();
        container.Register<CloudSaveUserChoiceScreenLocalizedController>().As<IScreenController, ICloudSaveUserChoiceScreen>();
        container.Register<CloudSaveUserChoiceErrorScreenLocalizedController>()
            .As<IScreenController, ICloudSaveUserChoiceErrorScreen>();
        container.Register<CloudSaveUserChoiceConfirmScreenLocalizedController>()
            .As<IScreenController, ICloudSaveUserChoiceConfirmScreen>();

        container.Register<AccountScreens>().As<IAccountScreens>();
        container.Register<RemoteServicesAuthScreenController>().As<IScreenController, IRemoteServicesAuthScreen>();
        container.Register<EmailLoginScreenController>().As<IScreenController, IEmailLoginScreen>();
        container.Register<RemoteServicesLoggedOutScreenController>().As<IScreenController, IRemoteServicesLoggedOutScreen>();
        container.Register<RemoteServicesLoginResultScreenController>().As<IScreenController, IRemoteServicesLoginResultScreen>();
        container.Register<RemoteServicesLogoutResultScreenController>()
            .As<IScreenController, IRemoteServicesLogoutResultScreen>();
        container.Register<RemoteServicesLogoutConfirmationScreenController>()
            .As<IScreenController, IRemoteServicesLogoutConfirmationScreen>();
        container.Register<LostLoginScreenController>().As<IScreenController, ILostLoginScreen>();
        container.Register<RemoteServicesDefineAuthScreenController>().As<IScreenController, IRemoteServicesDefineAuthScreen>();
    }

    /// <summary>
    /// Registered whether or not developer screens are on; DebugDateTimeOffsetInitializable checks
    /// HasDeveloperScreens before it shows this one.
    /// </summary>
    private static void InstallDebugControllers(IAppContainer container) =>
        container.Register<DateTimeOffsetLayoutController>().As<IScreenController>();
}
