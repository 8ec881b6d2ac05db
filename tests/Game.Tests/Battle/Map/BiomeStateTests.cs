using Skirmish.Battle.Map.Levels;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Battle.Map;

public sealed class BiomeStateTests
{
    [Fact]
    public void Biomes_follow_each_other_in_a_circle()
    {
        var biomes = new BiomeState(["meadow", "desert", "snow"], new MemoryRepositoryService());
        var seen = new List<string> { biomes.CurrentBiome };
        biomes.ChangeToPrevBiome();
        seen.Add(biomes.CurrentBiome);
        biomes.ChangeToNextBiome();
        seen.Add(biomes.CurrentBiome);
        biomes.ChangeToConcreteBiome("desert");
        seen.Add(biomes.CurrentBiome);
        biomes.ChangeToConcreteBiome("Moon");
        seen.Add(biomes.CurrentBiome);
        Assert.Equal(["meadow", "snow", "meadow", "desert", "meadow"], seen);
    }

    [Fact]
    public void A_game_without_biomes_has_none()
    {
        var none = new BiomeState(null, new MemoryRepositoryService());
        none.ChangeToNextBiome();
        none.ChangeToPrevBiome();
        Assert.Equal((false, ""), (none.HasBiomes(), none.CurrentBiome));
    }
}
