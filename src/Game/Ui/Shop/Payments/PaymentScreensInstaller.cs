/*
 * Registers TestStoreDialog as the ITestStoreDialog that the container hands out.
 */
using Skirmish.Economy.InApp.TestStore;
using Skirmish.Framework.Container;

namespace Skirmish.Ui.Shop.Payments;

public static class PaymentScreensInstaller
{
    public static void Install(IAppContainer container) => container.Register<TestStoreDialog>().As<ITestStoreDialog>();
}
