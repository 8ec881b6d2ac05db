/*
 * Lets updaters with different config types be stored and called through one untyped interface.
 * The generic interface supplies the config type and forwards each registration to the typed
 * method.
 */
namespace Skirmish.Offers.Shops.Notifiers;

/// <summary>Drives the notification dots of the shops whose notifier config has the type <see cref="ConfigType"/>.</summary>
public interface IShopNotifierUpdater
{
    Type ConfigType { get; }
    void Initialize();
    void RegisterNotifier(ReactiveProperty<bool> notifier, IShopNotifierUpdaterConfig config);
}

public interface IShopNotifierUpdater<T> : IShopNotifierUpdater where T : IShopNotifierUpdaterConfig
{
    Type IShopNotifierUpdater.ConfigType => typeof(T);

    /// <summary>
    /// A config of another type, or null, ends in an ArgumentException instead of being registered.
    /// </summary>
    void IShopNotifierUpdater.RegisterNotifier(ReactiveProperty<bool> notifier, IShopNotifierUpdaterConfig config) =>
        RegisterNotifier(notifier,
            config is T typed ? typed : throw new ArgumentException($"Notify config {config} is not of type {typeof(T)}"));

    void RegisterNotifier(ReactiveProperty<bool> notifier, T config);
}
