using Skirmish.Data.Rewards;
using Skirmish.Events.Quests;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Events.Supplies;

/// <summary>A timed event whose quests form a grid. Each row and column ends in a chest; the corner is the main chest.</summary>
public interface IFrontLineSupplies
    : IObservable<FrontLineSuppliesQuestCompleted>, IObservable<FrontLineSuppliesQuestClaimed>, IDisposable
{
    string Id { get; }
    Quest[,] QuestsGrid { get; }
    IActivity Activity { get; }
    IFrontLineSuppliesAnalyticsWrapper AnalyticsWrapper { get; }

    bool CanClaimReward(Quest quest);
    IReadOnlyList<IClientReward> ClaimRewards(Quest quest, string placement);

    /// <summary>True from the start of a run until the tutorial has introduced it.</summary>
    bool GetIsFirstLaunch();

    void SetIsFirstLaunch(bool isFirstLaunch);

    /// <summary>Resets the grid, unless a run is in progress.</summary>
    void TryResetData();
}
