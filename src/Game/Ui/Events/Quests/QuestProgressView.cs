/*
 * Shows one chest in one of three states, which UpdateState derives from the current reward:
 * claimable, claimed or locked. Render stores the reward and must run before a press can be
 * handled. The state is not observed here, so it is refreshed by the owner of the bar, on enabling
 * and after a claim.
 */
using Skirmish.Events.Quests;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Events.Quests;

/// <summary>A chest on the points bar. A press claims it if possible, and otherwise shows its rewards.</summary>
public sealed class QuestProgressView : Control
{
    public StatefulComponent component = null!;

    /// <summary>Plays while the chest can be claimed.</summary>
    public Timeline timeline = null!;

    public AudioKey chestOpenAudio;
    public HapticPreset hapticType;

    public Button ClaimButton => component.GetButton(ButtonRole.Claim).Button;
    public QuestProgressReward CurrentReward { get; private set; } = null!;

    public void Render(QuestProgressReward reward)
    {
        CurrentReward = reward;
        component.SetText(TextRole.Reward, reward.TargetProgress);
        UpdateState();
    }

    public void UpdateState()
    {
        component.SetState(CurrentReward.CanClaim ? StateRole.Active : CurrentReward.IsComplete
            ? StateRole.Claimed : StateRole.Locked);
        // A playing timeline is left alone, so that repeated updates do not restart the animation.
        if (!CurrentReward.CanClaim) timeline.StopAt(0);
        else if (!timeline.IsPlaying) timeline.Play();
    }

    protected override void OnStarted() => ClaimButton.OnClick.Subscribe(_ => Press()).UntilDestroyed(this);

    protected override void OnEnabled()
    {
        // The control can be enabled before its first Render, when there is no reward to read yet.
        if (CurrentReward != null) UpdateState();
    }

    private void Press()
    {
        if (!CurrentReward.CanClaim)
        {
            RewardsPopup.Show(Transform, CurrentReward.Rewards, isPreferredUp: true);
            return;
        }
        // The claim comes first, because UpdateState reads the reward's new state.
        CurrentReward.Claim().FlyToCounters(Transform);
        UpdateState();
        chestOpenAudio.Play();
        HapticFeedback.Play(hapticType);
    }
}
