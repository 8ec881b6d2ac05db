/*
 * Stores all subscriptions as one JSON array under a single key. Reads give typed objects, while
 * writes edit the raw array and save it whole, replacing the record that has the same id.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.Subscriptions;

public interface ISubscriptionRepository
{
    List<ISubscription> GetAll();

    ISubscription? Get(string id);

    void Save(ISubscription subscription);
}

public sealed class SubscriptionRepository(IRepositoryService root) : ISubscriptionRepository
{
    public const string SUBSCRIPTION_REPOSITORY_KEY = "subscription_repository";
    public const string SUBSCRIPTIONS_KEY = "subscriptions";

    private readonly IRepositoryService repository =
        root.Inner("common_data").Inner(SUBSCRIPTION_REPOSITORY_KEY, new SubscriptionJsonConverter()).Build();

    /// <summary>
    /// Entries that are null or lack an id are left out of the result but stay in storage.
    /// </summary>
    public List<ISubscription> GetAll() =>
    [
        .. (repository.Load<ISubscription?[]>(SUBSCRIPTIONS_KEY) ?? []).OfType<ISubscription>()
            .Where(subscription => subscription.Id != null),
    ];

    public ISubscription? Get(string id) => GetAll().Find(subscription => subscription.Id == id);

    public void Save(ISubscription subscription)
    {
        // The return value is ignored, since a missing old record just means a first save. The new
        // record goes to the end: saving a into [a, b] stores [b, a].
        TryLoadWithout(subscription.Id, out var records);
        records.Add(JToken.FromObject(subscription));
        repository.Save(SUBSCRIPTIONS_KEY, records);
    }

    public void Clear(string id)
    {
        // Nothing is written when no record has this id.
        if (TryLoadWithout(id, out var records)) repository.Save(SUBSCRIPTIONS_KEY, records);
    }

    // Works on JSON, so that records of an unknown kind are kept.
    private bool TryLoadWithout(string id, out JArray records)
    {
        records = repository.Load<JArray>(SUBSCRIPTIONS_KEY) ?? [];
        var old = records.OfType<JObject>().FirstOrDefault(record => record["id"]?.ToString() == id);
        return old != null && records.Remove(old);
    }
}
