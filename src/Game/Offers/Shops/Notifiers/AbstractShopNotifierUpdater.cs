/*
 * Keeps the pairs of config and notifier that a concrete updater works through.
 */
namespace Skirmish.Offers.Shops.Notifiers;

public abstract class AbstractShopNotifierUpdater<T> : IShopNotifierUpdater<T> where T : class, IShopNotifierUpdaterConfig
{
    protected List<(T Config, ReactiveProperty<bool> Notifier)> RegisteredNotifiers { get; } = [];

    public abstract void Initialize();

    public void RegisterNotifier(ReactiveProperty<bool> notifier, T config)
    {
        // Configs are compared by reference, so two objects with equal content are both
        // registered.
        if (!RegisteredNotifiers.Exists(pair => pair.Config == config && pair.Notifier == notifier))
            RegisteredNotifiers.Add((config, notifier));
    }
}
