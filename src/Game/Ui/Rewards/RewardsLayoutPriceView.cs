/*
 * Renders one purchase option as a button and passes its clicks on as a stream of the purchase and
 * this view. Render may be called repeatedly, since each call replaces the previous click
 * subscription; the view itself buys nothing and leaves that to its subscribers.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Variants;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Rewards;

/// <summary>One way to buy the extra rewards: an ad, which a VIP skips, or diamonds.</summary>
public sealed class RewardsLayoutPriceView : Control, IObservable<(BasePurchasing Purchasing, RewardsLayoutPriceView View)>
{
    public const float REWARD_MULTIPLIER = 1.5f;

    public Button button = null!;
    public Image worthImage = null!, backgroundImage = null!;
    public Label mainText = null!, priceAmountText = null!;
    public SpriteByPriceType[] worthImageByPriceType = [], backByPriceType = [];
    public Control vipContainer = null!, mainContainer = null!;

    private readonly Subject<(BasePurchasing, RewardsLayoutPriceView)> buy = new();
    /// <summary>
    /// Holds one click subscription at a time and disposes the old one on assignment, so a
    /// rendered-again button does not emit for its earlier purchase too.
    /// </summary>
    private readonly SerialDisposable clickDisposable = new();

    public IDisposable Subscribe(IObserver<(BasePurchasing Purchasing, RewardsLayoutPriceView View)> observer) =>
        buy.Subscribe(observer);

    public void Render(PurchaseData purchaseData, bool hasVip)
    {
        clickDisposable.Disposable = button.OnClick.Subscribe(_ => buy.OnNext((purchaseData.Purchasing, this)));
        var type = purchaseData.PriceData.Type;
        // Both look tables need an entry for each price type that is rendered, because First
        // throws without one.
        worthImage.Sprite = worthImageByPriceType.First(look => look.PriceType == type).Sprite;
        backgroundImage.Sprite = backByPriceType.First(look => look.PriceType == type).Sprite;
        mainText.Text = TarnWrapper.LocalizationManager.Format(GET_ADDITIONAL_REWARD, REWARD_MULTIPLIER);

        var amount = purchaseData.Purchasing.ProductWrapper.Worth.Amount;
        // A price without an amount hides the label; an amount of 20 reads "x20".
        priceAmountText.Object.SetActive(amount != null);
        priceAmountText.Text = $"x{amount}";

        // The VIP look needs both an ad price and VIP status, so a VIP still sees the normal look
        // on a diamond price.
        var skipsAd = type == PriceType.Ad && hasVip;
        vipContainer.Object.SetActive(skipsAd);
        mainContainer.Object.SetActive(!skipsAd);
        button.RequiresFocus = !skipsAd;
    }

    protected override void OnDestroyed() => clickDisposable.Dispose();

    public sealed record SpriteByPriceType(PriceType PriceType, Sprite Sprite);
}
