using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.Events.Race.Members;

public sealed class BotStorageData(string id, string name, float difficultyCoefficient, string botIconId, int boostValue)
{
    public string BotIconId => botIconId;
    public float DifficultyCoefficient => difficultyCoefficient;
    public string ID => id;
    public string Name => name;

    /// <summary>Negative if the bots had to move back because the strongest was past the finish when the time ended.</summary>
    [JsonConverter(typeof(SavedNumberConverter), -SavedNumberConverter.MaxAmount, SavedNumberConverter.MaxAmount)]
    public int BoostValue { get; private set; } = boostValue;

    public void SetBoostValue(int value) => BoostValue = value;
}
