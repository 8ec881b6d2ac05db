/*
 * Stores the running fight and the time spent in fights under separate keys, reading both from the
 * store at each access. As a listener to the cycle start it also drops the running fight.
 */
using Skirmish.Arena.Cycles;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Repositories;

public interface IFightRepository
{
    /// <summary>Null while no fight runs.</summary>
    CurrentFightData? Data { get; set; }

    /// <summary>The seconds that the player has fought this season.</summary>
    long LevelsSpendTime { get; set; }
}

public sealed class FightRepository(IRepositoryService repository) : IFightRepository, IArenaCycleStartListener
{
    private const string FIGHT_DATA = "fight_data", LEVELS_SPEND_TIME = "levels_spend_time";

    public CurrentFightData? Data
    {
        get => repository.Load<CurrentFightData>(FIGHT_DATA);
        set => repository.Save(FIGHT_DATA, value);
    }

    public long LevelsSpendTime
    {
        get => repository.Load<long>(LEVELS_SPEND_TIME);
        set => repository.Save(LEVELS_SPEND_TIME, value);
    }

    /// <summary>
    /// Storing null means that no fight runs, so one left over from the previous cycle can't
    /// continue in the new one.
    /// </summary>
    public void CycleStart() => Data = null;
}
