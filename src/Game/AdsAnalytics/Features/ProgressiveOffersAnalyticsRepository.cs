/*
 * Keeps two flags and a run count for each progressive offer. The outer class turns an offer id
 * into a small per-offer repository, and that one loads and saves the values in its own storage
 * scope.
 */
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Framework.Values;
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
    private const string OFFERS_REPO_KEY = "progressive_offers";

    /// <summary>
    /// Offers are stored under the analytics scope, then progressive_offers, then the offer id, so
    /// the same three keys can serve every offer.
    /// </summary>
    private readonly IRepositoryService repositoryService = rootRepository.Analytics().Inner(OFFERS_REPO_KEY).Build();
    /// <summary>
    /// Holds the per-offer repositories, not their values; flags and counts are still loaded from
    /// storage on each read.
    /// </summary>
    private readonly Dictionary<string, ProgressiveOfferAnalyticsRepository> repositories = [];

    public bool IsAvailableSent(string offerId) => Of(offerId).IsAvailable;
    public void SetIsAvailableSent(string offerId, bool value) => Of(offerId).IsAvailable = value;
    public bool IsStartedSent(string offerId) => Of(offerId).IsStarted;
    public void SetIsStartedSent(string offerId, bool value) => Of(offerId).IsStarted = value;
    public int StartedCount(string offerId) => Of(offerId).CountStarted;
    public void IncrementStartedCount(string offerId) => Of(offerId).AddStarted();

    /// <summary>
    /// Builds the nested repository the first time an id is asked for and reuses it afterwards. An
    /// id not seen before therefore needs no registration.
    /// </summary>
    private ProgressiveOfferAnalyticsRepository Of(string offerId) =>
        repositories.GetOrAdd(offerId, id => new(repositoryService.Inner(id).Build()));
}

/// <summary>The analytics state of one progressive offer.</summary>
public sealed class ProgressiveOfferAnalyticsRepository(IRepositoryService repositoryService)
{
    private const string IS_AVAILABLE = "is_available", IS_STARTED = "is_started", COUNT_STARTED = "count_started";

    public bool IsAvailable
    {
        get => repositoryService.Load<bool>(IS_AVAILABLE);
        set => repositoryService.Save(IS_AVAILABLE, value);
    }

    public bool IsStarted
    {
        get => repositoryService.Load<bool>(IS_STARTED);
        set => repositoryService.Save(IS_STARTED, value);
    }

    /// <summary>
    /// Has no setter, so from outside the count can only go up, by one at a time through
    /// AddStarted.
    /// </summary>
    public int CountStarted => repositoryService.Load<int>(COUNT_STARTED);

    /// <summary>
    /// Loads the count, adds one and saves it, so 2 becomes 3. The new value is visible to the next
    /// read of CountStarted.
    /// </summary>
    public void AddStarted() => repositoryService.Save(COUNT_STARTED, CountStarted + 1);
}
