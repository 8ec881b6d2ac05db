/*
 * Stores the two one-time flags of the auto battler analytics. They are only ever set to true
 * here, so a sent event stays marked as sent.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.AdsAnalytics.Features;

public interface IAutoBattlerAnalyticsRepository
{
    bool IsAvailableSent();
    void SetAvailableSent();
    bool IsStartedSent();
    void SetStartedSent();
}

public sealed class AutoBattlerAnalyticsRepository(IRepositoryService repositoryService) : IAutoBattlerAnalyticsRepository
{
    private const string IS_AVAILABLE = "is_available", IS_STARTED = "is_started";

    /// <summary>
    /// The nested scope keeps the short, general keys apart from equal keys used by other features.
    /// </summary>
    private readonly IRepositoryService repository = repositoryService.Inner("auto_battler_data").Inner("analytics").Build();

    public bool IsAvailableSent() => repository.Load<bool>(IS_AVAILABLE);
    public void SetAvailableSent() => repository.Save(IS_AVAILABLE, true);
    public bool IsStartedSent() => repository.Load<bool>(IS_STARTED);
    public void SetStartedSent() => repository.Save(IS_STARTED, true);
}
