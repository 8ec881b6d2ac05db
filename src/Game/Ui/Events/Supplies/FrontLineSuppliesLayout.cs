/*
 * Shows a grid of quests whose last row and column are chests, with one main chest besides, and
 * lets the player claim them. Initialize pairs the views with the quests, renders them and
 * subscribes to them. A cell press opens the quest popup, whose action comes back to
 * ClaimOrFollowPath, while a chest press goes to PressChest. All claims end in Claim, which takes
 * the rewards and redraws the chests. After the last cell, ClaimCell also plays the completion
 * animation. Code that resumes after an await checks IsClosed, since the screen can close
 * meanwhile.
 */
using System.Reactive.Disposables;
using Skirmish.Events.Quests;
using Skirmish.Events.Supplies;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Tweening;
using Skirmish.LiveOps.Activities;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Activities;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Events.Supplies;

public sealed record FrontLineSuppliesLayoutData(IFrontLineSupplies FrontLineSupplies, string Placement);

/// <summary>The grid of one event. Claimed cells uncover the picture below them. It closes when the event ends.</summary>
public sealed class FrontLineSuppliesLayout : BaseLayout, IInitializableLayout<FrontLineSuppliesLayoutData>, IActivityLayout
{
    public StatefulComponent view = null!;
    public TimerView timerView = null!;

    /// <summary>The lengths must match the configured grid.</summary>
    public FrontLineSuppliesQuestCellView[] questCellViews = [];

    public FrontLineSuppliesChestView[] horizontalChestViews = [], verticalChestViews = [];
    public FrontLineSuppliesChestView epicChestView = null!;
    public RewardViews frontLineRewardViews = null!;
    public FrontLineSuppliesRewardsBubble rewardsBubble = null!;
    public BaseTweenerBehaviour showQuestsCompletedAnimation = null!, hideQuestsCompletedAnimation = null!;
    public Timeline completeParticleSystem = null!;
    public AudioKey cellClaimAudio, chestClaimAudio, completeAudio;

    /// <summary>
    /// Holds what belongs to one Initialize. Clear empties it for reuse, while Dispose at
    /// destruction is final.
    /// </summary>
    private readonly CompositeDisposable subscriptions = [];
    private IFrontLineSupplies supplies = null!;
    private CommonUiData ui = null!;
    private string placement = "";

    public override bool IsIndividual => false;
    public IActivity Activity => supplies.Activity;

    /// <summary>Row by row.</summary>
    public IReadOnlyList<FrontLineSuppliesQuestCellView> QuestCellViews => questCellViews;

    /// <summary>The chests below the columns.</summary>
    public IReadOnlyList<FrontLineSuppliesChestView> HorizontalChestViews => horizontalChestViews;

    /// <summary>The chests beside the rows.</summary>
    public IReadOnlyList<FrontLineSuppliesChestView> VerticalChestViews => verticalChestViews;

    public FrontLineSuppliesChestView EpicChestView => epicChestView;

    /// <summary>
    /// The pairs are rebuilt at each read. Zip stops at the shorter side, so a surplus view or
    /// quest is left out without an error.
    /// </summary>
    public IEnumerable<(FrontLineSuppliesChestView View, Quest Quest)> Chests =>
    [
        .. horizontalChestViews.Zip(Grid.GetRow(Grid.GetLength(0) - 1)),
        .. verticalChestViews.Zip(Grid.GetColumn(Grid.GetLength(1) - 1)),
        (epicChestView, Grid.GetMainChest()),
    ];

    /// <summary>
    /// Position is the only link between a view and its quest, so both must run in the same order.
    /// </summary>
    public IEnumerable<(FrontLineSuppliesQuestCellView View, Quest Quest)> Cells => questCellViews.Zip(Grid.GetQuestCells());

    /// <summary>
    /// The first index is the row, the second the column.
    /// </summary>
    private Quest[,] Grid => supplies.QuestsGrid;
    private StatefulComponent MainReward => view.GetInnerComponent(InnerComponentRole.Rewards);
    private SceneObject InputBlocker => view.GetObject(ObjectRole.InputBlocker).Object;

    public void Initialize(FrontLineSuppliesLayoutData data, CommonUiData commonUiData)
    {
        supplies = data.FrontLineSupplies;
        placement = data.Placement;
        ui = commonUiData;
        // Without this, a second Initialize would leave the earlier handlers active, and one press
        // would be handled twice.
        subscriptions.Clear();
        view.SetText(TextRole.Header, Localize(FRONT_LINE_SUPPLIES_HEADER));
        view.SetText(TextRole.MainDescription, Localize(FRONT_LINE_SUPPLIES_DESCRIPTION));
        view.SetText(TextRole.Description, Localize(FRONT_LINE_SUPPLIES_MAIN_REWARD_DESCRIPTION));
        timerView.Initialize(Activity.EndTime(), ui.DatetimeService);

        RefreshCells();
        RefreshChests();
        foreach (var (chest, quest) in Chests) chest.Subscribe(_ => PressChest(quest, chest)).AddTo(subscriptions);
        // The large button claims the same quest as the epic chest, so its rewards fly out from
        // that chest.
        MainReward.GetButton(ButtonRole.Claim).OnClick.Subscribe(_ => Claim(Grid.GetMainChest(), epicChestView, chestClaimAudio))
            .AddTo(subscriptions);
        view.GetContainer(ContainerRole.Container).FillWithRewards(Grid.GetMainChest().Rewards, frontLineRewardViews, ui);
        rewardsBubble.HideRewardsBubble();
        supplies.AnalyticsWrapper.TrackScreenOpen(supplies.Id, nameof(FrontLineSuppliesLayout));
    }

