using Skirmish.Framework.Values;
using Skirmish.Storage.Repositories;

namespace Skirmish.Battle.Map.Levels;

/// <summary>The campaign's current biome, stored in the save data.</summary>
public sealed class BiomeState(IReadOnlyList<string>? biomesArray, IRepositoryService repositoryService)
{
    private const string BIOME_PREFS_KEY = "biome_prefs_key";

    private readonly IReadOnlyList<string> biomes = biomesArray ?? [];

    /// <summary>Empty if no biomes are configured. Setting an unknown name selects the first biome.</summary>
    public string CurrentBiome
    {
        get => HasBiomes() ? biomes[Index] : "";
        set
        {
            if (HasBiomes())
                repositoryService.Save(BIOME_PREFS_KEY, Math.Max(biomes.FirstIndex(biome => biome == value), 0));
        }
    }

    private int Index => Math.Clamp(repositoryService.Load<int>(BIOME_PREFS_KEY), 0, biomes.Count - 1);

    public bool HasBiomes() => biomes.Count > 0;
    public void ChangeToConcreteBiome(string biomeType) => CurrentBiome = biomeType;
    public void ChangeToNextBiome() => Advance(1);
    public void ChangeToPrevBiome() => Advance(biomes.Count - 1);

    /// <summary>
    /// Changes to the next biome whenever the number of completed levels rises to a multiple of
    /// <paramref name="levelsPerBiome"/>.
    /// The first value never changes the biome, and neither does an interval of 0.
    /// </summary>
    public IDisposable ChangeEvery(int levelsPerBiome, IObservable<int> completedLevels)
    {
        var previous = int.MaxValue;
        return completedLevels.Subscribe(count =>
        {
            if (count > previous && levelsPerBiome != 0 && count % levelsPerBiome == 0) ChangeToNextBiome();
            previous = count;
        });
    }

    private void Advance(int steps)
    {
        if (HasBiomes()) CurrentBiome = biomes[(Index + steps) % biomes.Count];
    }
}
