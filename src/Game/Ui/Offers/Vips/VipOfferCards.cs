/*
 * Fills the VIP offer cards and runs their purchases. Refresh writes the benefit texts, chooses an
 * offer for each card by its index and lets Render set price, duration and click handler. A click
 * leads to Buy, which hands the offer to the offers service, records a used trial and awaits
 * onResult, from where the owner may call Refresh again. The owner has to call Refresh once after
 * construction and Dispose at the end.
 */
using System.Globalization;
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Common;
using Skirmish.Offers.Vips;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Vips;

/// <summary>The benefit texts and the two offer cards that the VIP popup and the VIP shop card share.</summary>
/// <param name="onResult">Runs after each purchase attempt. Clicks are ignored until it has finished.</param>
internal sealed class VipOfferCards(
    StatefulComponent view, IVip vip, CommonUiData ui, string placement, Func<bool, Task> onResult) : IDisposable
{
    /// <summary>
    /// Positions in vip.Offers. The first must exist; with one offer the second card is hidden, and
    /// with two there is no trial.
    /// </summary>
    private const int StandardIndex = 0, LongerIndex = 1, TrialIndex = 2;

    private readonly IVipRepository repository = ui.Services.Get<IVipRepository>();
    private readonly ILocalizationManager texts = ui.LocalizationManager;
    private readonly CompositeDisposable clicks = [];
    /// <summary>
    /// Shared by both cards, so a purchase on one also blocks the other.
    /// </summary>
    private bool isBuying;

    public void Refresh()
    {
        // Without this the buttons would keep the handlers of offers shown before, such as a trial
        // already used.
        clicks.Clear();
        // Taken from the standard offer even when the card shows the trial. First throws if the
        // VIP or diamond reward is missing.
        var diamonds = GetVipReward(vip.Offers[StandardIndex]).Rewards.OfType<DiamondReward>().First().Amount;
        view.SetText(TextRole.ColumnHeader1, texts.GetLocalizedString(VIP_OFFER_NO_ADS_REWARD_TEXT));
        view.SetText(TextRole.ColumnHeader2, texts.Format(VIP_OFFER_DIAMONDS_REWARD_TEXT, diamonds));

        var hasTrial = vip.Offers.Count > TrialIndex && !repository.HasBoughtVipTrial();
        Render(view.GetInnerComponent(InnerComponentRole.BuyButton), vip.Offers[hasTrial ? TrialIndex : StandardIndex]);
        Render(view.GetInnerComponent(InnerComponentRole.Unknown), vip.Offers.ElementAtOrDefault(LongerIndex));
    }

    public void Dispose() => clicks.Dispose();

    private static VipReward GetVipReward(IOffer offer) => offer.Rewards.OfType<VipReward>().First();

    private void Render(StatefulComponent card, IOffer? offer)
    {
        // False if the daily rewards contain tokens of a unit that only a newer version of the game has.
        var isSold = offer != null && ui.Services.Get<IRewardsService>().CanReceive(offer.Rewards, placement);
        card.Object.SetActive(isSold);
        if (offer == null || !isSold) return;

        // Paid offers count in days and free ones in minutes: 604800 seconds give 7, and 1800
        // seconds give 30.
        var duration = TimeSpan.FromSeconds(GetVipReward(offer).Duration);
        if (offer.Price is InAppPrice price)
            SetTexts(ui.PurchaseMetadataProvider.GetPrice(price.ProductId), duration.TotalDays, TIME_D);
        else if (offer.Price is FreePrice)
            SetTexts(texts.GetLocalizedString(BUTTON_TUTORIAL_FREE), duration.TotalMinutes, TIME_M);
        card.GetObject(ObjectRole.Unknown).Object.SetActive(offer.Price is InAppPrice);
        card.GetButton(ButtonRole.Buy).OnClick.Subscribe(_ => Buy(offer).Forget()).AddTo(clicks);

        void SetTexts(string priceText, double length, string unitKey)
        {
            var lengthText = length.ToString("0.##", CultureInfo.InvariantCulture) + texts.GetLocalizedString(unitKey);
            card.SetText(TextRole.Price, priceText);
            card.SetText(TextRole.Description, texts.Format(VIP_DURATION_TEXT, lengthText));
        }
    }

    private async Task Buy(IOffer offer)
    {
        if (isBuying) return;
        isBuying = true;
        try
        {
            var isBought = await ui.Services.Get<IOffersServiceAdapter>().BuyAsync(offer, placement) is OfferResultSuccess;
            if (isBought && offer.Price is FreePrice) repository.SetBoughtVipTrial(true);
            // The view can be destroyed while the purchase runs, so the trial is recorded before
            // this check.
            if (view.Object.IsAlive()) await onResult(isBought);
        }
        finally { isBuying = false; }
    }
}
