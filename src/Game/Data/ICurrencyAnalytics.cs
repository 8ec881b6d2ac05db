namespace Skirmish.Data;

public interface ICurrencyAnalytics
{
    /// <summary>Publishes each tracked change after its analytics call. Currency changes of 0 are dropped.</summary>
    IObservable<EventRewardWrapper> CurrencyChangeObservable { get; }

    void TrackCurrency(EventEconomicData data);
    void TrackCurrency(EventRewardWrapper data);
}

/// <summary>One currency change. <see cref="Total"/> is the balance before the change.</summary>
public readonly record struct EventRewardWrapper(int Total, string Placement, IReward Reward, string? ExtraData = null)
{
    public string ExtraData { get => field ?? ""; } = ExtraData ?? "";
}

public readonly struct EventEconomicData(params EventRewardWrapper[]? rewards)
{
    public IReadOnlyList<EventRewardWrapper> Rewards => rewards ?? [];
}
