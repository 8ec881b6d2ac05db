using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Pools;
using Skirmish.Publisher;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Data.Levels.LevelCompletionType;

namespace Skirmish.App.Battle;

/// <summary>
/// Plays battles without menus: a win leads to the next level of the campaign, a loss or restart to the same one. It grants no
/// rewards and records no completed levels.
/// </summary>
public sealed class PracticeSession(
    BattleStarter starter, UiController uiController, IUserService userService, IObjectPoolsService pools, Db db)
{
    private const double SecondsAfterResult = 2.5;

    /// <summary>Completes when the battle is running.</summary>
    public async Task Start(string levelName, string biome)
    {
        List<Level> campaign = [.. db.Content.TutorialLevels, .. db.Content.Levels];
        var index = campaign.FindIndex(level => level.Name == levelName);
        var level = index < 0 ? new Level(levelName) : campaign[index];
        if (GameSettings.Current.HasPracticeProfile) await PrepareProfile(campaign[..(index < 0 ? campaign.Count - 1 : index)]);

        var map = await SingleLevel.Load(levelName, biome, pools);
        var difficulty = level.Complexity ?? db.Content.AdaptiveAiConfig.DefaultAiPathByComplexityType.ComplexityType;
        var token = map.DestroyToken;
        var battle = await starter.Start(map, level, userService.Me().CurrentLevelIndex, difficulty, token);
        PlayNext().Forget();

        async Task PlayNext()
        {
            var end = await battle.WaitForEnd();
            token.ThrowIfCancellationRequested();
            if (end is Win or Lose) await ShowResult(end == Win, token);
            else await uiController.HideAllAndClear(isAllUi: false);
            await Start(end == Win && index >= 0 ? campaign[(index + 1) % campaign.Count].Name : levelName, biome);
        }
    }

    private static Task ShowResult(bool isWin, CancellationToken token)
    {
        ExceptionMessageView.Message(isWin ? HEADER_WIN_SCREEN_VICTORY : HEADER_LOSE_SCREEN_FAILED);
        new AudioKey(isWin ? "win" : "lose").Play();
        return RealTime.Delay(SecondsAfterResult, token);
    }

    /// <summary>Gives the profile the level number and the coins of a player who has won the earlier levels.</summary>
    private async Task PrepareProfile(List<Level> earlierLevels)
    {
        var tutorialCount = db.Content.TutorialLevels.Count;
        var isTutorial = earlierLevels.Count < tutorialCount;
        await userService.SetLevelIndex(earlierLevels.Count - (isTutorial ? 0 : tutorialCount), isTutorial);
        var coins = new CoinReward(earlierLevels.Sum(level => level.CoinReward) - userService.Me().Coins);
        userService.AddReward(coins, "practice");
        db.SyncUser();
        Host.Current.Broker.Publish(new ApplyRewardData(coins));
    }
}
