using Skirmish.App.Observers;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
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

namespace Skirmish.App;

public static class UiInstaller
{
    public static void Install(IAppContainer container)
    {
        container.RegisterComponentInHierarchy<UiSceneParameters>();
        container.Register(resolver => resolver.Resolve<UiSceneParameters>().UICanvas);
        NavigationInstaller.Install(container);
        InstallControllers(container);
        container.Register<ContainerLayoutFactory>().As<ILayoutFactory>();
        container.Register<LayoutsManager>().As<ILayoutsManager, IInitializable, IDisposable>();
        container.Register<UiController>().As<UiController, ITopLayoutSource, IDisposable>();
        LayoutRestrictionsInstaller.Install(container);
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
        container.Register<WithdrawConsentScreenController>().As<IScreenController>();
        InstallAuthorizationControllers(container);
    }

    private static void InstallAuthorizationControllers(IAppContainer container)
    {
        container.Register<CloudSaveScreens>().As<ICloudSaveScreens>();
        container.Register<CloudSaveAppUpdateScreenController>().As<IScreenController>();
        container.Register<CloudSaveUserChoiceScreenController>().As<IScreenController>();
        container.Register<CloudSaveUserChoiceErrorScreenController>().As<IScreenController>();
        container.Register<CloudSaveUserChoiceConfirmScreenController>().As<IScreenController>();

        container.Register<AccountScreens>().As<IAccountScreens>();
        container.Register<RemoteServicesAuthScreenController>().As<IScreenController>();
        container.Register<RemoteServicesLoggedOutScreenController>().As<IScreenController>();
        container.Register<RemoteServicesLoginResultScreenController>().As<IScreenController>();
        container.Register<RemoteServicesLogoutResultScreenController>().As<IScreenController>();
        container.Register<RemoteServicesLogoutConfirmationScreenController>().As<IScreenController>();
        container.Register<RemoteServicesDefineAuthScreenController>().As<IScreenController>();
    }
}
