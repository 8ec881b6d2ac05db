/*
 * Creates the notifier updaters and sends each shop's notifier to the updater made for its config
 * type. Registration alone does not move a notifier: the updaters in ShopNotifierUpdaters react to
 * events only after their Initialize has been called.
 */
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Datetime;
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.Shops.Notifiers;

public sealed class NotifyUpdaterFactory
{
    private readonly Dictionary<Type, IShopNotifierUpdater> updatersByConfigType = [];

    public NotifyUpdaterFactory(
        IRepositoryService metaRepository, IRewardRepositoriesService rewardRepositoriesService, IShopsService shopsService,
        IDatetimeService datetimeService)
    {
        ShopNotifierUpdaters =
            [new ArenaShopNotifierUpdater(shopsService, rewardRepositoriesService, metaRepository, datetimeService)];
        // Two updaters for one config type would make the choice unclear, so construction fails.
        foreach (var updater in ShopNotifierUpdaters)
            if (!updatersByConfigType.TryAdd(updater.ConfigType, updater))
                throw new ArgumentException($"Shop notifier updater with type {updater.ConfigType} has duplication");
    }

    public IReadOnlyList<IShopNotifierUpdater> ShopNotifierUpdaters { get; }

    public void SubscribeToNotifyUpdater(IShopNotifierUpdaterConfig? config, ReactiveProperty<bool> notifier)
    {
        // The lookup uses the exact runtime type, so a config class derived from a known one is
        // not found. A missing config is refused in the same way.
        if (config == null || !updatersByConfigType.TryGetValue(config.GetType(), out var updater))
            throw new NotImplementedException("Updater config with type has no updater implementation");
        updater.RegisterNotifier(notifier, config);
    }
}
