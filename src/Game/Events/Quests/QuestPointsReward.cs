using Newtonsoft.Json;
using Skirmish.Data.Rewards;

namespace Skirmish.Events.Quests;

/// <summary>Fills the points bar of a quests list. It can only be granted by a quest of such a list.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class QuestPointsReward(int amount) : IClientReward
{
    [JsonProperty("key")] public string Key => "quest_points";
    [JsonProperty("amount")] public int Amount { get; } = amount;

    public string Id => Key;
    public ProductType Type => ProductType.QuestPoints;

    /// <summary>The id of the list, set by <see cref="QuestFactory"/>. Copies do not keep it.</summary>
    public string? ProgressId { get; set; }

    public IClientReward Copy() => new QuestPointsReward(Amount);
    public IClientReward Merge(IClientReward other) => new QuestPointsReward(Amount + other.Amount);
}
