/*
 * Stores the start switch, claim time, claim count and level of an income, and in an inner scope
 * the speed-ups of a day. One object implements both interfaces, so the level and the rest of the
 * state share the same scope. Missing values read as a state that has not started.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.AutoBattle.IdleIncomes;

public interface IIdleIncomeRepository
{
    /// <summary>The speed-ups bought on the calendar day of <paramref name="date"/>.</summary>
    int GetSpendPaidIncome(DateTime date);

    void SpendPaidIncome(DateTime date, int count);

    /// <summary>The earliest possible time if nothing was ever claimed.</summary>
    DateTime GetLastClaimTime();

    void SetLastClaimTime(DateTime time);

    bool GetIsEnabled();
    void SetIsEnabled(bool isEnabled);
    int GetTotalClaimedCount();
    void SetTotalClaimedCount(int count);
    void Clear();
}

public interface ILevelRepository
{
    /// <summary>At least 1.</summary>
    int GetLevel();

    void SetLevel(int level);
}

/// <summary>The saved state of one income.</summary>
public sealed class IdleIncomeRepository(IClearableRepositoryService repository) : IIdleIncomeRepository, ILevelRepository
{
    /// <summary>
    /// Keys of the players' saved data: after renaming one, its existing value is no longer found.
    /// </summary>
    private const string LEVEL = "level", LAST_CLAIM = "last_claim", IS_ENABLED = "is_enabled",
        TOTAL_CLAIMED_COUNT = "total_claimed_count", DATE = "date", COUNT = "count";

    private readonly IRepositoryService paidIncome = repository.Inner("paid_income").Build();

    /// <summary>
    /// The count is valid only together with its date. On another day it reads as 0, though the old
    /// number is still stored.
    /// </summary>
    public int GetSpendPaidIncome(DateTime date) =>
        paidIncome.Load<long>(DATE).FromTimestamp().Date == date.Date ? paidIncome.Load<int>(COUNT) : 0;

    public void SpendPaidIncome(DateTime date, int count)
    {
        // Must be read before the date is replaced. With 3 bought yesterday, the first purchase
        // today saves 0 + 1; in the other order yesterday's 3 would pass for today's and give 4.
        var spent = GetSpendPaidIncome(date);
        paidIncome.Save(DATE, date.ToTimestamp());
        paidIncome.Save(COUNT, spent + count);
    }

    /// <summary>
    /// The nullable load tells a missing time from a saved one, and TryStart compares with
    /// DateTime.MinValue to detect that.
    /// </summary>
    public DateTime GetLastClaimTime() => repository.Load<long?>(LAST_CLAIM)?.FromTimestamp() ?? DateTime.MinValue;
    public void SetLastClaimTime(DateTime time) => repository.Save(LAST_CLAIM, time.ToTimestamp());
    public bool GetIsEnabled() => repository.Load<bool>(IS_ENABLED);
    public void SetIsEnabled(bool isEnabled) => repository.Save(IS_ENABLED, isEnabled);
    public int GetTotalClaimedCount() => repository.Load<int>(TOTAL_CLAIMED_COUNT);
    public void SetTotalClaimedCount(int count) => repository.Save(TOTAL_CLAIMED_COUNT, count);
    public int GetLevel() => Math.Max(repository.Load<int>(LEVEL), 1);
    public void SetLevel(int level) => repository.Save(LEVEL, level);
    public void Clear() => repository.Clear();
}
