using Newtonsoft.Json;

namespace Skirmish.Battle.Ai.Actions;

public interface IWeighted
{
    float Weight { get; }
}

public sealed record BuildingTypeWrapper([property: JsonProperty("n")] string? Name);

public sealed record WeightedBuildingType : IWeighted
{
    [JsonProperty("w")] public float Weight { get; init; } = 1;
    [JsonProperty("t")] public BuildingTypeWrapper? Type { get; init; }
}

/// <summary><c>Count</c> is the number of buildings that act together.</summary>
public sealed record WeightedMultipleAttack(
    [property: JsonProperty("w")] float Weight,
    [property: JsonProperty("c")] uint Count) : IWeighted;
