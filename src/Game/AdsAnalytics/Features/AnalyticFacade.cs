/*
 * Gathers feature analytics behind one object, so that a screen needs a single dependency. Four of
 * the five are built here around the same analytics manager.
 */
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Repositories;

namespace Skirmish.AdsAnalytics.Features;

/// <summary>The feature analytics that screens use.</summary>
public interface IAnalyticFacade
{
    IOffersAnalytics Offers { get; }
    IRaceEventAnalytics RaceEvent { get; }
    IBattlePassAnalytics BattlePass { get; }
    IUiAnalytics UiAnalytics { get; }
    ITutorialStepsAnalytics TutorialStepsAnalytics { get; }
}

public sealed class AnalyticFacade(IAnalyticsManager analyticsManager, IRepositoryService analyticsRepository) : IAnalyticFacade
{
    /// <summary>
    /// Has no default, so whoever creates the facade must supply it in the object initializer.
    /// </summary>
    public required IOffersAnalytics Offers { get; set; }
    public IRaceEventAnalytics RaceEvent { get; } = new RaceEventAnalytics(analyticsManager);
    public IBattlePassAnalytics BattlePass { get; } = new BattlePassAnalytics(analyticsManager);
    public IUiAnalytics UiAnalytics { get; } = new UiAnalytics(analyticsManager);
    /// <summary>
    /// Also needs the repository, unlike the three built above.
    /// </summary>
    public ITutorialStepsAnalytics TutorialStepsAnalytics { get; } =
        new TutorialStepsAnalytics(analyticsManager, analyticsRepository);
}
