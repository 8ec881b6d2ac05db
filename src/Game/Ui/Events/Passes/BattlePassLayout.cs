/*
 * Shows a pass and keeps it up to date while the player claims rewards and earns points.
 * Initialize renders everything and, for new data, also fills the level list, subscribes to the
 * pass and starts the wait for its end. Events from the pass then redraw only what they affect.
 * Clicks on rewards and columns lead to a claim, to points help or to the column offer. Hide
 * closes that offer first and releases the reward rows.
 */
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Events.Passes;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Ui.Events.Passes.LastChance;
using Skirmish.Ui.Events.Passes.Levels;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.EventPlacements;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Ui.Events.Passes.BattlePassUi;

namespace Skirmish.Ui.Events.Passes;

/// <summary>The progress, the columns and the levels of a pass. When the pass ends, it opens the last-chance offer.</summary>
public sealed partial class BattlePassLayout : BaseBattlePassLayout, IInitializableLayout<BattlePassLayoutData>
{
    public BattlePassUpdatedScrollerContainerView battlePassUpdatedScrollerContainerView = null!;

    /// <summary>In the order of the pass's columns.</summary>
    public BattlePassColumnButtonView[] buttonViews = [];

    public TimerView timerView = null!;
    public AudioKey onRewardClaim = "reward";

    private readonly CompositeDisposable subscriptions = [];
    private BattlePassLayoutData? currentData;
    private bool isTutorialHandShowed;

    public Button ClaimAllButton => ClaimAllView.GetButton(ButtonRole.Claim).Button;

    private StatefulComponent ClaimAllView => view.GetInnerComponent(InnerComponentRole.ActionButton);

    public void Initialize(BattlePassLayoutData data, CommonUiData commonUiData)
    {
        base.Initialize(data, commonUiData);
        RenderStaticView();
        RenderProgress();
        RefreshClaimAllButton();
        var levels = battlePassUpdatedScrollerContainerView;
        // The same data means a return to this screen, for example from a column offer. A refresh
        // is enough then, and it neither scrolls the list nor starts a second wait for the end.
        if (ReferenceEquals(data, currentData))
        {
            levels.ReloadView();
            return;
        }

        currentData = data;
        isTutorialHandShowed = false;
        levels.Initialize(battlePass, commonUiData, OnRewardViewClicked, AfterRewardShow, GetPlacement());
        levels.ScrollToDesiredLevel();
        timerView.Initialize(battlePass.EndTime, commonUiData.DatetimeService);
        // Removes the handlers for earlier data, otherwise each claim would play its sound more
        // than once.
        subscriptions.Clear();
        battlePass.Subscribe<BattlePassRewardClaimed>(_ =>
        {
            RefreshClaimAllButton();
            onRewardClaim.Play();
        }).AddTo(subscriptions);
        battlePass.Subscribe<BattlePassRenewableRewardClaimed>(_ => onRewardClaim.Play()).AddTo(subscriptions);

        // Claimed coins can complete a quest, which gives points. In the next frame, the whole row has been claimed.
        battlePass.SelectMany((BattlePassProgressChangedEventData _) => Frames.Every.Take(1)).Subscribe(_ =>
        {
            RenderProgress();
            RefreshClaimAllButton();
            levels.ReloadView();
        }).AddTo(subscriptions);
        WaitToEndAndShowLastChance().Forget();
    }

    public override Task Hide()
    {
        // Closing the offer initializes this screen again, so it must come first.
        CloseColumnOffer();
        battlePassUpdatedScrollerContainerView.FreeLevelRowRewards();
        ClaimAllView.SetState(StateRole.Disabled);
        SetActiveAndPositionTutorialHand(false, Vector3.Zero);
        return base.Hide();
    }

    protected override void OnStarted()
    {
        OnClick(view, ButtonRole.Close, () => Hide().Forget());
        OnClick(view, ButtonRole.Info, ShowInfo);
        OnClick(view, ButtonRole.Challenge, OnPointsHelpClicked);
        OnClick(ClaimAllView, ButtonRole.Claim, ClaimAll);
        // Each button keeps its own index, which is also the column's index, so the order of
        // buttonViews must match the pass.
        foreach (var (index, button) in buttonViews.Index()) OnClick(button.View, ButtonRole.Buy, () => ShowColumnOffer(index));
    }

    protected override void OnDisabled() => subscriptions.Clear();

    private string GetPlacement() => isTutorialHandShowed ? TUTORIAL_PLACEMENT : currentData!.Placement;

    private void SetActiveAndPositionTutorialHand(bool isActive, Vector3 position)
    {
        SetTutorialHand(view, isActive, position);
        isTutorialHandShowed = true;
    }

    private void RenderStaticView()
    {
        var config = battlePass.ViewConfig.MainLayoutViewConfig;
        var owned = battlePass.GetAvailableColumns();
        view.SetImage(ImageRole.Background, GetIcon(config.HeaderSpritePath));
        view.SetImage(ImageRole.Progress, GetIcon(config.ProgressBackSpritePath));
        // Buttons and icons are paired by position, and Zip stops at the shorter list.
        foreach (var (button, iconPath) in buttonViews.Zip(battlePass.ViewConfig.BattlePassColumnIconsPaths))
            button.UpdateView(owned.Contains(button.Id), GetIcon(iconPath));
        view.SetText(TextRole.Header, Localize(config.HeaderLocalizationKey));
        view.SetText(TextRole.Description, Localize(config.DescriptionLocalizationKey));
        ClaimAllView.SetText(TextRole.ApplyText, Localize(BP_BUTTON_CLAIM_ALL));
    }

