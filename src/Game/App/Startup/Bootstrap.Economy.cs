using Skirmish.Economy.InApp;
using Skirmish.Economy.Presentation;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Repositories;
using Skirmish.Economy.Subscriptions;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Common;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private const int StoreWaitMilliseconds = 5000, StoreRetryMilliseconds = 2000;

    /// <summary>A broken "store" section is logged; the shop then lacks its products.</summary>
    private async Task InitPurchasingFactory()
    {
        try { await Get<IPurchasingFactory>().Initialize(); }
        catch (Exception error) { Host.Current.Log.Exception(error, "The shop of \"config/store.json\" is incomplete"); }
    }

    private void PublishEconomy()
    {
        Publish(Get<IPurchasingFactory>());
        Publish(Get<IProfitUtil>());
        Publish(Get<IOffersServiceAdapter>());
        Publish(Get<IRewardRepositoriesService>());
        Publish(Get<IPricesService>());
        Publish(Get<IRewardsService>());
        Publish(Get<IOffersService>());
        Publish(Get<ISubscriptionService>());
        Publish(Get<IInAppService>());
    }

    private Task InitStore() => Get<IInAppService>().InitializeAsync(StoreWaitMilliseconds, StoreRetryMilliseconds);
}
