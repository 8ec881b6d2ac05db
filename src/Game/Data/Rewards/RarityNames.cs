namespace Skirmish.Data.Rewards;

/// <summary>Parses rarity names in any letter case. Unlike <see cref="Enum.Parse(Type, string)"/>, it rejects numbers.</summary>
public static class RarityNames
{
    private static readonly Dictionary<string, RareType> rarities =
        Enum.GetValues<RareType>().ToDictionary(rarity => rarity.ToString(), StringComparer.OrdinalIgnoreCase);

    public static bool TryParse(string? name, out RareType rarity) => rarities.TryGetValue(name ?? "", out rarity);

    public static RareType Parse(string? name) =>
        TryParse(name, out var rarity) ? rarity : throw new ArgumentException($"\"{name}\" is not a rarity.");
}
