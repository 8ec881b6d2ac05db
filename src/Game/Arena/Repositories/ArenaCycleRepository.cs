/*
 * Persists the state of a recurring arena cycle: the running cycle, the last result, counters and
 * statistics per day. The cycle is stored under the key given to the constructor and the other
 * numbers in an inner store named after that key, so instances with different keys keep them
 * apart. The IncreaseCount methods all go through ChangeDay, which loads the day table, alters one
 * entry and saves the whole table. CycleStart empties that table and the season's totals when a
 * new cycle begins.
 */
using Skirmish.Arena.Cycles;
using Skirmish.Framework.Serialization;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Repositories;

public interface IArenaCycleRepository
{
    /// <summary>Null while no cycle runs.</summary>
    ArenaCycleData? Cycle { get; set; }

    /// <summary>How many cycles have started.</summary>
    int CycleNumber { get; set; }

    /// <summary>Shared by all cycles: the result of the one that ended last.</summary>
    CompleteArenaCycleData? PreviousCycleResult { get; set; }
}

public interface IArenaSeasonCycleRepository : IArenaCycleRepository
{
    int PreviousUserCombatPower { get; set; }

    /// <summary>The days of this season on which the game was running.</summary>
    int ActiveDays { get; set; }

    /// <summary>The days of this season on which something was counted, by their 1-based number.</summary>
    IReadOnlyDictionary<int, ArenaDayArgs> GetDaysData();

    void IncreaseCountFights(int dayNumber);
    void IncreaseCountWins(int dayNumber);
    void IncreaseCountPaidAttempts(int dayNumber);
    void IncreaseCountRefreshes(int dayNumber);
}

public sealed class ArenaCycleRepository(string key, IRepositoryService repository)
    : IArenaSeasonCycleRepository, IArenaCycleStartListener
{
    private const string PREVIOUS_CYCLE_RESULT = "previous_cycle_result", DAYS_DATA = "days_data";

    private readonly IRepositoryService persistent =
        repository.Inner($"{key}_persistent", new SavedNumberConverter(0, SavedNumberConverter.MaxAmount)).Build();

    public ArenaCycleData? Cycle
    {
        // A loaded cycle is kept in memory, but null is not, so while no cycle runs each read asks
        // the store again.
        get => field ??= repository.Load<ArenaCycleData>(key);
        set => repository.Save(key, field = value);
    }

    public CompleteArenaCycleData? PreviousCycleResult
    {
        // The key leaves out the constructor's key, which is why instances over the same store
        // share this result.
        get => repository.Load<CompleteArenaCycleData>(PREVIOUS_CYCLE_RESULT);
        set => repository.Save(PREVIOUS_CYCLE_RESULT, value);
    }

    public int CycleNumber
    {
        get => persistent.Load<int>("cycle_number");
        set => persistent.Save("cycle_number", value);
    }

    public int PreviousUserCombatPower
    {
        get => persistent.Load<int>("previous_cycle_user_combat_power");
        set => persistent.Save("previous_cycle_user_combat_power", value);
    }

    public int ActiveDays
    {
        get => persistent.Load<int>("active_days");
        set => persistent.Save("active_days", value);
    }

    public int TotalPaidAttempts
    {
        get => persistent.Load<int>("total_paid_attempts");
        set => persistent.Save("total_paid_attempts", value);
    }

    public IReadOnlyDictionary<int, ArenaDayArgs> GetDaysData() => LoadDays();

    public void IncreaseCountFights(int dayNumber) =>
        ChangeDay(dayNumber, day => day with { CountFights = day.CountFights + 1 });

    public void IncreaseCountWins(int dayNumber) => ChangeDay(dayNumber, day => day with { CountWins = day.CountWins + 1 });

    public void IncreaseCountPaidAttempts(int dayNumber) =>
        ChangeDay(dayNumber, day => day with { CountPaidAttempts = day.CountPaidAttempts + 1 });

    public void IncreaseCountRefreshes(int dayNumber) =>
        ChangeDay(dayNumber, day => day with { CountRefreshes = day.CountRefreshes + 1 });

    /// <summary>
    /// CycleNumber and PreviousUserCombatPower are left alone because they have to outlast a single
    /// cycle.
    /// </summary>
    public void CycleStart()
    {
        ActiveDays = TotalPaidAttempts = 0;
        persistent.Save(DAYS_DATA, new Dictionary<int, ArenaDayArgs>());
    }

    private Dictionary<int, ArenaDayArgs> LoadDays() => persistent.Load<Dictionary<int, ArenaDayArgs>>(DAYS_DATA) ?? [];

    private void ChangeDay(int dayNumber, Func<ArenaDayArgs, ArenaDayArgs> change)
    {
        var days = LoadDays();
        // A day without an entry starts from the struct's default, with all counts 0. The first
        // fight on day 3 thus adds the entry 3 with CountFights 1, and a win then sets CountWins
        // to 1 and keeps the fight.
        days[dayNumber] = change(days.GetValueOrDefault(dayNumber));
        persistent.Save(DAYS_DATA, days);
    }
}
