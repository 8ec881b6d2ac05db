/*
 * Adds prices, daily counters and analytics to the plain attempt count of the attempts manager.
 * Purchases go through BuyAttempt, which charges the user and then raises the manager's count.
 * Spending happens in the manager, and the subscription made in the constructor brings it back
 * here to be counted and tracked. A cycle start clears both daily counters, and Dispose ends the
 * subscription.
 */
using Skirmish.Arena.Configs;
using Skirmish.Arena.Cycles;
using Skirmish.Arena.Repositories;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;

namespace Skirmish.Arena.Fights;

/// <summary>The attempts as the screens show and sell them. Publishes every purchase.</summary>
public interface IAttemptsFacade : IObservable<BuyAttemptData>, IDisposable
{
    IAttemptsManager AttemptsManager { get; }

    /// <summary>The attempts left.</summary>
    int CountAttempts();

    /// <summary>The attempts that can still be bought today.</summary>
    int CountPaidAttempts();

    /// <summary>The attempts spent today.</summary>
    int CountSpendAttempts();

    int MaxCountPaidAttempts();

    /// <summary>Returns a positive amount. Only valid while <see cref="CountPaidAttempts"/> is above 0.</summary>
    DiamondReward GetCurrentAttemptCost();

    bool CanBuyAttempt();
    void BuyAttempt();
}

/// <param name="PriceCount">In diamonds.</param>
public readonly record struct BuyAttemptData(int Count, int PriceCount);

public sealed class AttemptsFacade : IAttemptsFacade, IArenaCycleStartListener
{
    private const string PLACEMENT = Constants.EconomicPlacements.ARENA_BUY_ATTEMPT;

    private readonly IsolatedSubject<BuyAttemptData> bought = new();
    private readonly AttemptsConfig config;
    private readonly IClientAttemptsRepository repository;
    private readonly IUserService userService;
    private readonly ICurrencyAnalytics currencyAnalytics;
    private readonly IDisposable subscription;

    public AttemptsFacade(
        AttemptsConfig attemptsConfig, IAttemptsManager attemptsManager, IClientAttemptsRepository clientAttemptsRepository,
        IUserService userService, ICurrencyAnalytics currencyAnalytics)
    {
        config = attemptsConfig;
        AttemptsManager = attemptsManager;
        repository = clientAttemptsRepository;
        this.userService = userService;
        this.currencyAnalytics = currencyAnalytics;
        subscription = attemptsManager.Subscribe(_ => OnSpendAttempt());
    }

    public IAttemptsManager AttemptsManager { get; }

    public int CountAttempts() => AttemptsManager.CountAttempts();
    /// <summary>
    /// The repository counts the attempts already bought, while this returns those still for sale:
    /// with a PaidCount of 3 and 1 bought, the result is 2.
    /// </summary>
    public int CountPaidAttempts() => config.PaidCount - repository.CountPaidAttempts;
    public int CountSpendAttempts() => repository.CountSpendAttempts;
    public int MaxCountPaidAttempts() => config.PaidCount;
    /// <summary>
    /// The number already bought is the index, so the first purchase costs entry 0. The cost list
    /// needs at least PaidCount entries.
    /// </summary>
    public DiamondReward GetCurrentAttemptCost() => new(config.DiamondsCosts[repository.CountPaidAttempts]);

    /// <summary>
    /// The limit is checked first, because looking up a price after the last purchase could run
    /// past the end of the cost list.
    /// </summary>
    public bool CanBuyAttempt() => CountPaidAttempts() > 0 && userService.Me().Diamonds >= GetCurrentAttemptCost().Amount;

    public void BuyAttempt()
    {
        if (!CanBuyAttempt()) throw new InvalidOperationException("Not enough diamonds");
        // Both values are taken before anything changes: the counter below moves the price on to
        // the next entry, and analytics wants the total from before the purchase.
        var (price, total) = (GetCurrentAttemptCost().Amount, CountAttempts());
        userService.AddReward(new DiamondReward(-price), PLACEMENT);
        repository.CountPaidAttempts++;
        TrackChange(total, 1);
        AttemptsManager.AddAttempts(1);
        // Published last, so that observers already see the new attempt and the next price.
        bought.Publish(new BuyAttemptData(1, price));
    }

    /// <summary>
    /// Clears only the counters kept here. The attempts themselves are refilled by the manager's
    /// own CycleStart.
    /// </summary>
    public void CycleStart() => repository.CountPaidAttempts = repository.CountSpendAttempts = 0;
    public IDisposable Subscribe(IObserver<BuyAttemptData> observer) => bought.Subscribe(observer);
    public void Dispose() => subscription.Dispose();

    private void OnSpendAttempt()
    {
        // The manager lowers its count before it publishes, so 1 is added back: going from 5
        // attempts to 4 is tracked as a total of 5 with a change of -1.
        TrackChange(CountAttempts() + 1, -1);
        repository.CountSpendAttempts++;
    }

    /// <param name="total">The attempts before the change.</param>
    private void TrackChange(int total, int amount) =>
        currencyAnalytics.TrackCurrency(new EventRewardWrapper(total, PLACEMENT, new ArenaAttemptsReward(amount, isPaid: true)));
}
