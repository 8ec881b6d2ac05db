using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Storage.Repositories;

namespace Skirmish.AdsAnalytics.Features;

public interface IProgressiveOffersAnalyticsRepository
{
    bool IsAvailableSent(string offerId);
    void SetIsAvailableSent(string offerId, bool value);
    bool IsStartedSent(string offerId);
    void SetIsStartedSent(string offerId, bool value);
    int StartedCount(string offerId);
    void IncrementStartedCount(string offerId);
}

public sealed class ProgressiveOffersAnalyticsRepository(IRepositoryService rootRepository)
    : IProgressiveOffersAnalyticsRepository
{
    private const string IS_AVAILABLE = "is_available", IS_STARTED = "is_started", COUNT_STARTED = "count_started";

    public bool IsAvailableSent(string offerId) => Of(offerId).Load<bool>(IS_AVAILABLE);
    public void SetIsAvailableSent(string offerId, bool value) => Of(offerId).Save(IS_AVAILABLE, value);
    public bool IsStartedSent(string offerId) => Of(offerId).Load<bool>(IS_STARTED);
    public void SetIsStartedSent(string offerId, bool value) => Of(offerId).Save(IS_STARTED, value);
    public int StartedCount(string offerId) => Of(offerId).Load<int>(COUNT_STARTED);
    public void IncrementStartedCount(string offerId) => Of(offerId).Save(COUNT_STARTED, StartedCount(offerId) + 1);

    private IRepositoryService Of(string offerId) =>
        rootRepository.Analytics().Inner("progressive_offers").Inner(offerId).Build();
}
