/*
 * Shows a fund's milestone with its reward, level progress and claim button. RefreshCeilView sets
 * the complete state from values that the caller has worked out, and SetLocked adds the look for a
 * fund not yet bought. A click is passed to the caller with the milestone's index, and the view
 * does not mark itself as claimed. The caller does that with SetStateToClaimed.
 */
using Skirmish.Data.Rewards;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Tweening;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.GrowthFunds;

/// <summary>One milestone of a growth fund.</summary>
public sealed class GrowthFundOfferCeilView : Control
{
    private const double ClaimedMarkDelay = 0.1;

    /// <summary>Its state selects the colours and swaps the claim button for the check mark.</summary>
    public StateView<RowState> row = null!;

    public Image iconImage = null!;
    public Label rewardCountText = null!, completeLevelText = null!, claimText = null!;
    public ProgressBar levelsCompletedCount = null!;
    public Button claimButton = null!;

    public Image lockImage = null!;

    public BaseTweenerBehaviour[] claimAnimations = [];
    public AudioKey claimButtonAudioKey;

    public RectTransform RewardIcon => iconImage.Transform;

    public void RefreshCeilView(
        Sprite icon, GrowthFundReward milestone, ILocalizationManager localization, int completedLevels, bool isRewardTaken,
        bool canClaim)
    {
        // Both casts throw for other types, so each milestone needs a level condition and a client
        // reward with an amount.
        var (level, amount) = (((ActivityAfterLevelCondition)milestone.Condition).Level,
            ((IClientReward)milestone.Reward).Amount);
        iconImage.Sprite = icon;
        // The bar stops at full: 3 of 10 levels give 0.3 and 12 of 10 give 1, while the label
        // still reads 12/10. The float cast avoids integer division, and a level that is not above
        // 0 gives an empty bar.
        levelsCompletedCount.Value = level > 0 ? Math.Min((float)completedLevels / level.Value, 1) : 0;
        levelsCompletedCount.Label.Text = $"{completedLevels}/{level}";
        rewardCountText.Text = localization.Format(GROWTH_FUND_WINDOW_REWARD_FOR_STEP, $"<size=60>{amount}</size>");
        completeLevelText.Text = localization.Format(GROWTH_FUND_WINDOW_LEVEL_TO_REWARD, level);
        claimText.Text = localization.GetLocalizedString(GROWTH_FUND_WINDOW_CLAIM_REWARD_BUTTON);
        // A taken reward wins over a claimable one. A milestone that is reached but cannot be
        // claimed looks the same as one in progress.
        row.State = isRewardTaken ? RowState.Done : canClaim ? RowState.Claimable : RowState.InProgress;
        claimButton.IsInteractable = canClaim;
    }

    /// <summary>Shows that the claim button leads to the fund's purchase.</summary>
    public void SetLocked(bool isLocked)
    {
        lockImage.Object.SetActive(isLocked);
        // Only the look changes here. Whether the button reacts to clicks is still decided by
        // RefreshCeilView.
        claimButton.GetComponent<Image>()!.OwnMaterial[Tint.DesaturationKey] = isLocked ? 1 : 0;
    }

    /// <summary>
    /// Call it once per view: each call adds a handler that lasts until the view is destroyed, so a
    /// second call would report each click twice.
    /// </summary>
    public void SubscribeButtons(Action<int> onClaim, int index) => claimButton.OnClick.Subscribe(_ =>
    {
        claimButtonAudioKey.Play();
        HapticFeedback.Play(HapticPreset.Selection);
        onClaim(index);
    }).UntilDestroyed(this);

    public async Task SetStateToClaimed()
    {
        // Switched off before the wait, so that a second click during the delay cannot claim
        // again.
        claimButton.IsInteractable = false;
        // The token ends the wait if the view is destroyed, so the lines below do not touch a dead
        // row.
        await GameTime.Delay(ClaimedMarkDelay, DestroyToken);
        row.State = RowState.Done;
        foreach (var animation in claimAnimations) animation.Animate();
    }
}
