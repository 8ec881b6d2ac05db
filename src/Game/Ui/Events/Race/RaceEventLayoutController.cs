/*
 * Drives the race screen. Initialize wires the buttons once, and OnShow runs at each showing to
 * fill the lanes, start the timer and animate the helicopters. SetupStage builds or reuses the
 * member lines of the current stage, then RefreshWithAnimation updates the stage and moves the
 * lanes from the progress shown before. When the stage is completed, OnShow ends with the reward
 * chest or the lose popup, from which ClaimChest or Restart moves the race to another stage. The
 * StageChanged event sets the lanes up again. The last shown lines are static, because they must
 * outlive the controller.
 */
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Events.Race;
using Skirmish.Events.Race.Members;
using Skirmish.Events.Race.Stages;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Events.Race;

/// <summary>Fills the race screen from the race and handles its buttons.</summary>
public sealed class RaceEventLayoutController(
    RaceEventLayout view, UiController uiController, UnitViewsStorage unitViewsStorage) : IDisposable
{
    private const string InfoPopupName = "RaceEventInfoPopupLayout", LosePopupName = "RaceEventLosePopupLayout";

    // The screen is destroyed when it closes. The next one animates the helicopters from the progress that it showed.
    private static readonly HostLocal<(RaceEventMembersContainer? Members, List<RaceMemberUiData> Lines)> lastShown =
        new(() => (null, []));

    private readonly IRaceEventIconStorage raceEventIconStorage = StorageLocator.Get<IRaceEventIconStorage>()!;
    private readonly IProfileIconsStorage profileIconStorage = StorageLocator.Get<IProfileIconsStorage>()!;
    private readonly IProfileManager profileManager = DataServiceFactory.UserService.ProfileManager;
    /// <summary>
    /// Null until OnShow sets it, which Dispose takes as nothing to unsubscribe from.
    /// </summary>
    private IRaceEvent raceEvent = null!;
    private RaceEventStageViewConfig[] allStageViewConfigs = [];
    /// <summary>
    /// In lane order, with the player at playerLinePosition. It is the same list object that
    /// lastShown holds, so progress read here is remembered for the next screen.
    /// </summary>
    private List<RaceMemberUiData> raceEventMemberUiData = [];
    private string currentStageId = "";
    private int playerLinePosition;

    public bool IsInitialized { get; private set; }

    /// <summary>
    /// Read anew at each use, so after a stage change it gives the new stage.
    /// </summary>
    private RaceEventStageProcessor Stage => raceEvent.CurrentStage;

    public void Initialize()
    {
        // A second call would subscribe the buttons again and run each action twice per click.
        if (IsInitialized) return;
        IsInitialized = true;
        var (tap, popup) = (view.uiTapAudioKey, view.popupOpenAudioKey);
        OnClick(view.view.GetButton(ButtonRole.Back).Button, tap, Back);
        OnClick(view.ChestButton, tap, ClaimChest);
        OnClick(view.view.GetButton(ButtonRole.Rewards).Button, tap, ShowMainRewards);
        OnClick(view.view.GetButton(ButtonRole.Info).Button, popup, ShowInfo);
        OnClick(view.LosePopupView.GetButton(ButtonRole.Restart).Button, popup, Restart);
        foreach (var role in (ButtonRole[])[ButtonRole.Close, ButtonRole.Back, ButtonRole.Continue])
            OnClick(view.InfoPopupView.GetButton(role).Button, tap, LeaveInfoPopup);
        foreach (var (index, button) in view.infoPopupChestsButtons.Index()) OnClick(button, tap, () => ShowStageRewards(index));
    }

    public async Task OnShow(IRaceEvent shownEvent)
    {
        shownEvent.AnalyticsWrapper.TrackInGameEventScreenOpen(nameof(RaceEventLayout));
        if (!shownEvent.CurrentStage.IsStarted) return;
        // Compared before raceEvent is replaced. When the same stage is shown again, the lanes are
        // kept and only RefreshWithAnimation moves them.
        var isNewStage = shownEvent != raceEvent || shownEvent.CurrentStage.ID != currentStageId;
        // Drops the handlers of the previous showing, which would otherwise be added twice to the
        // same race or stay on an old one.
        Dispose();
        raceEvent = shownEvent;
        allStageViewConfigs = [.. Enumerable.Range(0, raceEvent.StagesCount).Select(raceEvent.GetStageViewConfig)];
        view.InitializeView(allStageViewConfigs);
        var firstMove = isNewStage ? SetupStage(isAnimated: Stage.IsCompleted) : Task.CompletedTask;

        // Before the first wait, so that the timer shows at once and the end of the race is not missed.
        RefreshPlayerProfile();
        view.StartTimer(raceEvent.EndActivityTime);
        raceEvent.Deactivated += OnDeactivated;
        raceEvent.StageChanged += OnStageChanged;

        await firstMove;
        await RefreshWithAnimation();
        if (view.IsClosed || !Stage.IsCompleted) return;
        if (Stage.IsWonStage) view.ShowRewardChest();
        else
        {
            raceEvent.AnalyticsWrapper.TrackInGameEventScreenOpen(LosePopupName);
            await view.OpenLosePopup();
        }
    }

    public void Dispose()
    {
        if (raceEvent == null) return;
        raceEvent.Deactivated -= OnDeactivated;
        raceEvent.StageChanged -= OnStageChanged;
    }

    /// <summary>
    /// The action runs up to its first wait before the sound plays, and nothing awaits the rest.
    /// The subscription ends with the view.
    /// </summary>
    private void OnClick(Button button, AudioKey sound, Func<Task> action) => button.OnClick.Subscribe(_ =>
    {
        action().Forget();
        sound.Play();
    }).UntilDestroyed(view);

    private Task SetupStage(bool isAnimated)
    {
        var members = Stage.MembersContainer;
        currentStageId = Stage.ID;
        // The middle lane, counted from zero: five members give 6 / 2 - 1 = 2, four give 5 / 2 - 1
        // = 1. CreateMemberData inserts the player there, so it must be set first.
        playerLinePosition = (members.Members.Count + 1) / 2 - 1;
        // The same members container means that these lanes were on screen before. Their lines
        // still hold OldProgress, so the view can start from it and the later refresh animates the
        // difference.
        var wasShown = lastShown.Value.Members == members;
        raceEventMemberUiData = wasShown ? lastShown.Value.Lines : CreateMemberData(members);
        lastShown.Value = (members, raceEventMemberUiData);
        view.SetupStage(Stage.Parameters, raceEventMemberUiData, playerLinePosition, raceEventIconStorage);
        if (!wasShown) return view.RefreshLines(Stage.IsCompleted, isAnimated);

        view.ShowOldProgress();
        return Task.CompletedTask;
    }

    private List<RaceMemberUiData> CreateMemberData(RaceEventMembersContainer members)
    {
        var copters = raceEvent.GetCommonViewConfig();
        var lines = members.Bots.Select(bot => CreateBotData(bot, copters.BotCopterSpritePath)).ToList();
        lines.Insert(playerLinePosition, new RaceMemberUiData(profileManager.Icon.Icon, profileManager.Nickname ?? "",
            raceEventIconStorage.Get(copters.PlayerCopterSpritePath), members.Player.GetProgress));
        return lines;
    }

    private RaceMemberUiData CreateBotData(IRaceEventMember bot, string copterSpritePath)
    {
        // Each bot must have a stored record, which gives its name and icon id. The progress is
        // passed as a method, so the line reads the live value.
        var stored = Stage.GetBotStorageData(bot.ID)!;
        var avatar = profileIconStorage.GetOrDefault(stored.BotIconId);
        return new RaceMemberUiData(avatar.Icon, stored.Name, raceEventIconStorage.Get(copterSpritePath), bot.GetProgress);
    }

    /// <summary>
    /// Needs SetupStage to have filled the list. Reused lines carry the name and icon from when
    /// they were made, and the player can have changed both since.
    /// </summary>
    private void RefreshPlayerProfile()
    {
        var player = raceEventMemberUiData[playerLinePosition];
        player.ChangeName(profileManager.Nickname ?? "");
        player.ChangeIcon(profileManager.Icon.Icon);
        view.PlayerLine.Refresh(player);
    }

    private async Task RefreshWithAnimation()
    {
        await Frames.Next(view.DestroyToken);
        if (view.IsClosed || !Stage.IsStarted) return;
        foreach (var line in view.raceEventLines) line.StartCopterIdleAnimation();
        // Taken before Stage.Refresh, so that RefreshLines gets the state from before this update.
        var wasCompleted = Stage.IsCompleted;
        if (!wasCompleted) Stage.Refresh();
        // Must be asked before anything calls GetProgress on the lines, because that makes the
        // current value the old one.
        var hasMoved = raceEventMemberUiData.Exists(member => member.IsProgressChanged);
        HapticFeedback.Play(HapticPreset.MediumImpact);
        await view.RefreshLines(wasCompleted, hasMoved);
    }

    private void OnStageChanged() => SetupStage(isAnimated: false).Forget();

    private void OnDeactivated()
    {
        view.CloseInfoPopup();
        view.CloseLosePopup();
        uiController.CloseAllPopups(typeof(RewardsLayout)).Forget();
    }

    private async Task ClaimChest()
    {
        if (!Stage.CanClaimReward()) return;
        var rewards = Stage.ClaimReward();
        // Runs even when ClaimReward gives null; the null check after it then stops before the
        // stage changes.
        Db.Instance.SyncUser();
        if (rewards == null) return;
        // Kept because GoToStage changes the current index, while the popup and the animations
        // below still concern the claimed stage.
        var claimedIndex = raceEvent.CurrentStageIndex;
        raceEvent.AnalyticsWrapper.TrackInGameEventScreenOpen(InfoPopupName);
        // After the last stage the race wraps round: with three stages, index 2 leads to 3 % 3 =
        // 0. A race that has ended keeps its stage.
        if (raceEvent.IsActive) GoToStage((claimedIndex + 1) % raceEvent.StagesCount);

        // The race may end and close the screen during any await; the granted rewards are still shown.
        await view.OpenInfoPopup(claimedIndex, isClaim: true, allStageViewConfigs, raceEventIconStorage);
        var openChest = raceEventIconStorage.Get(allStageViewConfigs[claimedIndex].ChestOpenSpritePath);
        if (!view.IsClosed) await view.PlayChestOpening(claimedIndex, openChest);
        if (!raceEvent.IsActive) await uiController.CloseAllPopups();
        var screen = await uiController.LoadLayoutAsync<RewardsLayout, RewardsData>(new RewardsData(unitViewsStorage,
            [.. rewards.OfType<IClientReward>()], isSimpleView: false, additionalRewardsData: null));
        // Waits until the reward screen is closed, so that the mark is not animated behind it.
        if (screen != null) await screen.CloseToTask();
        if (view.IsClosed) return;
        await view.PlayMarkAnimation(claimedIndex, Stage.Parameters, isLastStage: claimedIndex + 1 >= raceEvent.StagesCount);
    }

    private Task ShowMainRewards()
    {
        HapticFeedback.Play(HapticPreset.Selection);
        view.mainRewardInfoPopup.Open();
        return Task.CompletedTask;
    }

    private Task ShowStageRewards(int stageIndex)
    {
        // Passed stages show nothing, and buttons beyond the configured stages are ignored: at
        // index 1 of three stages, only buttons 1 and 2 respond.
        if (stageIndex >= raceEvent.CurrentStageIndex && stageIndex < raceEvent.StagesCount)
            view.ShowStageRewards(stageIndex, raceEvent.GetStageParameters(stageIndex).Rewards);
        return Task.CompletedTask;
    }

    private Task ShowInfo()
    {
        HapticFeedback.Play(HapticPreset.Selection);
        raceEvent.AnalyticsWrapper.TrackInGameEventScreenOpen(InfoPopupName);
        return view.OpenInfoPopup(raceEvent.CurrentStageIndex, isClaim: false, allStageViewConfigs, raceEventIconStorage);
    }

    private async Task LeaveInfoPopup()
    {
        // After a claim the current stage can be the next one, not yet started, so leaving the
        // popup then goes to the welcome screen.
        if (!Stage.IsStarted) await LeaveToWelcome();
        if (view.IsAlive()) view.CloseInfoPopup();
    }

    private async Task Back()
    {
        if (!view.IsInfoPopupShown) await uiController.CloseAllPopups();
        else
        {
            view.CloseInfoPopup();
            if (Stage.IsRewardCollected) OpenWelcome();
        }
    }

    private Task Restart()
    {
        GoToStage(0);
        view.CloseLosePopup();
        return LeaveToWelcome();
    }

    private void GoToStage(int stageIndex)
    {
        // Clears the stage being left; after ChangeStage the same call would reach the new one.
        Stage.ClearLocalData();
        raceEvent.ChangeStage(stageIndex);
    }

    private async Task LeaveToWelcome()
    {
        await uiController.CloseAllPopups();
        OpenWelcome();
    }

    private void OpenWelcome() => uiController.LoadLayout<RaceEventWelcomeLayout, RaceEventWelcomeLayoutData>(new(raceEvent));
}
