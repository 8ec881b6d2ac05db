/*
 * Builds a shop from its config and connects it to the updater of its notification dot. A config
 * that cannot be used causes an exception, which ShopsServiceFactory catches for that shop alone.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data.Repositories;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Shops.Notifiers;

namespace Skirmish.Offers.Shops;

public interface IShopFactory
{
    IShop Create(IShopConfig config);
}

public sealed class ShopFactory(
    IOffersService offersService, IOfferParametersRepository parametersRepository, NotifyUpdaterFactory notifyUpdaterFactory,
    IShopsAnalytics analytics) : IShopFactory
{
    public IShop Create(IShopConfig config)
    {
        // The updater and the shop get the same object, so what the updater writes is what the
        // shop's tab reads. It is false until an updater sets it.
        var notifier = new ReactiveProperty<bool>(false);
        var view = config.ShopViewConfig;
        notifyUpdaterFactory.SubscribeToNotifyUpdater(view.NotifierUpdaterUpdaterConfig, notifier);
        return config switch
        {
            CommonShopConfig =>
                new CommonShop(config.ID, parametersRepository, offersService, config.Offers, view, notifier, analytics),
            ActivityShopConfig { Activity: var activity } => new ActivityShop(
                config.ID, parametersRepository, offersService, config.Offers, view, notifier, analytics,
                activity ?? throw new InvalidDataException("The shop has no readable \"activity\".")),
            _ => throw new NotImplementedException($"There is no shop for {config.GetType().Name}."),
        };
    }
}
