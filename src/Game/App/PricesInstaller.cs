/*
 * Registers the price side of the economy: one service, one processor for each kind of price, and
 * a context over them. The processors share the IPriceProcessor contract, so a new kind of price
 * needs its own line here before it can be resolved with the rest.
 */
using Skirmish.Economy.InApp;
using Skirmish.Economy.Prices;
using Skirmish.Framework.Container;
using Skirmish.LiveOps.Prices;
using Skirmish.Ui.Shop.Payments;

namespace Skirmish.App;

public static class PricesInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<PricesService>().As<IPricesService>();
        container.Register<FreePriceProcessor>().As<IPriceProcessor>();
        // Unlike the other processors it is also bound as a listener and a disposable, so it can
        // be found under those contracts too.
        container.Register<InAppPriceProcessor>().As<IPriceProcessor, IInAppListener, IDisposable>();
        container.Register<ArenaCoinsPriceProcessor>().As<IPriceProcessor>();
        container.Register<EventCoinsPriceProcessor>().As<IPriceProcessor>();
        container.Register<TokenPriceProcessor>().As<IPriceProcessor>();
        container.Register<CoinsPriceProcessor>().As<IPriceProcessor>();
        container.Register<KeyPriceProcessor>().As<IPriceProcessor>();
        container.Register<DiamondsPriceProcessor>().As<IPriceProcessor>();
        container.Register<AdsPriceProcessor>().As<IPriceProcessor>();
        container.Register<SummonSparkPriceProcessor>().As<IPriceProcessor>();
        // NonLazy asks for the context to be created even if nothing resolves IPricesContext.
        container.Register<PricesContext>().As<IPricesContext, IDisposable>().NonLazy<IPricesContext>();
    }
}
