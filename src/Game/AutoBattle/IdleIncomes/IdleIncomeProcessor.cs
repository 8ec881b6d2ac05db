/*
 * Computes an idle income from the time since the last claim and pays it out by claim or by bought
 * speed-up. No amount is stored: GetIncome derives it from the level, the configuration and a
 * number of seconds, so saving a new claim time is what empties the income. TryStart sets the
 * first claim time and the switch. Claim restarts the time, whereas BuyIncome leaves it alone and
 * only uses up one of the day's speed-ups.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Common;

namespace Skirmish.AutoBattle.IdleIncomes;

public sealed class IdleIncomeProcessor(
    IdleIncomeConfig config, IDatetimeService datetimeService, IIdleIncomeRepository repository, ILevelRepository levelRepository,
    IConditionsService conditionsService, IPricesService pricesService, IRewardsService rewardsService,
    IOffersService offersService) : IIdleIncomeProcessor, IIdleIncomeProcessorDebug
{
    public event Action<IReadOnlyList<IReward>>? OnClaim, OnBuy;

    public string Id => config.Id;
    public TimeSpan Duration => TimeSpan.FromSeconds(config.MaxDurationSeconds);
    public int MaxCountPaidIncome => config.SpeedUp.Count;
    public int SpeedUpIncomeTime => config.SpeedUp.SpeedUpSeconds;
    public TimeSpan ElapsedTime => datetimeService.Now - LastClaimTime;
    public DateTime LastClaimTime => repository.GetLastClaimTime();
    public int TotalClaimedCount => repository.GetTotalClaimedCount();
    public int Level => levelRepository.GetLevel();
    public bool IsEnabled => repository.GetIsEnabled();
    /// <summary>
    /// The repository reports 0 bought on a new day, which restores the full count. If the
    /// configured count drops below what was bought today, this is negative, and CanBuyIncome
    /// refuses.
    /// </summary>
    public int CountPaidIncome => MaxCountPaidIncome - repository.GetSpendPaidIncome(datetimeService.Now);

    public bool CanStart() => conditionsService.CheckAllReadable(config.EnableConditions);

    public void TryStart()
    {
        if (IsEnabled || !CanStart()) return;
        // A damaged save can have the time without the switch.
        if (LastClaimTime == DateTime.MinValue) repository.SetLastClaimTime(datetimeService.Now);
        repository.SetIsEnabled(true);
    }

    /// <summary>
    /// Amounts are cut to whole numbers, so at 60 per hour 30 seconds yield 0.5, which becomes 0
    /// and cannot be claimed yet.
    /// </summary>
    public bool CanClaim() => GetCurrent().Rewards.OfType<IClientReward>().Any(reward => reward.Amount > 0);

    public Income Claim(string placement)
    {
        if (!CanClaim()) throw new Exception("Nothing to claim");
        // Has to be computed before the claim time is saved, as the elapsed time starts again from
        // there.
        var income = GetCurrent();
        rewardsService.Receive(income.Rewards, placement, new CurrencyIncomeAnalyticsParameter(IncomeSource.free));
        repository.SetLastClaimTime(datetimeService.Now);
        repository.SetTotalClaimedCount(TotalClaimedCount + 1);
        // Raised after the save, so handlers already see the restarted time and the new count.
        OnClaim?.Invoke(income.Rewards);
        return income;
    }

    public IPrice GetPrice() => config.SpeedUp.Price;

    public bool CanBuyIncome(string placement) => CountPaidIncome >= 1 && pricesService.CanPurchase(GetPrice(), placement);

    public async Task<Income> BuyIncome(string placement)
    {
        if (!CanBuyIncome(placement)) throw new BuyIdleIncomeException("Can't buy");
        var price = GetPrice();
        // GetIncome caps this too: with a maximum of 3600 seconds, a speed-up of 7200 grants only
        // 3600.
        var income = GetIncome(SpeedUpIncomeTime);
        var result = await offersService.ReceiveAsync(
            new CommonOffer(Id, price, [.. income.Rewards]), placement, new CurrencyOutcomeAnalyticsParameter(Id),
            new CurrencyIncomeAnalyticsParameter((IncomeSource)price.GetIncomeSource()));
        switch (result)
        {
            case OfferResultSuccess:
                // Counted only after success, so a failed payment uses up no speed-up. The time is
                // read after the await, so a purchase that ends past midnight counts for the new
                // day.
                repository.SpendPaidIncome(datetimeService.Now, 1);
                OnBuy?.Invoke(income.Rewards);
                return income;
            case OfferResultFailPrice failure: throw new BuyIdleIncomeException(failure.Message) { IsExplained = true };
            default: throw new BuyIdleIncomeException("Unknown offer result");
        }
    }

    public void IncreaseLevel() => levelRepository.SetLevel(Level + 1);
    /// <summary>
    /// At level 1 this saves 0, which the repository still reads as 1.
    /// </summary>
    public void DecreaseLevel() => levelRepository.SetLevel(Level - 1);
    public void Reset() => repository.Clear();

    public IReadOnlyDictionary<Type, float> GetCurrentIncomePerSecond() => GetIncomePerSecond(Level);

    public IReadOnlyDictionary<Type, float> GetIncomePerSecond(int level)
    {
        var rates = new Dictionary<Type, float>();
        foreach (var income in config.Incomes) rates[income.Reward.GetType()] = income.GetPerSecond(level);
        return rates;
    }

    public Income GetCurrent() => GetIncome(ElapsedTime.TotalSeconds);

    private Income GetIncome(double seconds)
    {
        var level = Level;
        // Caps the time and drops fractions of a second: with a maximum of 28800, 40000 elapsed
        // seconds count as 28800.
        var time = (int)Math.Min(seconds, config.MaxDurationSeconds);
        return new Income([.. config.Incomes.Select(income => income.CreateReward(level, time))]);
    }

    public sealed class BuyIdleIncomeException(string message) : Exception(message)
    {
        /// <summary>Whether the payment has told the player why it failed.</summary>
        public bool IsExplained { get; init; }
    }
}
