/*
 * Shows the VIP popup with the remaining time, the texts and the cards of VipOfferCards.
 * InitializeInternal fills the view; its first run creates the cards and later ones refresh them.
 * A purchase attempt comes back through OnPurchaseResult, which on success plays a sound, hides
 * the popup and may go on to the periodic rewards.
 */
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Reactive;
using Skirmish.Offers.Vips;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Vips;

public sealed class VipOfferLayout : BaseOfferLayout
{
    public StatefulComponent view = null!;
    public TimerView timerView = null!;
    public AudioKey boughtAudioKey;

    private VipOfferCards? cards;
    private CommonUiData ui = null!;
    private bool isForceOpen;

    public override void RefreshAfterPurchaseFail()
    {
    }

    protected override void InitializeInternal(ShowActivityLayoutData data, CommonUiData commonUiData)
    {
        (ui, isForceOpen) = (commonUiData, data.IsForceOpen);
        var vip = ((IVipActivity)data.Activity).Vip;
        var subscriptions = commonUiData.Services.Get<ISubscriptionService>();
        var texts = commonUiData.LocalizationManager;
        // GetVip is read only when HasVip is true; otherwise the timer gets null as its end time.
        timerView.Initialize(subscriptions.HasVip() ? subscriptions.GetVip()!.GetEndTime() : null, commonUiData.DatetimeService);
        view.GetObject(ObjectRole.Unknown).Object
            .SetActive(commonUiData.Services.Get<IConditionsService>().CheckAllReadable([.. vip.EndSoonConditions]));
        view.SetText(TextRole.TimerHeader, texts.GetLocalizedString(VIP_OFFER_TIME_EXPIRES_TEXT));
        view.SetText(TextRole.Description, texts.GetLocalizedString(VIP_OFFER_DESCRIPTION_TEXT));

        // Created once, so that repeated initialization leaves a single set of click subscriptions
        // for OnDestroyed to dispose.
        cards ??= new VipOfferCards(view, vip, commonUiData, data.Placement, OnPurchaseResult);
        cards.Refresh();
    }

    protected override void OnStarted() =>
        view.GetButtons(ButtonRole.Close).Select(close => close.Button).SubscribeClicks(_ => Hide().Forget())
            .UntilDestroyed(this);

    protected override void OnDestroyed() => cards?.Dispose();

    private async Task OnPurchaseResult(bool isBought)
    {
        if (!isBought) return;
        boughtAudioKey.Play();
        // The player may have closed the popup during the purchase. Hiding is awaited so that the
        // rewards open after it.
        if (!IsClosed) await Hide();
        // A popup that has opened by itself is followed by the menu, which shows them.
        if (!isForceOpen) await PeriodicRewardsLayout.ShowMissedRewards(ui, CancellationToken.None);
    }
}
