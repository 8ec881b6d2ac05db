using Newtonsoft.Json;

namespace Skirmish.Data.Levels;

/// <summary>How the AI difficulty follows the player's results.</summary>
public sealed record AdaptiveAiConfig
{
    /// <summary>The level index from which the difficulty adapts; 0 or less disables it.</summary>
    public int AfterLevel { get; init; }

    public int WinsToChange { get; init; }
    public int LosesToChange { get; init; }

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public AiPathByComplexityType DefaultAiPathByComplexityType { get; init; } =
        new(AiComplexityType.Normal, "Settings/Ai/Normal.asset");

    public AiPathByComplexityType[] AiPathsByComplexityType { get; init; } = [];

    /// <param name="Path">The asset key of the AI settings.</param>
    public sealed record AiPathByComplexityType(AiComplexityType ComplexityType, [property: RequiredContent] string Path);
}
