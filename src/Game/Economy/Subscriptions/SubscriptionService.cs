/*
 * Keeps the subscriptions in memory and compares the game clock with their times to tell which are
 * running. Initialize loads the stored ones and must come before registration. Adding a
 * subscription attaches the repository's Save to its events, so a change of either time is stored
 * without a further call, until Dispose detaches it.
 */
using Skirmish.Framework.Datetime;
using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.Subscriptions;

public sealed class SubscriptionService(ISubscriptionRepository repository, IDatetimeService datetimeService)
    : ISubscriptionService, IDisposable
{
    private readonly List<ISubscription> subscriptions = [];

    private long Now => datetimeService.Now.ToTimestamp();

    public void Initialize()
    {
        subscriptions.Clear();
        repository.GetAll().ForEach(Add);
    }

    public void RegisterSubscription(ISubscription subscription)
    {
        if (Get(subscription.Id) != null) return;

        Add(subscription);
        // Saved explicitly, because adding a subscription changes no time and so raises no event.
        repository.Save(subscription);
    }

    public IReadOnlyList<ISubscription> GetAll() => subscriptions;

    public ISubscription? Get(string id) => subscriptions.Find(subscription => subscription.Id == id);

    // Also before the start: after a journey to the west, the local time is earlier.
    public bool HasDuration(string id) =>
        Get(id) is { } subscription && Now - subscription.StartTime < subscription.Duration;

    public void AddDuration(string id, TimeSpan span)
    {
        if (Get(id) is not { } subscription) return;

        // The cast drops fractions, so 1.9 seconds count as 1.
        var seconds = (long)span.TotalSeconds;
        // The sign is turned for a reduction: minus one hour arrives in ReduceDuration as 3600.
        if (span > TimeSpan.Zero) Extend(subscription, seconds);
        else ReduceDuration(subscription, -seconds);
    }

    public void Dispose()
    {
        foreach (var subscription in subscriptions)
        {
            subscription.OnDurationChanged -= repository.Save;
            subscription.OnStartTimeChanged -= repository.Save;
        }
    }

    private static void ReduceDuration(ISubscription subscription, long seconds)
    {
        // Taking 50 seconds from 30 resets both times to "never started". Taking 30 from 30 leaves
        // the start and a duration of 0.
        if (subscription.StartTime == 0 || subscription.Duration < seconds)
            (subscription.Duration, subscription.StartTime) = (0, 0);
        else subscription.Duration -= seconds;
    }

    private void Extend(ISubscription subscription, long seconds)
    {
        // An expired period must restart at the present, or the time since its end would eat into
        // the new one. With start 1000, duration 100 and now 1200, adding 60 gives start 1200 and
        // duration 60. A running period keeps its start and only grows.
        if (!HasDuration(subscription.Id)) (subscription.StartTime, subscription.Duration) = (Now, 0);
        subscription.Duration += seconds;
    }

    private void Add(ISubscription subscription)
    {
        subscription.OnDurationChanged += repository.Save;
        subscription.OnStartTimeChanged += repository.Save;
        subscriptions.Add(subscription);
    }
}
