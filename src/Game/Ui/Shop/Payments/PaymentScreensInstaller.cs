using Skirmish.Economy.InApp.TestStore;
using Skirmish.Framework.Container;
using Skirmish.Framework.Meta;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Shop.Payments;

public static class PaymentScreensInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<NoPurchaseLayoutController>().As<IScreenController>();
        container.Register<NoConnectionLayoutController>().As<IScreenController, IObservable<PopupInfoAnalyticsData>>();
        container.Register<TestStoreDialog>().As<ITestStoreDialog>();
        container.Register(_ => CreateInAppOverlay()).As<IInAppOverlay>();
    }

    private static InAppOverlay CreateInAppOverlay()
    {
        var overlay = Host.Current.Assets.Instantiate<InAppOverlay>(InAppOverlay.TemplateKey);
        overlay.Object.KeepAcrossSceneLoads();
        overlay.Hide();
        return overlay;
    }
}
