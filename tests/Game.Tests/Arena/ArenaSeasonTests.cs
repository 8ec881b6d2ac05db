using Skirmish.Arena.Enemies;

namespace Skirmish.Game.Tests.Arena;

public sealed class ArenaSeasonTests : ArenaTest
{
    [Fact]
    public void Season_starts_with_complete_opponents()
    {
        StartArena();
        var members = Arena.Leaderboard.GetLeaderboard().Members;
        Assert.Equal(49, members.Count);
        Assert.Equal([15, 15, 15, 3], Enum.GetValues<EnemyDifficultyType>()
            .Select(difficulty => members.Count(member => member.DifficultyType == difficulty)));
        Assert.All(members.Where(member => member.Id != Arena.PlayerId), member =>
        {
            Assert.NotEmpty(member.Username);
            Assert.Equal(4, member.Units.Count);
            Assert.True(member.CombatPower > 0);
        });
        Assert.Equal(5, Arena.ChallengeListManager.GetFightList().Count);
        Assert.Equal(5, Arena.Attempts.CountAttempts());
        Assert.Empty(Errors);
    }
}
