using Newtonsoft.Json;
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Battle.Units.Bosses;

/// <summary>A list of boss records as an asset. Battles read their bosses from the level data instead.</summary>
public sealed class BossFactoryData
{
    [JsonProperty("bossFactories")] public IReadOnlyList<IBossFactoryData> BossFactories { get; private set; } = [];

    public void SetData(IEnumerable<IBossFactoryData> records) => BossFactories = [.. records];
}
