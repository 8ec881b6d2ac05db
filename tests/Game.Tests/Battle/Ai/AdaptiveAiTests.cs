/*
 * Checks how AdaptiveAiService turns the results of levels into a difficulty and how
 * AiSettingsFactory finds the settings for it. With the shared config the difficulty starts to
 * move at level index 5, one step up after three wins in a row and one step down after two losses.
 */
using Skirmish.Battle.Ai;
using Skirmish.Data.Levels;
using static Skirmish.Data.Levels.AiComplexityType;

namespace Skirmish.Game.Tests.Battle.Ai;

public sealed class AdaptiveAiTests : GameTest
{
    private static readonly AdaptiveAiConfig config = new()
    {
        AfterLevel = 5,
        WinsToChange = 3,
        LosesToChange = 2,
        DefaultAiPathByComplexityType = new(Normal, "Settings/Ai/Normal.asset"),
        AiPathsByComplexityType = [new(Easy, "Settings/Ai/Easy.asset")],
    };

    /// <summary>
    /// A result of the other kind ends a run: in WWLW the loss leaves the last win as a run of one.
    /// WWWLL goes up to Hard and back to Normal. A complexity fixed by the level overrides the
    /// runs.
    /// </summary>
    [Theory]
    [InlineData(4, null, "WWW", Normal)]
    [InlineData(5, null, "WW", Normal)]
    [InlineData(5, null, "WWW", Hard)]
    [InlineData(5, null, "WWWWWW", Hard)]
    [InlineData(5, null, "WWWLL", Normal)]
    [InlineData(5, null, "LLLL", Easy)]
    [InlineData(5, null, "WWLW", Normal)]
    [InlineData(5, null, "WWLL", Easy)]
    [InlineData(5, Hard, "LL", Hard)]
    public void Difficulty_follows_runs_of_wins_and_losses(
        int levelIndex, AiComplexityType? fixedByLevel, string results, AiComplexityType expected)
    {
        var service = new AdaptiveAiService(config, () => (new Level("test") { Complexity = fixedByLevel }, levelIndex));
        foreach (var result in results) service.OnLevelCompleted(result == 'W');
        Assert.Equal(expected, service.GetAiComplexityType());
    }

    /// <summary>
    /// Hard has no path of its own in config, so it gets the default one.
    /// </summary>
    [Theory]
    [InlineData(Easy, "Easy")]
    [InlineData(Hard, "Normal")]
    public void Difficulty_without_settings_uses_the_default(AiComplexityType type, string name)
    {
        var factory = new AiSettingsFactory(config.AiPathsByComplexityType, config.DefaultAiPathByComplexityType);
        Assert.Equal(name, Host.Run(() => factory.GetSettings(type)).ToString());
    }
}
