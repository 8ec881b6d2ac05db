using Skirmish.Battle.Map.Levels;

namespace Skirmish.Battle.Map.Views.Biomes;

/// <summary>The pipelines' dependencies for placing a level's scenery. One instance serves the whole run.</summary>
public sealed record BiomeLoaderData(BiomeState BiomeState, BiomeCashedPool BiomeCashedPool, BiomeConfig BiomeConfig);
