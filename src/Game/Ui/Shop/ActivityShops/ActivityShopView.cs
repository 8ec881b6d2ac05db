/*
 * Fills a shop tab with offer cards and reacts to what the player buys. Render creates the cards
 * through the view factories, subscribes to their purchase results and starts the countdown. A
 * result reaches OfferPurchased, which presents the rewards, the missing currency or a message and
 * then refreshes all the cards. OnShow refreshes them too. Both refreshes go through
 * dataWithViewCollection, which Render fills.
 */
using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Messages;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Shops;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Shop.ActivityShops;

/// <summary>The tab of an activity shop: a countdown and one card per offer.</summary>
public sealed class ActivityShopView : BaseShopView<ActivityShop>
{
    public TimerView timerView = null!;
    public ShopOfferViews shopOfferViews = null!;
    public PriceViews priceViews = null!;
    public RewardViews rewardViews = null!;

    /// <summary>
    /// Holds only offers whose card was created and subscribed, in the order of the container's
    /// children. Render uses its count as a child index.
    /// </summary>
    private readonly List<(ShopOfferViewData Data, BaseShopOfferView View)> dataWithViewCollection = [];
    /// <summary>
    /// Fires when the tab is disabled; the layout for missing currency receives it.
    /// </summary>
    private readonly Subject<Unit> disabled = new();
    private CommonUiData commonUiData = null!;

    public IReadOnlyList<BaseShopOfferView> OfferViews => [.. dataWithViewCollection.Select(pair => pair.View)];

    protected override void Render(ActivityShop shop, CommonUiData commonUiData)
    {
        // Set first, because Localize and OfferPurchased read the field.
        this.commonUiData = commonUiData;
        var parent = view.GetContainer(ContainerRole.Container).Root;
        var offerViewFactory = CreateFactory<ShopOfferViewData, BaseShopOfferView>(shopOfferViews);
        var priceViewFactory = CreateFactory<PriceViewData, BasePriceView>(priceViews);
        var rewardViewFactory = CreateFactory<RewardViewData, RewardView>(rewardViews);
        foreach (var offer in shop.GetOffers())
        {
            // An offer that fails, for example because no template accepts it, is logged and
            // skipped, so the others still appear.
            try
            {
                var data = new ShopOfferViewData(offer, shop, rewardViewFactory, priceViewFactory, commonUiData);
                var offerView = offerViewFactory.Create(data, parent, Vector3.Zero, Quaternion.Identity);
                offerView.Subscribe(result => OfferPurchased(result, offerView)).UntilDestroyed(this);
                dataWithViewCollection.Add((data, offerView));
            }
            catch (Exception error)
            {
                Host.Current.Log.Exception(error, $"The offer \"{offer.Id}\" of the shop \"{shop.Id}\" is left out");
                // A card whose rendering failed already sits in the container. With two cards
                // finished it is child 2, and it is removed at once so that the next card takes
                // that index. If the failure came before a card was made, there is no such child
                // and nothing is removed.
                parent.Object.Children.ElementAtOrDefault(dataWithViewCollection.Count)?.DestroyNow();
            }
        }
        // Without an end time the current time is passed, so the timer stands at zero; null would
        // hide it.
        timerView.Initialize(shop.Activity.EndTime() ?? commonUiData.DatetimeService.Now, commonUiData.DatetimeService);
        view.SetText(TextRole.Header, Localize(shop.ShopViewConfig.HeaderLocalizationKey));
    }

    protected override void OnShow(Dictionary<string, object>? showData) => UpdateOffersView();

    protected override void OnDisabled() => disabled.OnNext(Unit.Default);

    private static RenderViewFactory<TData, TView> CreateFactory<TData, TView>(BaseViewsAsset<TView> views)
        where TData : BaseViewData where TView : BaseView<TData> => new(new InstantiateViewsFactory<TData, TView>(views.Views));

    private string Localize(string key) => commonUiData.LocalizationManager.GetLocalizedString(key);

    private void UpdateOffersView()
    {
        foreach (var offerView in OfferViews) offerView.UpdateView();
    }

    private void OfferPurchased(IOfferResult result, BaseShopOfferView offerView)
    {
        switch (result)
        {
            case OfferResultSuccess success:
                IReward[] rewards = [.. success.RewardResults.GetReceivedRewards()];
                // A single token or profile icon sends all the rewards, merged, to ShowRewards.
                // Otherwise they fly from the card to the counters.
                if (rewards.Any(reward => reward is TokenReward or ProfileIconReward))
                    rewards.MergeRewards().ShowRewards(commonUiData).Forget();
                else rewards.FlyToCounters(offerView.Transform, canTempShow: true);
                Host.Current.Broker.Publish(new ApplyPriceData(success.PriceResult.Price));
                break;
            case OfferResultFailPrice failure:
                commonUiData.UiController.LoadLayout<NotEnoughCurrencyLayout, NotEnoughCurrencyLayoutData>(
                    new(failure.PriceResult.Price, disabled));
                break;
            case OfferResultNotAvailable or OfferResultFail:
                ExceptionMessageView.Message(Constants.Localization.OFFER_SOLD_OUT_EXEPTION);
                break;
            default:
                throw new NotImplementedException($"Can't find implementation with offer result type {result.GetType()}");
        }
        // Runs after failed purchases too, but an unknown kind of result throws before it.
        UpdateOffersView();
    }
}
