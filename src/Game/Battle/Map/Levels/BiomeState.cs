using Skirmish.Framework.Values;
using Skirmish.Storage.Repositories;

namespace Skirmish.Battle.Map.Levels;

/// The biome that the campaign has reached.
public sealed class BiomeState(IReadOnlyList<string>? biomesArray, IRepositoryService repositoryService)
{
    private const string BIOME_PREFS_KEY = "biome_prefs_key";

    private readonly IReadOnlyList<string> biomes = biomesArray ?? [];

    /// Empty where there are no biomes. One that is not known counts as the first.
    public string CurrentBiome
    {
        get => HasBiomes() ? biomes[Index] : "";
        set
        {
            if (HasBiomes()) repositoryService.Save(BIOME_PREFS_KEY, biomes.FirstIndex(biome => biome == value));
        }
    }

    private int Index => Math.Clamp(repositoryService.Load<int>(BIOME_PREFS_KEY), 0, biomes.Count - 1);

    public bool HasBiomes() => biomes.Count > 0;
    public void ChangeToConcreteBiome(string biomeType) => CurrentBiome = biomeType;
    public void ChangeToNextBiome() => Turn(1);
    public void ChangeToPrevBiome() => Turn(biomes.Count - 1);

    private void Turn(int steps)
    {
        if (HasBiomes()) CurrentBiome = biomes[(Index + steps) % biomes.Count];
    }
}
