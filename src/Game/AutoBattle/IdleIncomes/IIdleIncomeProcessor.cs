using Skirmish.Data;

namespace Skirmish.AutoBattle.IdleIncomes;

/// <summary>The rewards of a claim or a speed-up.</summary>
public readonly record struct Income(IReadOnlyList<IReward> Rewards);

/// <summary>An income that accrues while the player is away, up to a maximum time, until it is claimed.</summary>
public interface IIdleIncomeProcessor
{
    event Action<IReadOnlyList<IReward>>? OnClaim;
    event Action<IReadOnlyList<IReward>>? OnBuy;

    string Id { get; }

    /// <summary>The longest time that accrues.</summary>
    TimeSpan Duration { get; }

    /// <summary>The speed-ups left today.</summary>
    int CountPaidIncome { get; }

    /// <summary>The speed-ups of a day.</summary>
    int MaxCountPaidIncome { get; }

    /// <summary>The seconds of income that a speed-up grants.</summary>
    int SpeedUpIncomeTime { get; }

    /// <summary>The time since the last claim. It can exceed <see cref="Duration"/>.</summary>
    TimeSpan ElapsedTime { get; }

    DateTime LastClaimTime { get; }
    int TotalClaimedCount { get; }

    /// <summary>Starts at 1.</summary>
    int Level { get; }

    /// <summary>Whether the income has started.</summary>
    bool IsEnabled { get; }

    bool CanStart();

    /// <summary>Starts the income if its conditions hold. A started income goes on.</summary>
    void TryStart();

    bool CanClaim();

    /// <summary>Throws if there is nothing to claim.</summary>
    Income Claim(string placement);

    /// <summary>The price of a speed-up.</summary>
    IPrice GetPrice();

    bool CanBuyIncome(string placement);

    /// <summary>Buys a speed-up. Throws a <see cref="IdleIncomeProcessor.BuyIdleIncomeException"/> if that fails.</summary>
    Task<Income> BuyIncome(string placement);

    void IncreaseLevel();

    /// <summary>By the type of the reward.</summary>
    IReadOnlyDictionary<Type, float> GetCurrentIncomePerSecond();

    /// <inheritdoc cref="GetCurrentIncomePerSecond"/>
    IReadOnlyDictionary<Type, float> GetIncomePerSecond(int level);

    /// <summary>What a claim would grant now.</summary>
    Income GetCurrent();
}

public interface IIdleIncomeProcessorDebug
{
    string Id { get; }
    void IncreaseLevel();
    void DecreaseLevel();

    /// <summary>Deletes the whole record of the income.</summary>
    void Reset();
}
