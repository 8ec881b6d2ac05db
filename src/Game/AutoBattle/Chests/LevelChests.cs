using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.AutoBattle.Chests;

/// <summary>A list of chests of any kind. Read it with a <see cref="LevelChestsConverter"/>.</summary>
public sealed record LevelChests
{
    // The converter logs an unreadable chest and returns null.
    [JsonProperty("chests")]
    public IReadOnlyList<ILevelChestConfig> Chests { get; init => field = [.. value.OfType<ILevelChestConfig>()]; } = [];
}

public sealed class LevelChestsConverter : JsonConverterReadStrict<ILevelChestConfig>;
