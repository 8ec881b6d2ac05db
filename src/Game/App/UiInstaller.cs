using Skirmish.App.Observers;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Debug.Startup;
using Skirmish.Framework.Container;
using Skirmish.Framework.Presenters;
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
    public static void Install(IAppContainer container)
    {
        container.RegisterComponentInHierarchy<UiSceneParameters>();
        container.RegisterFromFactory((UiCanvasInstallerFactory factory) => factory.GetCanvas());
        NavigationInstaller.Install(container);
        InstallControllers(container);
        container.Register<ContainerLayoutFactory>().As<ILayoutFactory>();
        container.Register<LayoutsManager>().As<ILayoutsManager, IInitializable, IDisposable>();
        container.Register<UiController>().As<UiController, ITopLayoutSource, IDisposable>();
        LayoutRestrictionsInstaller.Install(container);
        container.Register<TutorialCanvasContainer>().As<TutorialCanvasContainer, IInitializable>();
        container.Register<UnitViewsStorage>();
        container.Register<UiPathFactory>();
        container.Register<ActivityLayoutObserver>().As<IActivityLayoutsObserver>();
        container.Register<InterruptedInAppOfferReceiveInitializer>().As<IInitializable, IDisposable>();
        container.Register<AuthenticationNotification>().As<IInitializable>();
        container.Register<VipIconPresenter>().As<IPresenter>();
        PresentersInstaller.Install(container);
    }

    private static void InstallControllers(IAppContainer container)
    {
        PaymentScreensInstaller.Install(container);
        container.Register<RestorePurchasesScreenController>().As<IScreenController>();
        InstallAuthorizationControllers(container);
        InstallDebugControllers(container);
    }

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
        container.Register<RemoteServicesLoggedOutScreenController>().As<IScreenController, IRemoteServicesLoggedOutScreen>();
        container.Register<RemoteServicesLoginResultScreenController>().As<IScreenController, IRemoteServicesLoginResultScreen>();
        container.Register<RemoteServicesLogoutResultScreenController>()
            .As<IScreenController, IRemoteServicesLogoutResultScreen>();
        container.Register<RemoteServicesLogoutConfirmationScreenController>()
            .As<IScreenController, IRemoteServicesLogoutConfirmationScreen>();
        container.Register<RemoteServicesDefineAuthScreenController>().As<IScreenController, IRemoteServicesDefineAuthScreen>();
    }

    private static void InstallDebugControllers(IAppContainer container)
    {
        container.Register<DeveloperLogsController>().As<IScreenController>();
        container.Register<DateTimeOffsetLayoutController>().As<IScreenController>();
    }
}