    private void RenderProgress()
    {
        var (progress, renewable) = (battlePass.GetProgress(), battlePass.GetRenewableProgress());
        var settings = battlePass.LevelsSettings;
        // At the last level there is no next level to fill, so the text shows all points ever
        // earned and the bar is full.
        var (isLastLevel, needed) = (progress.Level >= settings.MaxRewardsLevel, settings.GetPointsToNextLevel(progress.Level));
        view.SetText(TextRole.Progress, isLastLevel ? Localize(BP_POINTS_PROGRESS, SumPoints()) : $"{progress.Points}/{needed}");
        // The test for needed avoids a division by zero, and the cast avoids an integer division:
        // 30 of 120 points gives 0.25, not 0.
        view.GetSlider(SliderRole.Progress).Slider.Value = isLastLevel || needed <= 0 ? 1 : progress.Points / (float)needed;
        RenderHelpReminder();
        // Renewable levels add at most 1 in total. Level 30 with an offset of 1 and 3 renewable
        // levels is shown as 32.
        var shownLevel = progress.Level + battlePass.ViewConfig.ProgressViewOffset + Math.Min(renewable.Level, 1);
        view.SetText(TextRole.Level, Localize(BP_LEVEL_PROGRESS, shownLevel));
        view.SetText(TextRole.Rank, shownLevel);

        // Adds the cost of all regular levels, the points left over and the renewable part. With 3
        // levels of 100, no points left over, 2 renewable levels of 50 and 10 points on the next,
        // the sum is 410.
        int SumPoints() => Enumerable.Range(0, settings.MaxRewardsLevel).Sum(settings.GetPointsToNextLevel) + progress.Points
            + settings.GetRenewablePointsToNextLevel() * renewable.Level + renewable.Points;
    }

    private void RenderHelpReminder() => view.GetInnerComponent(InnerComponentRole.TextTooltip)
        .SetState(battlePass.CycleRepository.LoadIsInfoPopupWasOpened() ? StateRole.Disabled : StateRole.Active);

    /// <summary>
    /// One unclaimed reward in any column is enough to activate the button.
    /// </summary>
    private void RefreshClaimAllButton() => ClaimAllView.SetState(
        battlePass.RewardColumns.Keys.Any(battlePass.HasUnclaimedColumnRewards) ? StateRole.Active : StateRole.Disabled);

    private void ClaimAll()
    {
        // Collects the rewards of all claims so that they are merged and shown once, not one popup
        // per cell.
        var granted = new List<IReward>();
        foreach (var column in battlePass.RewardColumns.Values)
            foreach (var level in battlePass.GetReachedLevels())
                for (var index = 0; index < column.GetRewards(level).Length; index++)
                    if (battlePass.CanClaimReward(level, column.Id, index))
                        granted.AddRange(battlePass.ClaimReward(level, column.Id, index, currentData!.Placement));
        battlePassUpdatedScrollerContainerView.ReloadView();
        granted.MergeRewards().ShowRewards(cacheCommonUiData).Forget();
        HapticFeedback.Play(HapticPreset.HeavyImpact);
    }

    private void OnRewardViewClicked(int level, string columnId, int rewardIndex)
    {
        // An unbought column leads to its offer, whatever the level. In a bought one, a click on
        // level 5 at progress 3 explains how to get points, and a click on a reached level does
        // nothing here.
        var column = battlePass.RewardColumns[columnId];
        if (!column.IsBought()) ShowColumnOffer(Columns.IndexOf(column));
        else if (battlePass.GetProgress().Level < level) ShowPointsHelp();
    }

    private void ShowInfo()
    {
        var config = battlePass.ViewConfig.InfoLayoutViewConfig;
        UiController.LoadLayout<InfoLayout, InfoLayoutData>(new(config.HeaderLocalizationKey, config.DescriptionLocalizationKey));
    }

    private void OnPointsHelpClicked()
    {
        // The first click is remembered, which lets the next line turn the reminder off.
        if (!battlePass.CycleRepository.LoadIsInfoPopupWasOpened()) battlePass.CycleRepository.SaveIsInfoPopupWasOpened(true);
        RenderHelpReminder();
        ShowPointsHelp();
    }

    private void ShowPointsHelp() => TextPopup.Show((RectTransform)view.GetObject(ObjectRole.Point).Object.Transform,
        Localize(battlePass.ViewConfig.MainLayoutViewConfig.InfoPopupLocalizationKey), isPreferredUp: false, TextAlign.Center);

    private async Task WaitToEndAndShowLastChance()
    {
        // The first check is in the next frame, because Initialize runs before the screen opens.
        await Frames.Next(DestroyToken);
        // Ends on whichever comes first, the closing of the screen or the end of the pass.
        await Frames.Until(() => IsClosed || battlePass.HasEnded, DestroyToken);
        // Without a last-chance purchase the screen stays open after the end.
        if (IsClosed || !battlePass.HasLastChanceBuy()) return;
        // Recorded before the offer loads, so a failed load counts as shown.
        battlePass.SetLastChanceShown();
        var offer = await UiController.LoadLayoutAsync<LastChanceBattlePassLayout, LastChanceBattlePassLayoutData>(
            new(battlePass, battlePass.GetLastChanceData()));
        // Loading may yield no screen, and then this one closes without waiting.
        if (offer != null) await offer.CloseToTask(DestroyToken);
        // The player may have closed this screen during the wait, so it is checked again.
        if (!IsClosed) await Hide();
    }
}
