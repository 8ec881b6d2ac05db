using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Serialization;

namespace Skirmish.AutoBattle.Chests;

public interface ILevelChestConfig
{
    string Id { get; }
}

/// <summary>A chest with the same rewards every time.</summary>
public sealed record ConstantLevelChestConfig : ILevelChestConfig, IJsonConvertable
{
    public string Key => "constant";

    [JsonProperty("id"), RequiredContent] public string Id { get; init; } = "";

    /// <summary>The number of levels between two claims.</summary>
    [JsonProperty("eachLevel"), RequiredContent] public int EachLevel { get; init; }

    [JsonProperty("rewards"), RequiredContent]
    public IReadOnlyList<IReward> Rewards { get; init => field = [.. value.OfType<IReward>()]; } = [];
}
