namespace Skirmish.Data;

/// <summary>Unit rarity. The numeric values are serialized: do not reorder.</summary>
public enum RareType { Common, Uncommon, Rare, Epic, Legendary, Relic }
