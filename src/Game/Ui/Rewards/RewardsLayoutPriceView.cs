using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Variants;

namespace Skirmish.Ui.Rewards;

/// <summary>One way to buy the extra rewards: an ad, which a VIP skips, or diamonds.</summary>
public sealed class RewardsLayoutPriceView : Control, IObservable<(BasePurchasing Purchasing, RewardsLayoutPriceView View)>
{
    public const float REWARD_MULTIPLIER = 1.5f;

    public Button adButton = null!, vipButton = null!, currencyButton = null!;
    public Label priceAmountText = null!;

    private BasePurchasing purchasing = null!;

    public IDisposable Subscribe(IObserver<(BasePurchasing Purchasing, RewardsLayoutPriceView View)> observer) =>
        Observable.Merge(adButton.OnClick, vipButton.OnClick, currencyButton.OnClick).Select(_ => (purchasing, this))
            .Subscribe(observer);

    public void Render(PurchaseData purchaseData, bool hasVip)
    {
        purchasing = purchaseData.Purchasing;
        var isAd = purchaseData.PriceData.Type == PriceType.Ad;
        adButton.Object.SetActive(isAd && !hasVip);
        vipButton.Object.SetActive(isAd && hasVip);
        currencyButton.Object.SetActive(!isAd);
        priceAmountText.Text = purchasing.ProductWrapper.Worth.Amount is { } amount ? $"x{amount}" : "";
    }
}
