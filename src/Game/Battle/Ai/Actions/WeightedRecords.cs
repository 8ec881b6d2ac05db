/*
 * Carries the weights that AI settings give to building types and to joint attacks, read from JSON
 * under short property names.
 */
using Newtonsoft.Json;

namespace Skirmish.Battle.Ai.Actions;

public interface IWeighted
{
    float Weight { get; }
}

public sealed record BuildingTypeWrapper([property: JsonProperty("n"), JsonPropertyAlias("name")] string? Name);

public sealed record WeightedBuildingType : IWeighted
{
    /// <summary>
    /// An entry whose JSON has no weight keeps 1, which leaves a score unchanged when it is
    /// multiplied in.
    /// </summary>
    [JsonProperty("w"), JsonPropertyAlias("weight")] public float Weight { get; init; } = 1;
    [JsonProperty("t"), JsonPropertyAlias("type")] public BuildingTypeWrapper? Type { get; init; }
}

/// <summary><c>Count</c> is the number of buildings that act together.</summary>
public sealed record WeightedMultipleAttack(
    [property: JsonProperty("w"), JsonPropertyAlias("weight")] float Weight,
    [property: JsonProperty("c"), JsonPropertyAlias("count")] uint Count) : IWeighted;
