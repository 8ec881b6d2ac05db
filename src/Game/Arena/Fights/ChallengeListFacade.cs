/*
 * Shows the current opponents with their full profiles and sells refreshes of that list. The
 * challenge list manager owns the list and the refreshes left, while the repository here counts
 * those bought, which sets the price. BuyRefresh only adds a refresh; UseRefresh spends one, draws
 * new opponents and tells observers whether a purchase came before it.
 */
using Skirmish.Arena.Configs;
using Skirmish.Arena.Cycles;
using Skirmish.Arena.Leaderboard;
using Skirmish.Arena.Repositories;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;

namespace Skirmish.Arena.Fights;

/// <summary>The opponents to choose from as the screens show them. Publishes every refresh.</summary>
public interface IChallengeListFacade : IArenaCycleStartListener, IObservable<UseRefresh>
{
    IChallengeListManager ChallengeListManager { get; }

    /// <summary>Returns the lowest placed opponent first.</summary>
    IReadOnlyList<ViewLeaderboardMemberData> GetFightList();

    /// <summary>The refreshes used today.</summary>
    int CountSpendRefreshes();

    /// <summary>The refreshes left, free and bought.</summary>
    int CountFreeRefreshes();

    bool CanBuyRefresh();

    /// <summary>Adds a refresh without using it.</summary>
    void BuyRefresh();

    void UseRefresh();

    /// <summary>Returns a negative amount.</summary>
    DiamondReward GetRefreshPrice();
}

/// <param name="IsPaidRefresh">The refresh was bought just before.</param>
public readonly record struct UseRefresh(bool IsPaidRefresh);

public sealed class ChallengeListFacade(
    IUserService userService, IChallengeListManager challengeListManager, ILeaderboardFacade leaderboardFacade,
    IClientArenaRefreshesRepository refreshesRepository, ArenaRefreshesConfig config, ICurrencyAnalytics currencyAnalytics)
    : IChallengeListFacade
{
    private readonly IsolatedSubject<UseRefresh> used = new();
    /// <summary>
    /// Set by a purchase and cleared by the next use. It lives only in memory, so a restart between
    /// the two forgets it.
    /// </summary>
    private bool isPaidRefresh;

    public IChallengeListManager ChallengeListManager => challengeListManager;

    public IReadOnlyList<ViewLeaderboardMemberData> GetFightList()
    {
        // The stored list decides who appears and in what order; the leaderboard supplies the
        // details. An opponent missing from the leaderboard view is left out, so the result can be
        // shorter than the stored list.
        var members = leaderboardFacade.GetLeaderboard().Members.ToDictionary(member => member.Id);
        return [.. challengeListManager.GetFightList().FightList
            .Where(member => members.ContainsKey(member.Id)).Select(member => members[member.Id])];
    }

    /// <summary>
    /// Worked out rather than stored: 3 free plus 2 bought minus 1 left makes 4 used. This holds
    /// only if the manager starts the day with FreeCount refreshes and others are added through
    /// BuyRefresh.
    /// </summary>
    public int CountSpendRefreshes() => config.FreeCount + refreshesRepository.CountBoughtRefreshes - CountFreeRefreshes();
    public int CountFreeRefreshes() => challengeListManager.CountRefreshes();

    // Without an overflow, which would turn the price of a damaged count into a gift.
    public DiamondReward GetRefreshPrice() =>
        new((int)Math.Max(-(long)config.BaseCostDiamonds * (refreshesRepository.CountBoughtRefreshes + 1), -int.MaxValue));

    /// <summary>
    /// The price is negative, so it is negated to compare. With a base cost of 10 and 2 bought, the
    /// price is -30 and 30 diamonds are needed. The lower bound of -int.MaxValue keeps the negation
    /// within range.
    /// </summary>
    public bool CanBuyRefresh() => userService.Me().Diamonds >= -GetRefreshPrice().Amount;

    public void BuyRefresh()
    {
        if (!CanBuyRefresh()) throw new InvalidOperationException("Not enough diamonds");
        // Must run before the bought count rises, or the user would pay the higher price of the
        // next refresh.
        userService.AddReward(GetRefreshPrice(), Constants.EconomicPlacements.ARENA_BUY_REFRESH);
        challengeListManager.AddRefresh(1);
        refreshesRepository.CountBoughtRefreshes++;
        isPaidRefresh = true;
        TrackChange(1);
    }

    public void UseRefresh()
    {
        // Throws when no refresh is left, so nothing is published or tracked then. Observers are
        // told only once the new list is stored.
        challengeListManager.UseRefresh(isForce: false);
        used.Publish(new UseRefresh(isPaidRefresh));
        isPaidRefresh = false;
        TrackChange(-1);
    }

    /// <summary>
    /// Brings the price back to the base cost. The manager resets the refreshes left in its own
    /// CycleStart.
    /// </summary>
    public void CycleStart() => refreshesRepository.CountBoughtRefreshes = 0;
    public IDisposable Subscribe(IObserver<UseRefresh> observer) => used.Subscribe(observer);

    private void TrackChange(int amount) =>
        currencyAnalytics.TrackCurrency(new EventEconomicData(new EventRewardWrapper(
            refreshesRepository.CountRefreshes, Constants.EconomicPlacements.ARENA_BUY_ATTEMPT, new ArenaRefreshReward(amount))));
}
