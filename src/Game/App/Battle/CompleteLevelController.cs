/*
 * Carries a campaign battle from its start report to its final report. WaitCompleteLevel waits for
 * the end, informs the adaptive AI, and lets one of three handlers update the user's record,
 * refresh the level info and show what follows. The order matters because the refresh moves
 * LevelInfo on: values of the finished level are read before it, values for the next screen after
 * it. Only the lose screen can lead to another attempt.
 */
using Skirmish.Battle.Ai;
using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Haptics;
using Skirmish.LiveOps.Rewards;
using Skirmish.Publisher.Ads;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Levels.LevelCompletionType;

namespace Skirmish.App.Battle;

/// <summary>Waits for the end of a campaign battle, applies it to the player's record, shows it and reports it.</summary>
public sealed class CompleteLevelController(
    UiController uiController, ICoreState coreState, IUserService userService, IRewardsService rewardsService,
    LevelResultScreens resultScreens, IAdsManager adsManager, Db db)
{
    private ILevelInfo LevelInfo => coreState.CoreLevelInfo;
    /// <summary>
    /// Calculated anew at each read, so the value can differ before and after the result is
    /// applied.
    /// </summary>
    private int EnemyPower => userService.CurrentEnemyCombatPower().CombatPower;

    /// <summary>Returns whether the player tries the lost level again.</summary>
    public async Task<bool> WaitCompleteLevel(RunningBattle battle, AdaptiveAiService adaptiveAi, CancellationToken token)
    {
        var level = battle.Level;
        // Kept from before the handlers change the user's record, because the final report
        // contains the enemy power from both before and after the result.
        var previousEnemyPower = EnemyPower;
        ReportStart(battle);

        var type = await battle.WaitForEnd();
        // Runs before the handlers, while the level info that the AI service reads through its
        // delegate still describes the finished level.
        HandleLevelResult(type, adaptiveAi);
        adsManager.HideBanner();
        var isTryingAgain = await (type switch
        {
            Win => HandleWin(level.GetCountBuildings(), token),
            Lose => HandleLoss(level, token),
            _ => HandleRestart(type),
        });

        // Reached only after the handler's screens have closed. If the token cancels one of them,
        // the exception skips this call and the final report.
        coreState.CompleteMainSequence();
        SendCompleteLevelAnalyticsEvent(battle, type, adaptiveAi.GetAiComplexityType(), previousEnemyPower);
        return isTryingAgain;
    }

    // The battle also has armies for the player's and the neutral side, which are not enemies.
    private static void ReportStart(RunningBattle battle)
    {
        var start = battle.StartData;
        var enemies = battle.Level.EnemiesCombatPower;
        // Publishes a changed copy, so the battle's own start data keeps the armies of all sides.
        // The powers come from the level and replace those calculated by StartLevelDataFactory.
        Report(start with
        {
            EnemyUnits = start.EnemyUnits!.Where(army => enemies.ContainsKey(army.Key)).ToDictionary(),
            EnemiesCombatPower = enemies,
        });
    }

    // An exception in the analytics must not count as a failed battle.
    private static void Report<T>(T message) => Host.Current.Log.RunGuarded(() => Host.Current.Broker.Publish(message));

    private static void HandleLevelResult(LevelCompletionType type, AdaptiveAiService adaptiveAi)
    {
        // A win passes true, while a loss and a late restart pass false. An early restart says
        // nothing about the player's skill and leaves the difficulty alone.
        if (adaptiveAi.IsActive() && type != Restart) adaptiveAi.OnLevelCompleted(type == Win);
    }

    private void SendCompleteLevelAnalyticsEvent(
        RunningBattle battle, LevelCompletionType type, AiComplexityType nextDifficulty, int previousEnemyPower)
    {
        var level = battle.Level;
        var start = battle.StartData;
        // The level's name and index come from the start data, because LevelInfo has been
        // refreshed by now and may describe another level.
        Report(new CompleteLevelEventData(
            start.Level.Name, start.LevelIndex, type, nextDifficulty, battle.Difficulty, previousEnemyPower, EnemyPower,
            start.UserCombatPower, level.EnemiesCombatPower, [.. start.CurrentUnits.Values], level.EnemiesUnits,
            db.User.Value.AccountLevelData.Level, level.LevelAnalyticsData));
    }

    private async Task<bool> HandleWin(int countBuildings, CancellationToken token)
    {
        // No await between the grant and the level's completion: a save must contain both or neither.
        var won = LevelInfo.LevelData;
        // Uses the level captured above, since completing the level changes what LevelInfo
        // returns.
        var rewards = LevelRewards.CalculateBaseRewards(won.CurrentLevel, countBuildings);
        rewardsService.Receive(
            rewards.All, Constants.EconomicPlacements.LEVEL_COMPLETE, new CurrencyIncomeAnalyticsParameter(IncomeSource.free));
        userService.CompleteLevel(won.IsTutorial);
        db.SyncUser();
        HapticFeedback.Play(HapticPreset.Success);
        // Has to follow CompleteLevel, so that the win screen receives the data of the next level.
        LevelInfo.Refresh(Win);
        await resultScreens.ShowWin(LevelInfo.LevelData, rewards, token);
        return false;
    }

    private Task<bool> HandleLoss(LevelBehaviour level, CancellationToken token)
    {
        // The loss is recorded before the screen opens, so it counts even if the wait for that
        // screen is cancelled.
        userService.LoseLevel();
        db.SyncUser();
        LevelInfo.Refresh(Lose);
        // The empty list means that a defeat shows no rewards.
        var data = new CompleteLevelLayoutData(LevelInfo.LevelData, [])
        {
            DefeatReason = level.DefeatReason,
            HasUsedAbility = level.LevelAnalyticsData.UseAbilityCount > 0,
            UnitTypes = [.. level.Map.Buildings.Values.Select(building => building.UnitType)],
        };
        return resultScreens.ShowLose(data, token);
    }

    // The HUD has already recorded a late restart as a loss.
    private async Task<bool> HandleRestart(LevelCompletionType type)
    {
        await uiController.HideAllAndClear(isAllUi: true);
        var current = LevelInfo.LevelData;
        // Describes the abandoned level, which was read before the refresh. The first value is
        // true only for a late restart.
        Host.Current.Broker.Publish(new RestartLevelData(type == LoseRestart, current.CurrentLevelIndex, current.CurrentLevel));
        LevelInfo.Refresh(type);
        return false;
    }
}
