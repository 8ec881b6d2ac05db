using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Progress;

public interface IDailyQuestRepository
{
    /// <summary>The start of the last counted day; 0 if none was counted.</summary>
    long LastEnterTimestamp { get; set; }
}

public sealed class DailyQuestRepository(IRepositoryService repository) : IDailyQuestRepository
{
    private const string Key = "last_enter_timestamp";

    public long LastEnterTimestamp
    {
        get => repository.Load<long>(Key);
        set => repository.Save(Key, value);
    }
}
