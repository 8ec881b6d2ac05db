namespace Skirmish.Events.Race.Members;

public sealed class BotStorageData(string id, string name, float difficultyCoefficient, string botIconId, int boostValue)
{
    public string BotIconId => botIconId;
    public float DifficultyCoefficient => difficultyCoefficient;
    public string ID => id;
    public string Name => name;
    public int BoostValue { get; private set; } = boostValue;

    public void SetBoostValue(int value) => BoostValue = value;
}
