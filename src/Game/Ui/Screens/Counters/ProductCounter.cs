/*
 * Gives the counters their visibility, the filter for reward events, and the icons that fly
 * between a control and the counter. A subclass subscribes to RewardsOf and implements
 * ApplyReward, which passes its new value to AnimateReward. That method compares the value with
 * LastRewardCount, so a subclass that wants to fly differences must update the count afterwards.
 */
using Skirmish.Data.Rewards;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Tweening;

namespace Skirmish.Ui.Screens.Counters;

/// <summary>A counter of the top panel. It reads its value when a reward or price is published, and never changes it.</summary>
public abstract class ProductCounter<T> : Control
{
    private const int MAX_COUNT_CURRENCY = 10;

    // The range of the icons' random scatter, in world units.
    private const float ANIMATION_OFFSET_MULTIPLIER = 1;

    public AudioKey spawnFlyImageSoundKey = "coin", flyImageSoundKey = "coin_land";
    public Func<Image> createFlyImage = null!;
    public Control endFlyPoint = null!;
    public Button? button;

    /// <summary>In seconds: the scatter of an icon, its flight, and the change of the number.</summary>
    public float startAnimationDuration = 0.3f, moveAnimationDuration = 0.55f, counterDuration = 0.85f;

    private Tween? animationTweener;

    protected Func<T> GetCurrentValue { get; set; } = null!;
    /// <summary>
    /// Its meaning is up to the subclass: CurrencyCounter stores the last balance,
    /// AccountLevelCounter the last reward's amount, and SimpleCounter leaves it at 0.
    /// </summary>
    protected int LastRewardCount { get; set; }

    public void Refresh(ApplyRewardData data) => ApplyReward(data);

    public virtual void Show(bool isForce) => SetVisible(true, isForce);

    public virtual void Hide(bool isForce) => SetVisible(false, isForce);

    protected abstract void ApplyReward(ApplyRewardData data);

    protected static IObservable<ApplyRewardData> RewardsOf(ProductType productType) =>
        Host.Current.Broker.Receive<ApplyRewardData>().Where(data => data.Reward.Type == productType);

    /// <summary>Flies one icon per unit of difference between <paramref name="endValue"/> and the last value.</summary>
    protected void AnimateReward(int endValue, ApplyRewardData data, Sprite? sprite = null)
    {
        if (data.From is not { } from || !from.Object.IsAlive()) return;
        // The counter may just have appeared, so the layout is brought up to date before
        // endFlyPoint's position is read.
        Transform.RebuildLayoutNow();
        var (start, end) = (from.Position, endFlyPoint.Transform.Position);
        if (data.IsReverse) (start, end) = (end, start);
        // From 100 to 103 three icons fly, from 100 to 1100 only ten. The cast to long keeps the
        // subtraction from overflowing at extreme values.
        var count = Math.Min(Math.Abs((long)endValue - LastRewardCount), MAX_COUNT_CURRENCY);
        for (var i = 0; i < count; i++) FlyIcon(start, end, sprite);
    }

    private void FlyIcon(Vector3 start, Vector3 end, Sprite? sprite)
    {
        var icon = createFlyImage().Named("FlyingIcon").With(new LayoutOverride { IgnoresLayout = true });
        icon.Sprite = sprite ?? icon.Sprite;
        // The position is set after this, because reparenting without keepWorld can move the icon.
        icon.Object.SetParent(Object.Parent, keepWorld: false);
        icon.Transform.Position = start;
        spawnFlyImageSoundKey.Play();

        var random = Host.Current.Random;
        var scatter = new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), 0) * ANIMATION_OFFSET_MULTIPLIER;
        // The shrinking joins the second half of the flight: with 0.55 seconds it starts after
        // 0.275 and ends on arrival.
        new Sequence()
            .Then(icon.Transform.MoveTo(start + scatter, startAnimationDuration))
            .ThenCall(() => flyImageSoundKey.Play())
            .Then(icon.Transform.MoveTo(end, moveAnimationDuration))
            .Join(icon.Transform.ScaleTo(0, moveAnimationDuration / 2).Delayed(moveAnimationDuration / 2).Eased(Ease.InQuad))
            .WithTarget(icon)
            .OnComplete(() =>
            {
                HapticFeedback.Play(HapticPreset.Selection);
                icon.Object.Destroy();
            });
    }

    private void SetVisible(bool isVisible, bool isForce)
    {
        animationTweener?.Kill();
        // Set at once, so a counter that is still fading out no longer takes clicks.
        if (button != null) button.IsInteractable = isVisible;
        if (isForce) Object.SetActive(isVisible);
        else animationTweener = isVisible ? Fade.In(Object) : Fade.Out(Object, isDisable: true);
    }
}
