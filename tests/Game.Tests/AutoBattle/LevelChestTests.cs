/*
 * Checks chests that can be claimed at every so many levels, and how a list of them is read from
 * JSON. The chest compares the level in one repository with the claimed targets in another. Both
 * are kept in memory and are new for each case.
 */
using Newtonsoft.Json;
using Skirmish.App;
using Skirmish.AutoBattle.Chests;
using Skirmish.AutoBattle.Levels;
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class LevelChestTests
{
    private readonly LevelRepository levels = new(new MemoryRepositoryService());
    private readonly LevelChestRepository claimed = new(new MemoryRepositoryService());

    /// <summary>
    /// With a chest every 5 levels, level 23 has reached 5, 10, 15 and 20, which are claimed from
    /// the lowest up. An interval of 0 gives the single target 0, and not an endless row of claims.
    /// </summary>
    [Theory]
    [InlineData(5, 4, new int[0])]
    [InlineData(5, 5, new[] { 5 })]
    [InlineData(5, 23, new[] { 5, 10, 15, 20 })]
    [InlineData(0, 3, new[] { 0 })]
    public void Each_reached_target_is_claimed_once(int eachLevel, int level, int[] targets)
    {
        var chest = new ConstantLevelChest(
            new ConstantLevelChestConfig { Id = "chest", EachLevel = eachLevel }, new RewardsService(), levels, claimed);
        levels.Set(level);

        foreach (var target in targets)
        {
            Assert.Equal(target, chest.GetTargetLevel());
            chest.Claim("chest_{0}");
        }
        Assert.Equal(targets, claimed.GetClaimed());
        Assert.False(chest.CanClaim(""));
        Assert.Throws<InvalidOperationException>(() => chest.Claim(""));
        // A refused claim must leave the stored targets as they were.
        Assert.Equal(targets, claimed.GetClaimed());
    }

    [Fact]
    public void A_list_of_chests_is_read_by_kind()
    {
        const string json = """
            { "chests": [
                { "key": "constant", "id": "silver", "eachLevel": 5, "rewards": [{ "key": "coin", "amount": 40 }] },
                { "key": "constant", "id": "gold", "eachLevel": 20 }
            ] }
            """;
        // The "key" of an entry selects the class to create, for chests and for the rewards inside
        // them.
        var chests = JsonConvert.DeserializeObject<LevelChests>(
            json, [new LevelChestsConverter(), .. CommonConverters.JsonConverters.Converters])!.Chests;
        Assert.Equal(["silver", "gold"], chests.Select(chest => chest.Id));
        Assert.Equal(40, Assert.IsType<CoinReward>(((ConstantLevelChestConfig)chests[0]).Rewards[0]).Amount);
    }
}
