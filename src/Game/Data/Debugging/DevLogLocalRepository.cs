using Skirmish.Storage.Repositories;

namespace Skirmish.Data.Debugging;

public interface IDevLogRepository
{
    /// <summary>Returns null if no tags have been saved.</summary>
    Dictionary<string, bool>? LoadTags();

    void SaveTags(IReadOnlyDictionary<string, bool> tags);
}

/// <summary>Stores the log tag switches on this device, outside the player's progress.</summary>
public sealed class DevLogLocalRepository : IDevLogRepository
{
    private readonly IRepositoryService repository = new PrefsJsonRepositoryService().Inner("dev_log_data").Build();

    public Dictionary<string, bool>? LoadTags() => repository.Load<Dictionary<string, bool>>("tagsMap");

    public void SaveTags(IReadOnlyDictionary<string, bool> tags) => repository.Save("tagsMap", tags);
}
