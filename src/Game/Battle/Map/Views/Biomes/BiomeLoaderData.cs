using Skirmish.Battle.Map.Levels;

namespace Skirmish.Battle.Map.Views.Biomes;

/// <summary>What the level-loading pipelines need to place a level's scenery. One instance serves the whole run.</summary>
public sealed record BiomeLoaderData(BiomeState BiomeState, BiomeCashedPool BiomeCashedPool, BiomeConfig BiomeConfig);
