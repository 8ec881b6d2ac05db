/*
 * Shows the account's level and experience and animates them when a reward of its product type is
 * published. Initialize draws the current state at once and subscribes to rewards, profile icon,
 * nickname and combat power; ApplyReward then compares the fresh data with previous and animates
 * the difference. Two sequences can run side by side, one for experience and one for a level-up,
 * and both write to the same bar and level label. A new change kills both and starts from
 * previous.
 */
using System.Reactive.Disposables;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Layout;
using Skirmish.Framework.Tweening;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Ui.Screens.Counters;

/// <summary>The player's avatar, nickname, account level and experience.</summary>
public sealed class AccountLevelCounter : ProductCounter<UserAccountLevelData>
{
    public Image profileImage = null!;
    public Control? notificationDot;
    public Label accountNameText = null!, accountLevelText = null!, powerText = null!;
    public ProgressBar progressBar = null!;
    public Timeline levelUpVfx = null!;
    public ScaleTweener levelUpScaleAnimation = null!;
    public VipTimerView vipTimerView = null!;

    /// <summary>The power and the VIP time. In a tall window they are below the bar.</summary>
    public Control[] chips = [];

    public AudioKey increaseLevelSound = "level_up";

    /// <summary>In seconds.</summary>
    public float startDelay, delayBeforePlayScaleAnimation, delayToIncreaseAccountLevel, delayToContinueFillSliderAnimation;

    private readonly SerialDisposable subscriptions = new();
    private IProfileManager profileManager = null!;
    private AccountLevelSettings settings = null!;
    private UserAccountLevelData previous = null!;
    private Tween? levelUpAnimation, experienceUpAnimation;

    public void Initialize(
        Func<UserAccountLevelData> getter, ProductType productType, AccountLevelSettings settings,
        IProfileManager profileManager, IRewardRepositoriesService rewardRepositoriesService, IObservable<int> combatPower)
    {
        (GetCurrentValue, this.settings, this.profileManager) = (getter, settings, profileManager);
        // The baseline for the first reward, so it must be set before the subscriptions below.
        previous = getter();
        accountLevelText.Text = $"{previous.Level}";
        ShowExperience(previous.Experience, settings.GetExperienceNeeded(previous.Level));
        profileImage.Sprite = profileManager.Icon.Icon;
        RefreshNotification();

        profileManager.OnIconShown += HideNotification;
        // Assigning to the SerialDisposable disposes the set from an earlier Initialize, so
        // handlers do not pile up. The first entry detaches from the manager passed to its own
        // call, not from whatever the field holds by then.
        subscriptions.Disposable = new CompositeDisposable(
            Disposable.Create(() => profileManager.OnIconShown -= HideNotification),
            profileManager.Subscribe<ProfileIconData>(icon => profileImage.Sprite = icon.Icon),
            Frames.Watch(() => profileManager.Nickname).Subscribe(nickname => accountNameText.Text = nickname ?? ""),
            combatPower.Subscribe(power => powerText.Text = power.FormatInt()),
            RewardsOf(productType).Subscribe(ApplyReward),
            rewardRepositoriesService.OfType<ProfileIconReward>().Subscribe(_ => RefreshNotification()));

        void HideNotification() => SetActiveNewIconNotification(false);
    }

    public void ShowOrHideChips(bool areVisible)
    {
        foreach (var chip in chips) chip.Object.SetActive(areVisible);
    }

    public void SetActiveNewIconNotification(bool isActive) => notificationDot?.Object.SetActive(isActive);

    protected override void OnCreated()
    {
        subscriptions.UntilDestroyed(this);
        button?.OnClick.Subscribe(_ => HapticFeedback.Play(HapticPreset.Selection)).UntilDestroyed(this);
    }

    // A hidden panel interrupts the animation, which would leave the level enlarged.
    protected override void OnDisabled() => levelUpScaleAnimation.ResetValues();

    protected override void ApplyReward(ApplyRewardData data)
    {
        var current = GetCurrentValue();
        // Repeated events for data already shown end here, without icons or sound. An AfterLevel
        // of 0 turns the updates off.
        if (settings.AfterLevel == 0 || current == previous) return;
        RefreshNotification();

        // A running level-up animation would overwrite the newer values with its own.
        levelUpAnimation?.Kill();
        experienceUpAnimation?.Kill();
        // A killed sequence may not have reached its last call, so the label is set to the level
        // it would have ended on.
        accountLevelText.Text = $"{previous.Level}";
        var needed = settings.GetExperienceNeeded(current.Level);
        var isLevelUp = current.Level > previous.Level;
        // Both sequences start now. The experience one fills the bar up to needed, and this one
        // refills it from 0 to the new experience; the two fills overlap if
        // delayBeforePlayScaleAnimation is shorter than counterDuration.
        if (isLevelUp) levelUpAnimation = AnimateLevelUp(current, needed);
        // Passing int.MaxValue pushes the difference in AnimateReward beyond its cap, so the full
        // number of icons flies whatever the amount. Without a level-up, going from 20 to 50 of
        // 100 moves the bar from 0.2 to 0.5.
        experienceUpAnimation = new Sequence()
            .ThenWait(startDelay)
            .ThenCall(() => AnimateReward(int.MaxValue, data))
            .Then(Fill(previous.Experience, isLevelUp ? needed : current.Experience, needed))
            .ThenCall(() => accountLevelText.Text = $"{current.Level}")
            .WithTarget(this);
        // The sequences already hold their start values, so previous can move on while they run;
        // the next reward then starts from this one's final state.
        previous = current;
        LastRewardCount = data.Reward?.Amount ?? 0;
    }

    private Sequence AnimateLevelUp(UserAccountLevelData current, int needed) => new Sequence()
        .ThenWait(startDelay + delayBeforePlayScaleAnimation)
        .ThenCall(levelUpVfx.Play)
        .Then(Fill(0, current.Experience, needed))
        .ThenCall(() =>
        {
            increaseLevelSound.Play();
            levelUpScaleAnimation.Animate();
            HapticFeedback.Play(HapticPreset.Success);
        })
        .ThenWait(delayToIncreaseAccountLevel)
        .ThenCall(() => accountLevelText.Text = $"{current.Level}")
        .ThenWait(delayToContinueFillSliderAnimation)
        .WithTarget(this);

    private ValueTween<float> Fill(float from, float to, int needed) =>
        Tween.To(from, to, counterDuration, experience => ShowExperience(experience, needed));

    private void ShowExperience(float experience, int needed)
    {
        // A level that needs no experience counts as full, which also avoids dividing by zero; 30
        // of 120 gives 0.25.
        progressBar.Value = needed > 0 ? experience / needed : 1;
        progressBar.Label.Text = $"{MathF.Round(experience)}/{needed}";
    }

    private void RefreshNotification() => SetActiveNewIconNotification(profileManager.CheckNewIconOpened());
}
