using System.Reactive.Disposables;
using Skirmish.App.Battle;
using Skirmish.Arena;
using Skirmish.AutoBattle;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Settings;
using Skirmish.Events.Passes;
using Skirmish.Events.Quests;
using Skirmish.Events.Race;
using Skirmish.Framework.Presenters;
using Skirmish.Framework.Quality;
using Skirmish.LiveOps;
using Skirmish.LiveOps.Notifications;
using Skirmish.Offers.Periodic;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Arena;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.Vips;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Tutorials;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.App.Pipelines;

/// <summary>One visit of the main menu, drawn over the loaded level. Returns the stage that the player chooses.</summary>
/// <param name="arenaPipeline">Loads the map of an arena fight.</param>
public sealed class MetaPipeline(
    CorePipeline corePipeline, IGamePipeline arenaPipeline, AutoBattlerPipeline autoBattlerPipeline, UiController uiController,
    ITransferableDataContainer transferableDataContainer,
    IConfigDataService configDataService, IQualitySettingsService qualitySettingsService,
    IMetaActivityController activityController, IServicesContainer servicesContainer,
    MetaTutorialController metaTutorialController, TutorialObserverFactory tutorialObserverFactory,
    ICloudSaveService cloudSaveService, IRemoteServicesManager remoteServicesManager, IArenaFacade arena,
    ArenaCycleEndController arenaCycleEndController, ArenaRewardsShowUpController arenaRewardsShowUpController,
    ILayoutRestrictionsManager layoutRestrictionsManager, IAutoBattlerService autoBattlerService,
    INotificationsService notificationsService, IPresentersService presentersService, InterruptionLimit interruptions)
    : IGamePipeline
{
    private const double SecondsAfterCommands = 0.1;

    private readonly MainLayoutConfig mainLayoutConfig =
        configDataService.GetOrDefault<MainLayoutConfig>(MAIN_LAYOUT_CONFIG) ?? new();

    private IPeriodicRewardService PeriodicRewards => servicesContainer.Get<IPeriodicRewardService>();
    private bool HasPeriodicRewards => PeriodicRewards.CheckAndGetMissedRewardClaims().Count > 0;

    public async Task<IGamePipeline?> StartAsync(CancellationToken cancellation)
    {
        cloudSaveService.Activate(new CloudSaveActivateSilentParameter()).Forget();
        qualitySettingsService.SetRenderPipelineAsset(QualityConfigType.Main);
        await uiController.HideAllAndClear(isAllUi: false);
        using var menuButtons = uiController.SubscribeToMenuButtons();

        // The fight's map could not be loaded, or the fight failed.
        arena.CancelFight();
        // Before the offers, because a new arena has a tutorial.
        arenaCycleEndController.TryStartNewCycles();

        // Of several due interruptions, an earned reward comes first, then a tutorial, then an offer.
        if (HasPeriodicRewards) interruptions.TryInterrupt(PeriodicRewards);
        if (!metaTutorialController.HasNewTutorial
            && transferableDataContainer.GetAll<IShowOfferData>().All(left => left.CanShowOffers))
            await activityController.ShowActivity(cancellation);
        using var tutorials = StartTutorials();
        var data = new MainLayoutData(
            arena, arenaRewardsShowUpController, servicesContainer.Get<IQuestsService>(),
            servicesContainer.Get<IBattlePassService>(), mainLayoutConfig, servicesContainer.Get<IRaceEventNotificationHandler>(),
            metaTutorialController, autoBattlerService, notificationsService, ShowAutoBattlePreview, layoutRestrictionsManager);
        var menu = await uiController.AddLayoutToStack<MainLayout, MainLayoutData>(data, cancellation);
        await uiController.InitializeLayout<MainLayout, MainLayoutData>(data, cancellation);
        Host.Current.Broker.Publish(new OpenMainMenuEvent());
        await PeriodicRewardsLayout.ShowMissedRewards(uiController.CommonUiData, cancellation);
        // A cancelled request for a screen ends without an exception, and a closed game has disposed its services.
        cancellation.ThrowIfCancellationRequested();

        using var levelChests = new LevelChestController(menu, uiController.CommonUiData);
        var autoBattlePreview = presentersService.Get<AutoBattlerPreviewPresenter>();
        using var autoBattleShop =
            autoBattlePreview.Shop.Subscribe(command => command.Execute(uiController, cancellation).Forget());
        var choice = Observable.Merge(
            menu.Select((StartLevelData _) => (IGamePipeline)corePipeline),
            arena.Select((StartArenaFightEvent _) => arenaPipeline),
            autoBattlePreview.Start.Select(_ => autoBattlerPipeline),
            // Without a screen, the player could not leave this stage.
            uiController.LastScreenFailed.SelectMany(Observable.Throw<IGamePipeline>)).WaitFirstAsync(cancellation);
        await ShowFirstScreen(data, cancellation);
        cancellation.ThrowIfCancellationRequested();
        ShowRewardsAndActivateAccount(choice).Forget();
        ShowPeriodicRewards(choice, cancellation).Forget();
        var next = await choice;
        cloudSaveService.Activate(new CloudSaveActivateSilentParameter()).Forget();
        return next;
    }

    private void ShowAutoBattlePreview() => presentersService
        .Show<AutoBattlerPreviewPresenter>(new AutoBattlerPreviewPresenter.Data(IsChangingPipeline: false)).Forget();

    private async Task ShowRewardsAndActivateAccount(Task<IGamePipeline> choice)
    {
        // The arena's screen also shows them.
        if ((arena.DailyCycle.HasUnclaimedRewards() || arena.SeasonCycle.HasUnclaimedRewards())
            && interruptions.TryInterrupt(arenaRewardsShowUpController))
            await arenaRewardsShowUpController.ShowRewards();
        // A question about the progress must not open over a battle.
        if (await remoteServicesManager.ActivateAuth() && !choice.IsCompleted) await cloudSaveService.Activate();
    }

    /// <summary>Shows the rewards that become due in the open menu, as soon as nothing covers its main screen.</summary>
    private async Task ShowPeriodicRewards(Task choice, CancellationToken cancellation)
    {
        while (true)
        {
            await RealTime.Delay(1, cancellation);
            await uiController.WaitOnlyMainLayoutComplete(shouldWaitMainLayout: true, cancellation);
            if (choice.IsCompleted) return;
            if (metaTutorialController.ActiveTutorial != null || !HasPeriodicRewards) continue;
            interruptions.TryInterrupt(PeriodicRewards);
            await PeriodicRewardsLayout.ShowMissedRewards(uiController.CommonUiData, cancellation);
        }
    }

    /// <summary>Disposing the result cancels the running tutorial, so that none continues into a battle.</summary>
    private IDisposable StartTutorials()
    {
        tutorialObserverFactory.CreateObservers();
        return Disposable.Create(() =>
        {
            tutorialObserverFactory.DisposeObservers();
            metaTutorialController.CancelTutorial();
        });
    }

    /// <summary>Opens the screens that the previous stage has asked for, or else the menu.</summary>
    private async Task ShowFirstScreen(MainLayoutData data, CancellationToken cancellation)
    {
        if (transferableDataContainer.TryPopData<MetaPipelineEnterData>(out var enterData))
        {
            while (enterData.OnEnterLayoutCommands.TryPop(out var command)) await command.Execute(uiController, cancellation);
            await GameTime.Delay(SecondsAfterCommands, cancellation);
        }
        else await uiController.LoadLayoutAsync<MainLayout, MainLayoutData>(data, cancellation);
        transferableDataContainer.Clear();
    }
}
