namespace Skirmish.AutoBattle.IdleIncomes;

/// <summary>Rates by the type of the reward. Without a level they are those of the current one.</summary>
public static class IdleIncomeProcessorExtension
{
    public static IReadOnlyDictionary<Type, float> GetIncomePerMinute(this IIdleIncomeProcessor income, int level = 0) =>
        income.GetIncome(60, level);

    public static IReadOnlyDictionary<Type, float> GetIncomePerHour(this IIdleIncomeProcessor income, int level = 0) =>
        income.GetIncome(3600, level);

    public static IReadOnlyDictionary<Type, float> GetIncomePerDay(this IIdleIncomeProcessor income, int level = 0) =>
        income.GetIncome(86400, level);

    /// <summary>Returns the time that has accrued. After the clock was set back, the elapsed time can be negative.</summary>
    public static TimeSpan ClampTo(this TimeSpan elapsed, TimeSpan duration) =>
        new(Math.Clamp(elapsed.Ticks, 0, duration.Ticks));

    private static Dictionary<Type, float> GetIncome(this IIdleIncomeProcessor income, float seconds, int level) =>
        (level < 1 ? income.GetCurrentIncomePerSecond() : income.GetIncomePerSecond(level))
        .ToDictionary(rate => rate.Key, rate => rate.Value * seconds);
}
