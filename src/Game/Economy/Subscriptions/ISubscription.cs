namespace Skirmish.Economy.Subscriptions;

/// <summary>A time-limited entitlement.</summary>
public interface ISubscription
{
    string Id { get; }

    /// <summary>Timestamp of the game clock; 0 if never started.</summary>
    long StartTime { get; set; }

    /// <summary>Seconds from <see cref="StartTime"/>.</summary>
    long Duration { get; set; }

    event Action<ISubscription>? OnDurationChanged;

    event Action<ISubscription>? OnStartTimeChanged;
}
