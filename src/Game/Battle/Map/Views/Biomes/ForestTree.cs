namespace Skirmish.Battle.Map.Views.Biomes;

/// <summary>Marks a tree of a forest obstacle, whose mesh is replaced by the biome's tree.</summary>
public sealed class ForestTree : Component;
