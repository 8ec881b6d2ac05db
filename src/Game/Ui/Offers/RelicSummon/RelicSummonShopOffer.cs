/*
 * Sells summons from a shop card and tracks the progress towards the guaranteed one. Render
 * connects two buy buttons to the activity's first two offers, shows the featured unit and sets up
 * the timer, the spark counter and the progress bar. A click runs OnPurchaseClicked, which buys
 * through the progress service, redraws the progress and then either shows the rewards or leads to
 * the shop's spark section. Both buttons share the isBuying flag, so only one purchase runs at a
 * time.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.Offers.Activities;
using Skirmish.Offers.RelicSummon;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Counters;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Shop.OfferCards;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.RelicSummon;

/// <summary>The shop card that sells summons and shows the progress to the guaranteed one.</summary>
public sealed class RelicSummonShopOffer : OfferActivityShopView
{
    public StatefulComponent view = null!;
    public TimerView timerView = null!;
    public CurrencyCounter sparksCounter = null!;
    public ProgressBar progressBar = null!;

    private IRelicSummonProgressService service = null!;
    private bool isBuying;

    private CommonUiData Ui => commonUiDataCache;
    private ILocalizationManager Texts => Ui.LocalizationManager;

    protected override void Render(IOfferActivity activity, CommonUiData commonUiData, string shopId)
    {
        // The base class gets the activity and the UI data first, because Ui and Texts below read
        // a field that this class does not set.
        base.Render(activity, commonUiData, shopId);
        service = Ui.Services.Get<IRelicSummonProgressService>();
        var summon = (IRelicSummonActivity)activity;
        // The activity needs at least two offers, in button order: the first belongs to the buy
        // button, the second to the other component.
        RenderButton(view.GetInnerComponent(InnerComponentRole.BuyButton), summon.Offers[0]);
        RenderButton(view.GetInnerComponent(InnerComponentRole.Unknown), summon.Offers[1]);
        timerView.Initialize(activity.EndTime(), Ui.DatetimeService);

        // First throws when the activity has no token reward, so one is required here.
        var unit = Db.Instance.Content.Units[summon.Rewards.OfType<TokenReward>().First().Id];
        view.SetImage(ImageRole.Icon, Ui.UnitViewsStorage.GetRender(unit.Id));
        view.SetText(TextRole.Header, Texts.GetLocalizedString(RELIC_SUMMON_SHOP_OFFER_HEADER));
        view.SetText(TextRole.Description,
            Texts.Format(RELIC_SUMMON_SHOP_OFFER_DESCRIPTION, service.GetMaxProgress(), Texts.GetLocalizedString(unit.Name)));

        var repositories = Ui.Services.Get<IRewardRepositoriesService>();
        // The counter gets a function rather than a number, so it can ask for the balance anew.
        // The Refresh call that follows shows the first value.
        sparksCounter.Initialize(
            () => repositories.GetBalance<SummonSparkReward>(), ProductType.SummonSpark, typeof(SummonSparkPrice));
        sparksCounter.Refresh(default);
        RefreshProgress();
        view.GetButton(ButtonRole.Info).OnClick.Subscribe(_ => ShowInfoLayout()).AddTo(disposable);
    }

    private void RenderButton(StatefulComponent button, IOffer offer)
    {
        // Only a spark price is written on the button; another kind of price leaves the text
        // empty.
        button.SetText(TextRole.Price, offer.Price is SummonSparkPrice price ? $"{price.Value}" : "");
        // The summon count is shown only when the summon reward is first in the list. In any other
        // position, or with no rewards, the text is empty.
        button.SetText(TextRole.Description, offer.Rewards is [SummonReward summons, ..]
            ? Texts.Format(RELIC_SUMMON_SHOP_OFFER_SUMMON_BUTTON_REWARD, summons.Amount)
            : "");
        button.GetButton(ButtonRole.Buy).OnClick.Subscribe(_ => OnPurchaseClicked(offer).Forget()).AddTo(disposable);
    }

    private void RefreshProgress()
    {
        var (current, max) = (service.GetCurrentProgress(), service.GetMaxProgress());
        view.SetText(TextRole.Progress, $"{current}/{max}");
        // A maximum below 1 gives an empty bar instead of a division by zero. The cast keeps the
        // fraction: 30 of 80 gives 0.375, where integer division would give 0.
        progressBar.Value = max < 1 ? 0 : (float)current / max;
    }

    private async Task OnPurchaseClicked(IOffer offer)
    {
        if (isBuying) return;
        isBuying = true;
        try
        {
            var result = await service.PurchaseAsync(offer, currentShopId);
            // Runs after failed purchases too, before the result is examined.
            RefreshProgress();
            // Any unsuccessful result leads to the spark section, whatever its reason. Received
            // rewards that are not client rewards are filtered out before the rewards screen.
            if (result.IsSuccess) await ShowRewards([.. result.ReceivedRewards.OfType<IClientReward>()]);
            else Host.Current.Broker.Publish(ShopData.ForProduct(ProductType.SummonSpark));
        }
        finally { isBuying = false; }
    }

    private async Task ShowRewards(IClientReward[] rewards)
    {
        // The data and the counter are updated before the check for an empty list, so the spent
        // sparks show even when there is no reward to present.
        Db.Instance.SyncUser();
        sparksCounter.Refresh(default);
        if (rewards.Length == 0) return;
        // The await ends when the rewards screen has loaded, not when it is closed, and the buy
        // buttons work again from then on.
        await Ui.UiController.LoadLayoutAsync<RewardsLayout, RewardsData>(
            new SparksRewardData(Ui.UnitViewsStorage, rewards, isSimpleView: false, additionalRewardsData: null));
    }

    private void ShowInfoLayout()
    {
        // The duration is stored in seconds and shown in days: 604800 gives 7, and 129600 gives
        // 1.5. An activity without this parameter gives 0.
        var days = TimeSpan.FromSeconds(offerActivity.GetParameter<DurationParameter>()?.Value ?? 0).TotalDays;
        // The description is set explicitly because its text takes two arguments, the maximum
        // progress and the number of days.
        Ui.UiController.LoadLayout<InfoLayout, InfoLayoutData>(
            new(RELIC_SUMMON_POPUP_INFO_HEADER, RELIC_SUMMON_POPUP_INFO_DESCRIPTION)
            {
                Description = Texts.Format(RELIC_SUMMON_POPUP_INFO_DESCRIPTION, service.GetMaxProgress(), days),
            });
    }
}
