/*
 * Decides when a shop's notification dot is on and saves the reasons for each shop id. Three
 * events drive it: the player opens a shop view, a shop is activated, or the reward repositories
 * report a change. Each one runs Update, which goes through the registered pairs, loads the saved
 * record, changes it, stores it and sets the notifier.
 */
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Datetime;
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.Shops.Notifiers;

/// <summary>
/// Shows a shop's dot after the shop has opened, until the player looks at it, and after an offer has become affordable, until
/// the next change of a balance.
/// </summary>
public sealed class ArenaShopNotifierUpdater(
    IShopsService shopsService, IRewardRepositoriesService rewardRepositoriesService, IRepositoryService metaRepository,
    IDatetimeService datetimeService) : AbstractShopNotifierUpdater<ArenaShopNotifierUpdaterConfig>
{
    public const string ARENA_SHOP_NOTIFICATION_DATA_KEY_FORMAT = "{0}_arena_shop_notification";

    public override void Initialize()
    {
        Host.Current.Broker.Receive<ShopViewOpenedData>().Subscribe(opened => Update((config, data) =>
        {
            // Only the three statuses are cleared. The trigger flag and the timestamp stay, so
            // looking at the shop does not let the same reasons return early.
            if (config.ShopId != opened.ShopId) return;
            data.ActivatedOfferNotificationStatus = data.AnyOfferNotificationStatus = false;
            data.ConcreteOfferNotificationStatus = false;
        }));
        shopsService.ShopActivated += shop => Update((config, data) =>
        {
            // ShopsService adds the shop to ActiveShops before it raises the event, so the check
            // already sees its offers.
            CheckOffers(config, data);
            data.ActivatedOfferNotificationStatus |= config.ShopId == shop.Id;
        });
        rewardRepositoriesService.Subscribe(_ => Update(CheckOffers));
    }

    private void Update(Action<ArenaShopNotifierUpdaterConfig, ArenaShopNotifierRepositoryData> change)
    {
        foreach (var (config, notifier) in RegisteredNotifiers)
            Host.Current.Log.RunGuarded(() =>
            {
                var key = string.Format(ARENA_SHOP_NOTIFICATION_DATA_KEY_FORMAT, config.ShopId);
                var data = metaRepository.Load<ArenaShopNotifierRepositoryData>(key) ?? new();
                change(config, data);
                metaRepository.Save(key, data);
                // One reason is enough to show the dot.
                notifier.Value = data.ActivatedOfferNotificationStatus || data.ConcreteOfferNotificationStatus
                    || data.AnyOfferNotificationStatus;
            });
    }

    private void CheckOffers(ArenaShopNotifierUpdaterConfig config, ArenaShopNotifierRepositoryData data)
    {
        var shop = shopsService.ActiveShops.GetValueOrDefault(config.ShopId);
        // For a closed shop the earlier status is kept.
        if (shop != null)
            data.AnyOfferNotificationStatus = shop.GetOffers().Any(shop.CanReceive) && !data.IsAnyOfferNotificationWasTriggered;
        // Once set, this flag turns the status off at the next check of an open shop, even if an
        // offer can still be bought.
        data.IsAnyOfferNotificationWasTriggered |= data.AnyOfferNotificationStatus;

        var now = datetimeService.Now.ToTimestamp();
        // After a trigger at time t, a check at t + 3600 gives false, and from t + 86400 it can be
        // true again. A new record has timestamp 0, so its first check passes the time test.
        data.ConcreteOfferNotificationStatus = shop != null
            && config.OffersIdToNotify.Select(shop.GetOffer).OfType<IOffer>().Any(shop.CanReceive)
            && now - data.ConcreteOfferLastTriggeredTimestamp >= TimeSpan.SecondsPerDay;
        if (data.ConcreteOfferNotificationStatus) data.ConcreteOfferLastTriggeredTimestamp = now;
    }
}
