using Newtonsoft.Json;

namespace Skirmish.Data.Rewards;

/// <summary>Marks a plain record that is read from JSON.</summary>
public interface IJsonSerializable;

/// <summary>One entry of a loot pack. For tokens, the id is a unit id or a rarity name.</summary>
public sealed record Loot(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("productType")] ProductType ProductType,
    [property: JsonProperty("amount")] int Amount);

/// <summary>What one opening of a chest yields.</summary>
public sealed class LootPack(IEnumerable<Loot>? loot) : IJsonSerializable
{
    [JsonProperty("loot")]
    public IReadOnlyList<Loot> Loot { get; } = [.. loot ?? []];
}

/// <summary>The packs that successive openings of a chest go through.</summary>
public sealed class LootSequenceWrapper(IEnumerable<LootPack>? packs, int loopSkipCount) : IJsonSerializable
{
    [JsonProperty("packs")]
    public IReadOnlyList<LootPack> Packs { get; } = [.. packs ?? []];

    /// <summary>The number of leading packs that are skipped on every pass after the first.</summary>
    [JsonProperty("loopSkipCount")]
    public int LoopSkipCount => loopSkipCount;
}
