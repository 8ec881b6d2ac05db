using Newtonsoft.Json.Linq;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Serialization;
using Skirmish.Storage.Repositories;

namespace Skirmish.Framework.Datetime;

public sealed class DatetimeOffsetRepository(IRepositoryService repositoryService) : IDatetimeStorage
{
    private const long MaxSeconds = 10 * SavedNumberConverter.SecondsPerYear;

    private readonly IRepositoryService repository = repositoryService.Inner("common_data")
        .Inner("datetime_offset_data", new SavedNumberConverter(-MaxSeconds, MaxSeconds)).Build();

    private readonly Dictionary<string, TimeSpan> offsetsMap = [];

    public TimeSpan ReadOffset(string key, bool saveOffset)
    {
        try
        {
            if (saveOffset) return TimeSpan.FromSeconds(repository.Load<int>(key));
        }
        catch (Exception error) { DevLog.LogException(error); }
        return offsetsMap.GetValueOrDefault(key);
    }

    public void WriteOffset(string key, TimeSpan offset, bool saveOffset)
    {
        offsetsMap[key] = offset;
        // Not loaded as a number, because the player would be told about a damaged one.
        if (!saveOffset && repository.Load<JToken>(key) != null) return;
        // More would count as damaged. The server's time can be further away from that of a computer with an empty battery.
        repository.Save(key, (int)Math.Clamp(offset.TotalSeconds, -MaxSeconds, MaxSeconds));
    }
}
