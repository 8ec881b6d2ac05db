/*
 * Runs the auto-battle as a loop of attempts in one loaded scene. Each attempt goes through squad
 * selection, the battle and, unless the player breaks it off, the result screen, and its
 * EndBattleType tells StartAsync whether to retry, show the entry screen or leave. The manager is
 * initialized and disposed once per attempt, while the scene stays loaded. Where the menu should
 * open next is passed through the transferable data container, since the stage itself returns
 * null.
 */
using System.Reactive;
using Skirmish.AdsAnalytics.Ads;
using Skirmish.App.Pipelines;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.AutoBattle.Levels;
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Presenters;
using Skirmish.Framework.Quality;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Shop;
using static Skirmish.App.Battle.AutoBattlerPipeline.EndBattleType;

namespace Skirmish.App.Battle;

/// <summary>
/// The stage of the game loop that plays the auto-battle, level after level, until the player leaves the mode. It always leads
/// back to the menu.
/// </summary>
public sealed class AutoBattlerPipeline(
    UiController uiController, IAutoBattlerService autoBattlerService, Db db, IUserService userService,
    IPresentersService presentersService, IIdleIncomeService incomeService, IRewardsService rewardsService,
    AutoBattlerConfig config, IOffersService offersService, ITransferableDataContainer transferableDataContainer,
    IQualitySettingsService qualitySettingsService, IInterstitialManager interstitialManager, IDebugRepository debugRepository)
    : IGamePipeline
{
    private const double SecondsBeforeResult = 2;

    /// <summary>How an attempt at a level ended.</summary>
    public enum EndBattleType
    {
        /// <summary>The player goes to the shop or the garage.</summary>
        ForceQuit,
        /// <summary>
        /// The player left the squad selection or the battle, so there is no result and no reward.
        /// </summary>
        ToPreview,
        /// <summary>
        /// The player restarted from the battle screen; the loop begins the next attempt at once.
        /// </summary>
        ForceRestart,
        /// <summary>
        /// By the time StartAsync sees this value, the rewards are granted and the level is marked
        /// as completed.
        /// </summary>
        Win,

        /// <summary>The player tries the level again.</summary>
        Lose,
        /// <summary>
        /// The player lost and did not ask for another try, so the entry screen follows.
        /// </summary>
        LoseQuit,
    }

    /// <summary>How the player left the entry screen: to the next battle or to the menu.</summary>
    private enum PreviewExitType { Battle, Meta }

    /// <summary>The conditions of the offers know only the last campaign or arena battle.</summary>
    private sealed record OfferPermission(bool CanShowOffers) : IShowOfferData;

    public async Task<IGamePipeline?> StartAsync(CancellationToken cancellation)
    {
        qualitySettingsService.SetRenderPipelineAsset(QualityConfigType.AutoBattler);
        var manager = await LoadScene();
        // Lose and ForceRestart match neither branch below, so the loop simply plays again.
        while (true)
        {
            var end = await StartPipeline(manager, cancellation);
            if (end is Win or LoseQuit or ToPreview)
            {
                // Choosing a battle on the entry screen starts the next attempt; only the choice
                // of the menu ends the stage.
                if (await ShowPreview(cancellation) != PreviewExitType.Meta) continue;
                // Offers are allowed only when the last attempt was won.
                transferableDataContainer.PushData(new OfferPermission(CanShowOffers: end == Win));
                return null;
            }
            else if (end == ForceQuit)
            {
                // ShowResult has already stored the shop or garage command, so the entry screen is
                // skipped.
                await uiController.HideAllAndClear(isAllUi: false);
                return null;
            }
        }
    }

    private async Task<AutoBattlerManager> LoadScene()
    {
        await uiController.HideAllAndClear(isAllUi: false);
        return (await Host.Current.Scenes.Load("AutoBattler")).Find<AutoBattlerManager>()!;
    }

    /// <summary>Plays one attempt at the current level.</summary>
    private async Task<EndBattleType> StartPipeline(AutoBattlerManager manager, CancellationToken cancellation)
    {
        await uiController.HideAllAndClear(isAllUi: false);
        try
        {
            // Read before CompleteLevel moves the progress on, so the result screen still gets the
            // level that was played.
            var level = autoBattlerService.GetCurrentLevelData();
            await manager.Initialize(new AutoBattlerManager.InitializeData());
            if (await SelectSquads(manager, level, cancellation) is not { } hudData) return ToPreview;
            var end = await WaitComplete(manager, hudData, cancellation);
            // Leaving or restarting gives neither a reward nor a result screen.
            if (end is not (Win or Lose)) return end;
            // Done before the result screen, so closing the game there does not cost the player
            // the reward.
            if (end == Win) CompleteLevel();
            return await ShowResult(end == Win, manager.EcsManager.IsTimeOver, level, cancellation);
        }
        finally
        {
            // Runs after cancellation and errors as well. The next attempt initializes the manager
            // again and must not inherit a changed game speed.
            manager.Dispose();
            GameTime.Scale = 1;
        }
    }

    /// <summary>Returns null if the player leaves the selection.</summary>
    private async Task<CoreAutoBattlerPresenter.Data?> SelectSquads(
        AutoBattlerManager manager, EnemiesSequenceData level, CancellationToken cancellation)
    {
        // Shared with the selection screen, which can change them while the player picks units.
        // Their final values are read below for the battle screen.
        var (enemyPower, playerPower) = (new ReactiveProperty<int>(level.CombatPower), new ReactiveProperty<int>(0));
        var isDebug = new ReactiveProperty<bool>(false);
        var enemyIcon = level.EnemyProfileIconData?.Icon;
        // The debug switch is polled each frame and copied into the property, until this method
        // ends.
        using var debugState = Frames.Watch(() => debugRepository.IsDebugAutoBattler).Subscribe(value => isDebug.Value = value);
        using var selection = await presentersService.Show<MainAutoBattlerPresenter>(
            new MainAutoBattlerPresenter.Data(
                uiController.CommonUiData.UnitsViewService, manager, enemyPower, playerPower, isDebug, enemyIcon));
        var squads = await selection.WaitFirstAsync<MainAutoBattlerPresenter.Result>(cancellation);
        if (!squads.IsStartBattle) return null;
        // Remembered only when a battle really starts. An empty slot is kept as a null id, so the
        // other units stay in their positions.
        autoBattlerService.SetDefaultTeam([.. selection.PlayerSelectCommand.Units.Select(unit => unit?.Id)]);
        // The index starts at 0 and the screen counts from 1, so index 4 is passed as level 5.
        return new CoreAutoBattlerPresenter.Data(
            enemyPower.Value, playerPower.Value, enemyIcon, manager,
            new UnitsViewServiceFacade(uiController.CommonUiData.UnitsViewService, userService), config.AutoEnableCondition,
            config.TimeScaleCondition, squads.PlayerUnits, squads.EnemyUnits, level.LevelIndex + 1);
    }

    private async Task<EndBattleType> WaitComplete(
        AutoBattlerManager manager, CoreAutoBattlerPresenter.Data hudData, CancellationToken cancellation)
    {
        await manager.StartLevel(new AutoBattlerManager.Start());
        using var hud = await presentersService.Show<CoreAutoBattlerPresenter>(hudData);
        // The battle's outcome and the player's choice to leave are merged, and whichever comes
        // first ends the attempt. The other one is then ignored.
        var decided = manager.Select((ILevelCompleteData result) => result.IsWin ? Win : Lose);
        var left = hud.Select((ForceEndBattleData choice) => choice.IsRestart ? ForceRestart : ToPreview);
        return await decided.Merge(left).WaitFirstAsync(cancellation);
    }

    // In one frame, and so in one save: no way to leave the game repeats a reward or loses one.
    private void CompleteLevel()
    {
        rewardsService.Receive(config.LevelComplete.Rewards, Constants.EventPlacements.AUTO_BATTLER_WIN_PLACEMENT,
            new CurrencyIncomeAnalyticsParameter(IncomeSource.free));
        incomeService.Get(config.IdleIncomeId).IncreaseLevel();
        autoBattlerService.CompleteLevel();
        // Comes after the reward, the income level and the progress, so that it covers all three.
        db.SyncUser();
    }

    /// <summary>
    /// Turns the player's choice on the result screen into the end of the attempt. A win stays a
    /// win whatever was chosen; a loss becomes Lose, LoseQuit or ForceQuit.
    /// </summary>
    private async Task<EndBattleType> ShowResult(
        bool isWin, bool isTimeOver, EnemiesSequenceData level, CancellationToken cancellation)
    {
        // Reset before the delay, so that neither the pause nor the result screen runs at the
        // battle's speed.
        GameTime.Scale = 1;
        await GameTime.Delay(SecondsBeforeResult, cancellation);
        var data = new ResultAutoBattlerPresenter.Data(
            level.LevelIndex + 1, config.LevelComplete.RewardsAdMultiplier, config.IdleIncomeId, isWin, offersService,
            config.LevelComplete.Rewards, isTimeOver);
        ResultAutoBattlerPresenter.Result result;
        // The screen is disposed as soon as it has answered, before an ad is shown.
        using (var screen = await presentersService.Show<ResultAutoBattlerPresenter>(data))
            result = await screen.WaitFirstAsync<ResultAutoBattlerPresenter.Result>(cancellation);
        if (isWin)
        {
            await interstitialManager.ShowInterstitialAsync(Constants.AdPlacements.AUTO_BATTLER_LEVEL_END);
            return Win;
        }
        // A chosen path wins over IsContinue. Without one, only an explicit true means another
        // try; false and null both quit.
        if (result.Path is not { } path) return result.IsContinue == true ? Lose : LoseQuit;
        // The command is stored before returning, because ForceQuit does not say which of the two
        // screens to open.
        if (path == ResultAutoBattlerPresenter.GoToMenu.Shop) SetupGoToShop();
        else SetupGoToGarage();
        return ForceQuit;
    }

    /// <summary>Shows the entry screen.</summary>
    private async Task<PreviewExitType> ShowPreview(CancellationToken cancellation)
    {
        var preview = await presentersService.Show<AutoBattlerPreviewPresenter>(
            new AutoBattlerPreviewPresenter.Data(IsChangingPipeline: true));
        try
        {
            // The first of the three signals decides. For the shop, Do stores the command before
            // the exit is reported, so the menu finds it waiting.
            return await preview.Start.Select(_ => PreviewExitType.Battle).Merge(preview.Exit.Select(_ => PreviewExitType.Meta))
                .Merge(preview.Shop.Do(OpenInMenu).Select(_ => PreviewExitType.Meta)).WaitFirstAsync(cancellation);
        }
        finally { preview.HideAutoBattlerPreview(); }
    }

    private void SetupGoToShop() =>
        OpenInMenu(new ShowLayoutCommand<ShopLayout, ShopData>(ShopData.ForProduct(ProductType.Token)));

    private void SetupGoToGarage() => OpenInMenu(new ShowLayoutCommand<GarageLayout, Unit>(default));

    /// <summary>
    /// Hands the menu a stack with this one command and turns offers off, so that they do not cover
    /// the screen the player asked for.
    /// </summary>
    private void OpenInMenu(ILayoutCommand command) =>
        transferableDataContainer.PushData(new MetaPipelineEnterData(new Stack<ILayoutCommand>([command]), CanShowOffers: false));
}
