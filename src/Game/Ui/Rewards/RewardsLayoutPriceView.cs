using Skirmish.Economy.Purchasing;

namespace Skirmish.Ui.Rewards;

/// <summary>One way to buy the extra rewards: an ad, which a VIP skips, or diamonds.</summary>
public sealed class RewardsLayoutPriceView : Control
{
    public const float REWARD_MULTIPLIER = 1.5f;

    public Button adButton = null!, vipButton = null!, currencyButton = null!;
    public Label priceAmountText = null!;

    public IObservable<System.Reactive.Unit> OnClick =>
        Observable.Merge(adButton.OnClick, vipButton.OnClick, currencyButton.OnClick);

    public void Render(PurchaseData purchaseData, bool hasVip)
    {
        var isAd = purchaseData.PriceData.Type == PriceType.Ad;
        adButton.Object.SetActive(isAd && !hasVip);
        vipButton.Object.SetActive(isAd && hasVip);
        currencyButton.Object.SetActive(!isAd);
        priceAmountText.Text = purchaseData.Purchasing.ProductWrapper.Worth.Amount is { } amount ? $"x{amount}" : "";
    }
}
