/*
 * Saves which stage the race has reached and whether it is being launched for the first time.
 */
using Newtonsoft.Json;
using Skirmish.Storage;

namespace Skirmish.Events.Race;

public sealed class RaceEventStorageData() : StorageData<RaceEventStorageData>("race_event_storage_data")
{
    [JsonProperty] public int CurrentStageIndex { get; set; }
    [JsonProperty] public bool IsFirstLaunch { get; set; } = true;

    public void Clear()
    {
        // Copies the defaults into this instance instead of replacing it, so its holders see the
        // reset.
        Load(new RaceEventStorageData());
        Save(force: true);
    }

    protected override void Load(RaceEventStorageData data) =>
        (CurrentStageIndex, IsFirstLaunch) = (data.CurrentStageIndex, data.IsFirstLaunch);
}
