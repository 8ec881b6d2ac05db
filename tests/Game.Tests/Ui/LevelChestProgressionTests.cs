/*
 * Checks which three chest points the menu map shows, calling the static calculation directly
 * without a running game. Each case gives the completed level, the unopened chests and the repeat
 * interval.
 */
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Ui.Menu;

namespace Skirmish.Game.Tests.Ui;

public sealed class LevelChestProgressionTests
{
    /// <summary>
    /// With 31 completed and chests 30 and 20 unopened, the map starts at 15, the last point before
    /// the earliest unopened chest. An interval of 0 adds no repeats, so the map ends at 15.
    /// </summary>
    [Theory]
    [InlineData(0, new int[0], 5, "2 closed, 5 closed, 8 closed")]
    [InlineData(3, new int[0], 5, "2 open, 5 closed, 8 closed")]
    [InlineData(9, new int[0], 5, "8 open, 10 closed, 15 closed")]
    [InlineData(12, new int[0], 5, "10 open, 15 closed, 20 closed")]
    [InlineData(16, new[] { 15 }, 5, "10 open, 15 ready, 20 closed")]
    [InlineData(31, new[] { 30, 20 }, 5, "15 open, 20 ready, 25 open")]
    [InlineData(40, new int[0], 0, "8 open, 10 open, 15 open")]
    public void The_map_starts_at_the_last_opened_chest(int completed, int[] unopened, int eachLevel, string expected)
    {
        int[] fixedLevels = [2, 5, 8, 15];
        // Level 15 is both fixed and a repeat (10 + 5), and must appear once.
        var config = new LevelChestsConfig
        {
            LevelChestConfigs = [.. fixedLevels.Select(level => new LevelChestConfig { AfterLevel = level })],
            AfterLevel = 10,
            EachLevel = eachLevel,
        };

        var points = MainLayout.GetProgressionLevels(
            config, unopened.Select(level => new UserLevelChest(level)), completed);

        // An unopened chest counts as ready before IsClosed is considered.
        Assert.Equal(expected, string.Join(", ", points.Select(point =>
            $"{point.LevelIndex} {(point.LevelChest != null ? "ready" : point.IsClosed ? "closed" : "open")}")));
    }
}
