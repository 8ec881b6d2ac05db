/*
 * Displays one currency balance as a number that counts towards its new value. Rewards and prices
 * of the matching type both end in ApplyReward, which rereads the balance through the getter
 * instead of adding amounts. isRequested records whether the counter was asked to be visible, so
 * that a brief appearance for a reward can end in the right state.
 */
using System.Globalization;
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Rewards;

namespace Skirmish.Ui.Screens.Counters;

public sealed class CurrencyCounter : ProductCounter<int>
{
    public Label counterText = null!;

    /// <summary>Shown while a click opens the shop.</summary>
    public Control? openShopView;

    public ControlGroup? canvasGroup;
    public float fadeInOutDuration = 0.2f;

    private readonly SerialDisposable subscriptions = new();
    private Tween? textTween, fadeInOutSequence;
    private bool isRequested;
    private int shownValue;

    public static void OpenShop(ProductType productType) => Host.Current.Broker.Publish(ShopData.ForProduct(productType));

    public void Initialize(Func<int> getter, ProductType productType, Type? priceType)
    {
        GetCurrentValue = getter;
        isRequested = false;
        // The price must have exactly the type priceType; with null, no price matches. Assigning
        // here also disposes the subscriptions of an earlier Initialize.
        subscriptions.Disposable = new CompositeDisposable(
            RewardsOf(productType).Subscribe(OnReward),
            Host.Current.Broker.Receive<ApplyPriceData>().Where(data => data.Price.GetType() == priceType)
                .Subscribe(ApplyPrice),
            button?.OnClick.Subscribe(_ => OpenShop(productType)) ?? Disposable.Empty);
    }

    public void ChangeOpenShopState(bool canOpen)
    {
        if (button != null) button.IsInteractable = canOpen;
        openShopView?.Object.SetActive(canOpen);
    }

    public override void Show(bool isForce)
    {
        // Ends a temporary appearance that may be half faded.
        if (!isRequested && canvasGroup != null)
        {
            fadeInOutSequence?.Kill();
            canvasGroup.Alpha = 1;
        }
        isRequested = true;
        base.Show(isForce);
    }

    public override void Hide(bool isForce)
    {
        isRequested = false;
        base.Hide(isForce);
    }

    protected override void OnCreated() => subscriptions.UntilDestroyed(this);

    protected override void ApplyReward(ApplyRewardData data)
    {
        var value = GetCurrentValue();
        textTween?.Kill();
        // Counts from the number on screen, not from the last balance, so an interrupted count
        // goes on without a jump.
        textTween = counterText.CountTo(shownValue, value, counterDuration, number => Format(shownValue = (int)number));
        AnimateReward(value, data);
        // Only after AnimateReward, which needs the old balance to work out the number of icons.
        LastRewardCount = value;
    }

    // A longer number would be cut off. It is rounded down, so that it never promises more than the player has.
    private static string Format(int amount)
    {
        // 999999 is shown in full, 1000000 as 1M, 1234567 as 1.23M, 12345678 as 12.3M and
        // 123456789 as 123M.
        if (amount < 1_000_000) return $"{amount}";
        var decimals = amount < 10_000_000 ? 2 : amount < 100_000_000 ? 1 : 0;
        var millions = Math.Round(amount / 1_000_000m, decimals, MidpointRounding.ToZero);
        return string.Create(CultureInfo.InvariantCulture, $"{millions:0.##}M");
    }

    // A price only changes the number; no icon flies.
    private void ApplyPrice(ApplyPriceData data) => ApplyReward(default);

    private void OnReward(ApplyRewardData data)
    {
        // Comes before ApplyReward, so the counter is active when the icons' target is measured. A
        // second reward during the appearance finds it active and does not restart the fade.
        if (data.CanTempShow && !Object.IsActiveSelf && canvasGroup != null) ShowTemporarily(canvasGroup);
        ApplyReward(data);
    }

    private void ShowTemporarily(ControlGroup group)
    {
        Object.SetActive(true);
        fadeInOutSequence?.Kill();
        group.Alpha = 0;
        ChangeOpenShopState(false);
        // With the default durations the wait is 0.3 + 0.55 = 0.85 seconds, as long as an icon
        // travels, so fading out begins after the icons land.
        fadeInOutSequence = new Sequence()
            .Then(group.FadeTo(1, fadeInOutDuration))
            .ThenWait(startAnimationDuration + moveAnimationDuration)
            .Then(group.FadeTo(0, fadeInOutDuration))
            .OnComplete(() =>
            {
                Object.SetActive(isRequested);
                group.Alpha = 1;
            });
    }
}
