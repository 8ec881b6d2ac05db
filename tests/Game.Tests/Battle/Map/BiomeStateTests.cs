/*
 * Checks how BiomeState steps through its list of names, selects one by name and reacts to a
 * stream of level counts. Each test builds its own state on a memory repository, so no choice
 * carries over from one test to another.
 */
using Skirmish.Battle.Map.Levels;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class BiomeStateTests
{
    [Fact]
    public void Biomes_wrap_around_and_an_unknown_name_selects_the_first()
    {
        var biomes = new BiomeState(["meadow", "desert", "snow"], new MemoryRepositoryService());
        var visited = new List<string> { biomes.CurrentBiome };
        // Stepping back from the first entry lands on the last, snow, and stepping forward from
        // there returns to meadow.
        biomes.ChangeToPrevBiome();
        visited.Add(biomes.CurrentBiome);
        biomes.ChangeToNextBiome();
        visited.Add(biomes.CurrentBiome);
        biomes.ChangeToConcreteBiome("desert");
        visited.Add(biomes.CurrentBiome);
        biomes.ChangeToConcreteBiome("Moon");
        visited.Add(biomes.CurrentBiome);
        Assert.Equal(["meadow", "snow", "meadow", "desert", "meadow"], visited);
    }

    [Theory]
    [InlineData(3, "a a a b b b c")]
    [InlineData(0, "a a a a a a a")]
    public void Biome_changes_when_the_level_count_rises_to_a_multiple(int levelsPerBiome, string expected)
    {
        var biomes = new BiomeState(["a", "b", "c"], new MemoryRepositoryService());
        var levels = new System.Reactive.Subjects.Subject<int>();
        biomes.ChangeEvery(levelsPerBiome, levels);
        // With 3 levels per biome, the first 3 changes nothing although it is a multiple. The rise
        // from 5 to 6 gives b, the repeated 6 and the fall to 3 keep it, and the second rise to 6
        // gives c. With 0 the biome never changes.
        Assert.Equal(expected, string.Join(' ', ((int[])[3, 3, 5, 6, 6, 3, 6]).Select(count =>
        {
            levels.OnNext(count);
            return biomes.CurrentBiome;
        })));
    }

    [Fact]
    public void Current_biome_is_empty_when_no_biomes_are_configured()
    {
        // A null list must be accepted, and stepping through it must do nothing instead of
        // throwing.
        var biomes = new BiomeState(null, new MemoryRepositoryService());
        biomes.ChangeToNextBiome();
        biomes.ChangeToPrevBiome();
        Assert.Equal((false, ""), (biomes.HasBiomes(), biomes.CurrentBiome));
    }
}
