/*
 * Plays one arena fight between the player and the opponent stored in the arena's current fight
 * data. StartAsync wraps PlayFight, which starts the battle, waits for its end, books the result
 * in the leaderboard, shows the result screen and an ad, and leaves instructions for the menu in
 * the transferable data container. The old rank and members are read before the result is booked,
 * because booking it changes them. Leaving the fight is booked as a loss but skips the result
 * screen.
 */
using System.Reactive;
using Skirmish.AdsAnalytics.Ads;
using Skirmish.AdsAnalytics.Levels;
using Skirmish.App.Pipelines;
using Skirmish.Arena;
using Skirmish.Arena.Configs;
using Skirmish.Arena.Leaderboard;
using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Messages;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Shop;
using static Skirmish.Data.Constants.AdPlacements;
using static Skirmish.Data.Levels.LevelCompletionType;

namespace Skirmish.App.Battle;

/// <summary>
/// The stage of the game loop that plays one arena fight on the loaded map, up to the end of its result screen. It always leads
/// back to the menu.
/// </summary>
public sealed class ArenaPipeline(
    IArenaFacade arena, ArenaConfig config, ICoreState coreState, UiController uiController, Db db, IUserService userService,
    ITransferableDataContainer transferableDataContainer, ArenaRewardsShowUpController arenaRewardsShowUpController,
    StartLevelDataFactory startLevelDataFactory, IAccountLevelService accountLevelService,
    IInterstitialManager interstitialManager, IPricesService pricesService, IRewardsService rewardsService,
    ILayoutRestrictionsManager layoutRestrictionsManager) : IGamePipeline
{
    private const double SecondsBeforeResult = 1;

    public async Task<IGamePipeline?> StartAsync(CancellationToken cancellation)
    {
        // Cancellation passes through to the caller. Other errors are logged and shown as a
        // message, and the game still goes on to the menu.
        try { await PlayFight(cancellation); }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Host.Current.Log.Exception(error, "The arena fight failed");
            ExceptionMessageView.Message(Constants.Localization.ARENA_SEASON_END_EXCEPTION);
        }
        return null;
    }

    private async Task PlayFight(CancellationToken cancellation)
    {
        await uiController.HideAllAndClear(isAllUi: false);
        // The map must already be loaded; the exception ends up in the handler of StartAsync.
        var map = Host.Current.Scenes.Find<LevelBehaviour>() ?? throw new InvalidOperationException("No level is loaded.");
        var members = arena.Leaderboard.GetLeaderboard().Members;
        // The current fight data must be set before this stage starts, because it names the
        // opponent.
        var opponentId = arena.CurrentFightData!.OpponentId;
        var (player, opponent) = (Find(arena.PlayerId), Find(opponentId));
        // Either member can be missing from the leaderboard. Nothing has been started yet, so
        // there is no battle to end and no result to book.
        if (player == null || opponent == null)
        {
            ExceptionMessageView.Message(Constants.Localization.ARENA_SEASON_END_EXCEPTION);
            return;
        }

        // Covers the waits for the battle's result and for the player leaving. Only one of them
        // decides the fight, and cancelling this source ends the other without cancelling the
        // whole stage.
        using var waits = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        var battle = await StartBattle(map, player, opponent, waits.Token);
        var end = await battle.WaitForEnd();
        waits.Cancel();
        // Checked before ApplyResult, so that an end reported while the game is closing changes
        // neither the rank nor the rewards.
        cancellation.ThrowIfCancellationRequested();
        var result = ApplyResult(battle, end, player, opponent);
        var nextTab = result == null ? MenuButtonType.Main : await ShowResult(result, cancellation);
        coreState.CompleteArenaSequence();

        await uiController.HideAllAndClear(isAllUi: true);
        // Leaving the fight uses the same ad placement as losing it.
        await interstitialManager.ShowInterstitialAsync(end == Win ? LEVEL_ARENA_END : LEVEL_ARENA_FAILED);
        // Tells the menu which window to open. Offers are allowed only if the player did not ask
        // for the shop or the garage, so they do not get in the way of that choice.
        transferableDataContainer.PushData(new MetaPipelineEnterData(
            new Stack<ILayoutCommand>(GetWindowStackArray(nextTab)), CanShowOffers: nextTab == MenuButtonType.Main));

        ViewLeaderboardMemberData? Find(string id) => members.FirstOrDefault(member => member.Id == id);
    }

    /// <summary>
    /// Prepares both armies, shows the intro, and starts the level only after the waits for its end
    /// are in place.
    /// </summary>
    private async Task<RunningBattle> StartBattle(
        LevelBehaviour map, ViewLeaderboardMemberData player, ViewLeaderboardMemberData opponent, CancellationToken token)
    {
        var level = coreState.ArenaLevelInfo.LevelData;
        var difficulty = arena.CurrentComplexityType;
        // Each owner in the players' settings gets this same army, so a map with three of them
        // fields the opponent's units three times.
        var opponentArmy = GetUnits(opponent);
        var data = await startLevelDataFactory.Create(
            level.CurrentLevel, level.CurrentLevelIndex, GetUnits(player),
            db.Content.PlayersSettings.Settings.ToDictionary(owner => owner.Id, _ => opponentArmy), config.AdaptiveAiConfig,
            difficulty, isArena: true);
        // As in the leaderboard, without the bonus of the account level.
        data = data with { EnemiesCombatPower = data.EnemyUnits!.Keys.ToDictionary(id => id, _ => opponent.CombatPower) };
        arena.SendStartFightData(level.CurrentLevelIndex, level.CurrentLevel.Name, data.CurrentUnits.Values,
            data.EnemyUnits!.ToDictionary(
                army => army.Key, army => (IReadOnlyList<UpgradedUnitData>)[.. army.Value.Values]));

        // A layout that did not load is treated as a cancellation, so StartAsync shows no error
        // message for it.
        var hud = await uiController.LoadLayoutAsync<ArenaCoreLayout, ArenaCoreLayoutData>(
            new(player, opponent, arena.GetLosePoints(opponent.Id)), token) ?? throw new OperationCanceledException();
        await hud.ShowStart();
        // The intro also ends when the game closes, which has destroyed the level.
        token.ThrowIfCancellationRequested();
        // Before the start, because the player can already leave while the camera flies in.
        var restart = hud.WaitForValue<Unit>(token);
        // Begun before StartLevel, so that a result cannot slip by while the level is starting. It
        // is not awaited here but handed to RunningBattle along with the wait for leaving.
        var result = map.WaitFirstAsync<ILevelCompleteData>(token);
        // The game state is taken from the map only now, after the intro, and not when the rest of
        // the data was built.
        await map.StartLevel(data with { GameStateData = map.CurrentGameState });
        // Tied to the level's own disposable, so the watching ends with the level.
        hud.threatsView.Watch(map).AddTo(map.LevelDisposable);
        return new RunningBattle(map, data, difficulty, result, restart);
    }

    /// <summary>
    /// Gives the units as they fight, changed by the member's account level. The report in
    /// CreateReport uses the unchanged units of the leaderboard instead.
    /// </summary>
    private IReadOnlyDictionary<UnitType, UpgradedUnitData> GetUnits(ViewLeaderboardMemberData member) => accountLevelService
        .CreateProfile(member.Username, member.IconId, member.Units.Values, member.AccountLevel).ModifiedUnits;

    /// <summary>Returns null if the player left the fight, which is a loss without a result screen.</summary>
    private ArenaResultLayoutData? ApplyResult(
        RunningBattle battle, LevelCompletionType end, ViewLeaderboardMemberData player, ViewLeaderboardMemberData opponent)
    {
        var (oldPlace, oldMembers) = (arena.Leaderboard.GetMyRank(), arena.Leaderboard.GetLeaderboard().Members);
        var report = EventsObserver.GetCompleteLevelData(failsCount: 0, CreateReport(battle, end, player, opponent));
        // Anything but a win is booked as a loss, including a fight that the player left.
        var result = end == Win
            ? arena.Win(opponent.Id, battle.Level.GetCountBuildings(), report)
            : arena.Lose(opponent.Id, report);
        var isLeft = end is not (Win or Lose);
        // The level info gets Restart for a fight that was left, and the real outcome otherwise.
        coreState.ArenaLevelInfo.Refresh(isLeft ? Restart : end);
        if (isLeft) return null;

        var place = arena.Leaderboard.GetMyRank();
        var playerInfo = new PlayerInfoViewData(result.AttackerData, arena.Leaderboard.GetMemberData(player.Id));
        var opponentInfo = new PlayerInfoViewData(result.OpponentData, arena.Leaderboard.GetMemberData(opponent.Id));
        // Only a win has rewards, and with them the command that multiplies them for watching an
        // ad. ShowResult disposes that command after the screen closes.
        ArenaResultLayoutData data = end == Win
            ? new ArenaWinLayoutData(place, oldPlace, playerInfo, opponentInfo, result.Rewards, result.RewardsMultiplier,
                new AdvertisingBuyRewardCommand(ARENA_MULTIPLY_REWARDS, pricesService, rewardsService), result.MultipliedRewards)
            : new ArenaLoseLayoutData(place, oldPlace, playerInfo, opponentInfo);
        // The screen gets the members from before and after the fight, so it can show how the
        // places changed.
        return data with { OldLeaderboard = oldMembers, Leaderboard = arena.Leaderboard.GetLeaderboard().Members };
    }

    /// <summary>
    /// The difficulty is passed twice: as the arena holds it now and as it was when the battle
    /// started. Powers and units come from the leaderboard entries, keyed by the opponent's id
    /// rather than by the owners on the map.
    /// </summary>
    private CompleteLevelEventData CreateReport(
        RunningBattle battle, LevelCompletionType end, ViewLeaderboardMemberData player, ViewLeaderboardMemberData opponent)
    {
        var start = battle.StartData;
        return new CompleteLevelEventData(
            start.Level.Name, start.LevelIndex, end, arena.CurrentComplexityType, battle.Difficulty,
            PreviousDynamicDifficulty: 0, userService.CurrentEnemyCombatPower().CombatPower, player.CombatPower,
            new Dictionary<string, int> { [opponent.Id] = opponent.CombatPower }, [.. player.Units.Values],
            new Dictionary<string, IReadOnlyList<UpgradedUnitData>> { [opponent.Id] = [.. opponent.Units.Values] },
            player.AccountLevel, battle.Level.LevelAnalyticsData);
    }

    /// <summary>Returns the part of the menu that the player chose to open next.</summary>
    private async Task<MenuButtonType> ShowResult(ArenaResultLayoutData data, CancellationToken cancellation)
    {
        await GameTime.Delay(SecondsBeforeResult, cancellation);
        var screen = await uiController.LoadLayoutAsync<ArenaResultLayout, ArenaResultLayoutData>(data, cancellation)
            ?? throw new OperationCanceledException();
        var nextTab = MenuButtonType.Main;
        // Subscribed before the wait for closing, so the choice is not missed. The last tab chosen
        // counts, and closing the screen without choosing leaves Main.
        using (screen.Subscribe((MenuButtonType tab) => nextTab = tab)) await screen.CloseToTask(cancellation);
        ((data as ArenaWinLayoutData)?.MultiplyRewardsCommand as IDisposable)?.Dispose();
        return nextTab;
    }

    /// <summary>
    /// Gives the one window to open over the menu. Main and any tab not listed lead back to the
    /// arena, subject to the layout restrictions.
    /// </summary>
    private ILayoutCommand[] GetWindowStackArray(MenuButtonType tab) => tab switch
    {
        MenuButtonType.Shop => [new ShowLayoutCommand<ShopLayout, ShopData>(ShopData.ForProduct(ProductType.Token))],
        MenuButtonType.Garage => [new ShowLayoutCommand<GarageLayout, Unit>(default)],
        _ => [new LayoutRestrictionCommand<ArenaLayout>(
            new ShowLayoutCommand<ArenaLayout, ArenaLayoutData>(
                new(arena, arenaRewardsShowUpController, withChallengeList: true)),
            layoutRestrictionsManager)],
    };
}
