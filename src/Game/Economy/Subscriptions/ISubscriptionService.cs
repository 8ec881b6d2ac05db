namespace Skirmish.Economy.Subscriptions;

/// <summary>Operations on an unknown id do nothing.</summary>
public interface ISubscriptionService
{
    /// <summary>Ignored if a subscription with that id exists, so stored times win over configured ones.</summary>
    void RegisterSubscription(ISubscription subscription);

    /// <summary>Loads the stored subscriptions. Call before registering the configured ones.</summary>
    void Initialize();

    IReadOnlyList<ISubscription> GetAll();

    ISubscription? Get(string id);

    /// <summary>Extends a running subscription or starts a new period. A negative span shortens it.</summary>
    void AddDuration(string id, TimeSpan span);

    /// <summary>Whether the subscription is running.</summary>
    bool HasDuration(string id);
}
