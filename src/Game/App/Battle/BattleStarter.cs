/*
 * Turns a loaded level into a RunningBattle. Start subscribes to the end of the battle, builds an
 * army for each configured side, has StartLevelDataFactory join them with the AI settings, and
 * then starts the level and opens the HUD. The tasks for the result and for a restart are passed
 * on without being awaited, so the caller learns of the end through RunningBattle.WaitForEnd.
 */
using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Generation;
using Skirmish.Data.Levels;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Publisher.Ads;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.App.Battle;

/// <summary>Starts a loaded campaign level: sets up the armies and the AI, then opens the HUD and runs the tutorial.</summary>
public sealed class BattleStarter(
    UiController uiController,
    IUserService userService,
    IConfigDataService configDataService,
    IBotGameProfileService botGameProfileService,
    IUserGameProfileService userGameProfileService,
    IProfileConfigResolver profileConfigResolver,
    StartLevelDataFactory startLevelDataFactory,
    IAdsManager adsManager,
    Db db)
{
    private const int MinRarityOffset = -1, MaxRarityOffset = 1;

    /// <param name="levelIndex">The 1-based number of the level.</param>
    /// <param name="token">Also ends the returned battle's subscriptions to the level and the HUD.</param>
    public async Task<RunningBattle> Start(
        LevelBehaviour battle, Level level, int levelIndex, AiComplexityType difficulty, CancellationToken token)
    {
        // Subscribed before the start, because the battle can end while the HUD is still opening.
        var result = battle.WaitFirstAsync<ILevelCompleteData>(token);
        var player = userGameProfileService.Create(new IUserGameProfileService.Data(HasAccountLevel: true));
        // CreateEnemyArmies derives the other armies from the player's base units, so the profile
        // has to exist first.
        var data = await startLevelDataFactory.Create(level, levelIndex, player.ModifiedUnits, CreateEnemyArmies(player),
            db.Content.AdaptiveAiConfig, difficulty, isArena: false);
        // The game state is read at this moment and again in OpenHud, because starting the level
        // can change it. The data kept in RunningBattle stays without these snapshots.
        await battle.StartLevel(data with { GameStateData = battle.CurrentGameState });
        // A level with tutorial actions gets no banner, and neither does one that is already over
        // when StartLevel returns.
        if (battle.IsLevelStarted && battle.TutorialActions.Count == 0) adsManager.ShowBanner();

        var hud = battle.IsLevelStarted ? await OpenHud(battle, data, token) : null;
        // Without a HUD nothing can request a restart. Never then keeps this task pending until
        // the token ends it, so that a missing HUD is not taken for a restart.
        var restart = (hud ?? Observable.Never<RestartLevelData>()).WaitForValue(token);
        return new RunningBattle(battle, data, difficulty, result, restart);
    }

    /// <summary>Returns null if the battle ended before the HUD opened.</summary>
    private async Task<CoreLayout?> OpenHud(LevelBehaviour battle, StartLevelData data, CancellationToken token)
    {
        await uiController.HideAllAndClear(isAllUi: false);
        var handler = new CoreLayoutHandler(uiController, battle);
        var layout = await handler.LoadCoreLayout(data with { GameStateData = battle.CurrentGameState }, token);
        if (layout != null) handler.HandleTutorial(data.LevelIndex, layout);
        return layout;
    }

    private Dictionary<string, IReadOnlyDictionary<UnitType, UpgradedUnitData>> CreateEnemyArmies(GameProfile player)
    {
        var profiles = configDataService.GetOrDefault<GameProfileCollectionConfig>(GAME_PROFILE_COLLECTION);
        // A missing or empty collection gives the coefficient 1, which leaves the target power
        // unchanged. A resolved config without a coefficient counts as 0 below.
        var config = profiles is { CoreProfileCollection.Length: > 0 }
            ? profileConfigResolver.Resolve(profiles.CoreProfileCollection)
            : new GameProfileConfig(UnitsCoefficient: 1, AccountLevelCoefficient: null);
        var complexity = db.Content.DynamicComplexity;
        var levelIndex = userService.Me().LevelIndex;
        var targetPower = userService.CurrentEnemyCombatPower().CombatPower;
        // The power is cut to a whole number: a target of 250 with the coefficient 1.25 gives 312.
        // The level index is the seed, so it stays the same for further attempts at that index.
        // With AfterLevel 5, index 4 still demands default units and index 5 no longer does,
        // provided that the dynamic complexity is enabled.
        var generation = new UnitsGenerateParameter(
            [.. player.BaseUnits.Values.Select(unit => unit.Id)], (int)((config.UnitsCoefficient ?? 0) * targetPower),
            MinRarityOffset, MaxRarityOffset, complexity.TargetPowerError, Seed: levelIndex,
            MustUseDefaultUnits: !complexity.IsEnable || levelIndex < complexity.AfterLevel);
        return db.Content.PlayersSettings.Settings.ToDictionary(
            side => side.Id,
            side => botGameProfileService.Create(new ProfileArgs(side.Id, "", targetPower, generation, config)).ModifiedUnits);
    }
}
