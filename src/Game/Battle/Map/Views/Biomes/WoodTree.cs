namespace Skirmish.Battle.Map.Views.Biomes;

/// Marks a tree of a wood. Each biome has its own kind.
public sealed class WoodTree : Component;
