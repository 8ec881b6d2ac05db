/*
 * Registers the offer factory and the purchasing factory; the latter serves ordinary and chest
 * purchases through two interfaces and is also registered for disposal.
 */
using Skirmish.Economy.Purchasing;
using Skirmish.Framework.Container;
using Skirmish.Offers.Common;

namespace Skirmish.Offers;

public static class PurchaseInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<CommonOfferFactory>().As<IOfferFactory>();
        container.Register<PurchasingFactory>().As<IPurchasingFactory, IChestPurchasingFactory, IDisposable>();
    }
}
