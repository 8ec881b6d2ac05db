/*
 * Shows the row of the renewable reward: progress in points, the number of unclaimed rewards, and
 * an animation while that number is above zero. The list calls RenderRenewable and
 * SetOnClickAction each time it draws the row, and a click hands the row itself back to that
 * action.
 */
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Events.Passes.Levels;

public sealed class BattlePassRenewableLevelRow : BattlePassLevelRowBase
{
    /// <summary>Plays while there is something to claim.</summary>
    public Timeline timeline = null!;

    private Action<BattlePassRenewableLevelRow>? onClickAction;

    /// <summary>
    /// Anchor of the popup that lists the rewards when nothing can be claimed.
    /// </summary>
    public RectTransform ToolTipPosition { get; set; } = null!;
    public Button ClaimButton => Rewards.GetButton(ButtonRole.Claim).Button;

    private StatefulComponent Rewards => view.GetInnerComponent(InnerComponentRole.Rewards);

    public void SetOnClickAction(Action<BattlePassRenewableLevelRow> action) => onClickAction = action;

    public void RenderRenewable(
        int currentRenewablePoints, int renewablePointsPerLevel, int unclaimedRewardsCount, string progressTextFormat,
        string descriptionTextFormat)
    {
        view.SetText(TextRole.Progress, progressTextFormat.FormatSafe(currentRenewablePoints, renewablePointsPerLevel));
        view.SetText(TextRole.Description, descriptionTextFormat.FormatSafe(renewablePointsPerLevel));
        var canClaim = unclaimedRewardsCount > 0;
        Rewards.SetText(TextRole.Reward, unclaimedRewardsCount);
        Rewards.SetState(canClaim ? StateRole.Active : StateRole.Disabled);
        if (canClaim) timeline.Play();
        else timeline.StopAt(0);
    }

    /// <summary>
    /// Subscribed once; the field is read at each click, so a redrawn row runs only its latest
    /// action.
    /// </summary>
    protected override void OnStarted() => ClaimButton.OnClick.Subscribe(_ => onClickAction?.Invoke(this)).UntilDestroyed(this);
}
