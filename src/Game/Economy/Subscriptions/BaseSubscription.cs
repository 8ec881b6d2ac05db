/*
 * Holds a subscription's id and its two times, and raises an event when a time really changes, so
 * that a listener can store it.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.Economy.Subscriptions;

public abstract class BaseSubscription(string id, long startTime, long duration) : ISubscription, IJsonConvertable
{
    public event Action<ISubscription>? OnDurationChanged, OnStartTimeChanged;

    [JsonProperty("id")]
    public string Id => id;

    [JsonProperty("key")]
    public abstract string Key { get; }

    /// <summary>
    /// The constructor value goes straight to the backing field, so creating or loading a
    /// subscription raises no event.
    /// </summary>
    [JsonProperty("startTime")]
    public long StartTime { get; set => Change(ref field, value, OnStartTimeChanged); } = startTime;

    [JsonProperty("duration")]
    public long Duration { get; set => Change(ref field, value, OnDurationChanged); } = duration;

    private void Change(ref long stored, long value, Action<ISubscription>? changed)
    {
        if (stored == value) return;

        // Assigned before the event, because handlers read the new value from the subscription.
        stored = value;
        changed?.Invoke(this);
    }
}