    public void Disable()
    {
        if (!IsClosed) Hide().Forget();
    }

    protected override void OnStarted()
    {
        view.GetButton(ButtonRole.Close).OnClick.Subscribe(_ => Hide().Forget()).UntilDestroyed(this);
        view.GetButton(ButtonRole.Info).OnClick.Subscribe(_ => ui.UiController.LoadLayout<InfoLayout, InfoLayoutData>(
            new(FRONT_LINE_SUPPLIES_INFO_HEADER, FRONT_LINE_SUPPLIES_INFO_DESCRIPTION))).UntilDestroyed(this);
    }

    protected override void OnDestroyed() => subscriptions.Dispose();

    private string Localize(string key) => ui.LocalizationManager.GetLocalizedString(key);

    private void RefreshCells()
    {
        foreach (var (cell, quest) in Cells)
        {
            RenderCell(cell, quest);

            // A reward claimed on this screen can advance or complete a quest that counts currency.
            quest.Progress.Subscribe(value => cell.SetProgress(value, quest.TargetProgress)).AddTo(subscriptions);
            // Redraws the cell if its quest is completed while the screen is open.
            quest.Completed.Subscribe(_ => RenderCell(cell, quest)).AddTo(subscriptions);
            // Created once, because a double click opens two popups if their data differ.
            var info = new QuestInfoLayoutData(quest, () => ClaimOrFollowPath(quest));
            cell.Subscribe(_ => ShowQuestInfo(info)).AddTo(subscriptions);
        }
        InputBlocker.SetActive(!Grid.GetQuestCells().AreAllClaimed());
    }

    private void RenderCell(FrontLineSuppliesQuestCellView cell, Quest quest) =>
        cell.Render(new FrontLineSuppliesQuestCellViewData(quest.GetIcon(), quest.IsCompleted, quest.IsRewardClaimed, ui));

    /// <summary>
    /// Redraws all the chests, not just the pressed one, since the claim of one quest may change
    /// the state of others.
    /// </summary>
    private void RefreshChests()
    {
        foreach (var (chest, quest) in Chests)
            chest.Render(new FrontLineSuppliesChestViewData(quest.IsCompleted, quest.IsRewardClaimed, ui));

        var main = Grid.GetMainChest();
        MainReward.SetText(TextRole.Unknown, Localize(QUEST_INFO_CLAIM_BUTTON));
        // Claimed is tested before completed, as a claimed chest can be both. Until completion the
        // main reward is shown disabled.
        MainReward.SetState(main.IsRewardClaimed ? StateRole.Claimed : main.IsCompleted
            ? StateRole.Complete : StateRole.Disabled);
        MainReward.GetButton(ButtonRole.Claim).Button.IsInteractable = main.CanClaim;
    }

    /// <summary>
    /// A claimable chest is claimed at once. Otherwise the press toggles the bubble: if it is open
    /// for any chest, this press only hides it, and the next one shows the rewards of the chest
    /// then pressed.
    /// </summary>
    private void PressChest(Quest quest, FrontLineSuppliesChestView chest)
    {
        if (quest.CanClaim) Claim(quest, chest, chestClaimAudio);
        else if (rewardsBubble.IsActive) rewardsBubble.HideRewardsBubble();
        else rewardsBubble.ShowRewardsBubble(quest.Rewards, ui, chest.Transform);
    }

    private void Claim(Quest quest, Control from, AudioKey audio)
    {
        // A refused claim leaves the screen as it was, with no sound and no flying rewards.
        if (!supplies.CanClaimReward(quest)) return;
        supplies.ClaimRewards(quest, placement).FlyToCounters(from.Transform);
        audio.Play();
        rewardsBubble.HideRewardsBubble();
        RefreshChests();
    }

    private void ShowQuestInfo(QuestInfoLayoutData data)
    {
        supplies.AnalyticsWrapper.TrackScreenOpen(supplies.Id, nameof(QuestInfoLayout));
        ui.UiController.LoadLayout<QuestInfoLayout, QuestInfoLayoutData>(data);
    }

    /// <summary>
    /// Called from the quest popup. A completed quest is claimed here; an unfinished one hides this
    /// screen and follows the path to its completion.
    /// </summary>
    private void ClaimOrFollowPath(Quest quest)
    {
        // The event can end while the popup is open.
        if (IsClosed || quest.IsRewardClaimed) return;
        (quest.IsCompleted ? ClaimCell(quest) : this.HideAndFollowPath(quest.GoToCompletePath, ui)).Forget();
    }

    private async Task ClaimCell(Quest quest)
    {
        // The quest must be one of those in Cells, or First throws.
        var cell = Cells.First(item => item.Quest == quest).View;
        Claim(quest, cell, cellClaimAudio);
        cell.SetIsInteractable(false);
        // Read before the wait. If the last cell is claimed while another one still animates, only
        // that last claim sees true, so the completion plays once.
        var isLast = Grid.GetQuestCells().AreAllClaimed();
        await cell.PlayQuestRewardClaimedAnimation();
        if (isLast && !IsClosed) await PlayCompletionAnimation();
    }

    private async Task PlayCompletionAnimation()
    {
        // Stays active through both the show and the hide animation, and is switched off only
        // after the second.
        showQuestsCompletedAnimation.Object.SetActive(true);
        InputBlocker.SetActive(true);
        completeParticleSystem.Play();
        completeAudio.Play();
        await showQuestsCompletedAnimation.Animate().Completion;
        if (IsClosed) return;

        // The same state that RefreshCells gives to a grid with all its cells claimed.
        InputBlocker.SetActive(false);
        await hideQuestsCompletedAnimation.Animate().Completion;
        if (!IsClosed) showQuestsCompletedAnimation.Object.SetActive(false);
    }
}
