/*
 * Sells a growth fund from a small popup that shows its price and the reward waiting behind it.
 * Initialize must run before the buy button is clicked, because Buy takes the offer, the placement
 * and the service from the stored open data. The popup hides itself once the fund is owned and
 * stays open for another try when the purchase returns false.
 */
using System.Reactive.Subjects;
using Skirmish.Economy.Purchasing;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Prices;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.GrowthFunds;

/// <param name="TotalRewardCount">The sum of the milestones that could be claimed right after the purchase.</param>
public sealed record GrowthFundPopUpOpenData(
    IGrowthFundActivity Offer, string Placement, int RemainingTime, int TotalRewardCount, IGrowthFundsService Service);

/// <param name="Id">The id of the fund's activity.</param>
public sealed record GrowthFundShowData(string Id, IGrowthFundsService Service);

/// <summary>
/// Sells the fund to a player who tries to claim a milestone without it. It buys through the fund's service, so it never emits a
/// purchase request.
/// </summary>
public sealed class GrowthFundPopUpLayout : BaseLayout, IInitializableLayout<GrowthFundPopUpOpenData>, IOfferLayout
{
    public Button closeButton = null!, buyButton = null!;
    public BasePriceView priceView = null!;
    public Label rewardCountText = null!, purchaseFundText = null!, growthFundPopUpDescription = null!;
    public AudioKey buyButtonAudioKey;

    /// <summary>
    /// Backs Subscribe only. OfferBuyController subscribes to opened layouts of type IOfferLayout,
    /// so the interface needs a working observable here.
    /// </summary>
    private readonly Subject<BaseBuyingOfferData> buyingOfferData = new();
    private GrowthFundPopUpOpenData growthFundPopUpOpenData = null!;
    /// <summary>
    /// Set while Buy runs, so that a second click returns at once; the finally block resets it
    /// after a failure or a cancellation as well.
    /// </summary>
    private bool isBuying;

    public override bool IsIndividual => false;

    public void Initialize(GrowthFundPopUpOpenData data, CommonUiData commonUiData)
    {
        growthFundPopUpOpenData = data;
        var texts = commonUiData.LocalizationManager;
        rewardCountText.Text = $"x{data.TotalRewardCount}";
        priceView.Render(new PriceViewData(data.Offer.GrowthFund.Price, commonUiData));
        purchaseFundText.Text = texts.GetLocalizedString(GROWTH_FUND_WINDOW_POPUP_TITLE);
        growthFundPopUpDescription.Text = texts.GetLocalizedString(GROWTH_FUND_WINDOW_POPUP_DESCRIPTION);
    }

    public IDisposable Subscribe(IObserver<BaseBuyingOfferData> observer) => buyingOfferData.Subscribe(observer);

    public void Bought(BoughtData data) => Hide().Forget();

    public void RefreshAfterPurchaseFail() => closeButton.IsInteractable = buyButton.IsInteractable = true;

    protected override void OnStarted()
    {
        closeButton.OnClick.Subscribe(_ => Hide().Forget()).UntilDestroyed(this);
        buyButton.OnClick.Subscribe(_ => Buy().Forget()).UntilDestroyed(this);
    }

    private async Task Buy()
    {
        if (isBuying) return;
        isBuying = true;
        try
        {
            buyButtonAudioKey.Play();
            HapticFeedback.Play(HapticPreset.Selection);
            await Frames.Next(DestroyToken);
            var (offer, placement, _, _, service) = growthFundPopUpOpenData;
            // If the fund is already owned, the right side is not evaluated: no purchase is
            // started and the popup just closes.
            var isBought = service.IsBought(offer.Id) || await service.Buy(offer.Id, placement);
            // The player can close the popup while the purchase is pending, so it is hidden only
            // if it is still open.
            if (isBought && !IsClosed) Hide().Forget();
        }
        finally { isBuying = false; }
    }
}
