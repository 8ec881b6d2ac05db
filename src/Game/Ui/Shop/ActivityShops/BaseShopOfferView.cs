/*
 * Draws the cards of a shop's offers and buys an offer when its card is clicked. Render stores the
 * offer, the shop and the shared UI data, creates the price and reward views, subscribes to the
 * click and ends with a hook for the subclass. UpdateView then asks the shop about the offer and
 * sets the states of the card, the price and the reward; it needs the fields that Render fills, so
 * Render must come first. A click awaits the shop's Receive and passes the result to the subject
 * behind Subscribe.
 */
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Shops;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Shop.ActivityShops;

public sealed record ShopOfferViewData(
    IOffer Offer, IShop Shop, IViewFactory<RewardViewData, RewardView> RewardViewFactory,
    IViewFactory<PriceViewData, BasePriceView> PriceViewFactory, CommonUiData CommonUiData)
    : BaseViewData(CommonUiData);

public sealed record ShopOfferViews(IReadOnlyList<BaseShopOfferView> Views) : BaseViewsAsset<BaseShopOfferView>(Views);

/// <summary>The card of a shop's offer. A click buys the offer; as a stream, the card emits the results.</summary>
public abstract class BaseShopOfferView : BaseView<ShopOfferViewData>, IObservable<IOfferResult>
{
    public SimpleButton simpleButton = null!;
    public Control priceViewParent = null!, rewardViewParent = null!;
    public StatefulComponent view = null!;

    protected readonly Subject<IOfferResult> offerResult = new();

    public IDisposable Subscribe(IObserver<IOfferResult> observer) => offerResult.Subscribe(observer);

    /// <summary>Reads the offer's state from the shop.</summary>
    public abstract void UpdateView();

    /// <summary>Does nothing if the template lacks the state.</summary>
    public void SetState(StateRole stateRole)
    {
        if (view.HasState(stateRole)) view.SetState(stateRole);
    }
}

/// <summary>Shows the price and the first reward of offers of exactly the class <typeparamref name="T"/>.</summary>
/// <remarks>The offer's id is the text key of its name.</remarks>
public abstract class BaseShopOfferView<T> : BaseShopOfferView where T : IOffer
{
    protected IShop shop = null!;
    protected T offer = default!;
    protected CommonUiData commonUiData = null!;

    private BasePriceView priceView = null!;
    private RewardView? rewardView;

    /// <summary>
    /// Compares exact types, so a view does not accept classes derived from T. This is also what
    /// makes the cast in Render succeed.
    /// </summary>
    public override bool IsApply(ShopOfferViewData data) => data.Offer.GetType() == typeof(T);

    public override void Render(ShopOfferViewData data)
    {
        base.Render(data);
        (offer, shop, commonUiData) = ((T)data.Offer, data.Shop, data.CommonUiData);
        view.SetText(TextRole.Name, commonUiData.LocalizationManager.GetLocalizedString(offer.Id));
        priceView = data.PriceViewFactory.Create(
            new(offer.Price, commonUiData), priceViewParent.Transform, Vector3.Zero, Quaternion.Identity);
        // An empty reward list gives null, which fails this test just as a reward that is not an
        // IClientReward does. The card then has no reward view, which is why UpdateView allows for
        // null.
        if (offer.Rewards.FirstOrDefault() is IClientReward reward)
        {
            rewardView = data.RewardViewFactory.Create(
                new(reward, commonUiData), rewardViewParent.Transform, Vector3.Zero, Quaternion.Identity);
            rewardView.DisableClicks();
            // The text is passed as a function, so it is looked up when the explanation asks for
            // it, not here.
            if (reward is RandomRarityTokenReward)
                Object.AddComponent(new Explanation(
                    () => commonUiData.LocalizationManager.GetLocalizedString("explain_random_tokens")));
        }
        simpleButton.Subscribe(_ => PriceViewClicked(offer, shop).Forget());
        // Comes last because a subclass may call UpdateView from the hook, as the consumable card
        // does, and that needs the price view to exist.
        Render(offer);
    }

    public override void UpdateView()
    {
        // Availability is tested first, so an unavailable offer is Claimed whatever CanReceive
        // would say. An available offer that cannot be received is Locked.
        var (stateRole, priceState) = !shop.IsAvailable(offer) ? (StateRole.Claimed, BasePriceView.States.Bought)
            : shop.CanReceive(offer) ? (StateRole.Active, BasePriceView.States.Idle)
            : (StateRole.Locked, BasePriceView.States.Locked);
        priceView.SetState(priceState);
        // Only the price is out of reach, so the reward is not shown as locked.
        rewardView?.SetState(stateRole == StateRole.Claimed ? RewardView.States.Bought : RewardView.States.Idle);
        SetState(stateRole);
        // A free offer that is locked or claimed does not become the default button; it must be
        // both free and active.
        simpleButton.Button.IsDefault = stateRole == StateRole.Active && offer.Price is FreePrice;
    }

    protected virtual void Render(T offer)
    {
    }

    /// <summary>
    /// Emits only once Receive has completed; if it throws, subscribers get nothing.
    /// </summary>
    private async Task PriceViewClicked(IOffer offer, IShop shop) => offerResult.OnNext(await shop.Receive(offer));
}

public sealed class NonConsumableShopOfferView : BaseShopOfferView<NonConsumableShopOffer>;

public sealed class ConsumableShopOfferView : BaseShopOfferView<ConsumableShopOffer>
{
    public override void UpdateView()
    {
        base.UpdateView();
        // No purchase parameter counts as zero purchases: with a ConsumeAmount of 5, two purchases
        // leave 3, and a missing parameter leaves 5.
        var left = offer.ConsumeAmount - (PurchasedCountShopOfferParameter.Find(shop.GetParameters(offer.Id))?.Value ?? 0);
        view.SetText(TextRole.Amount,
            commonUiData.LocalizationManager.Format(Constants.Localization.OFFER_CARD_LEFT, left));
    }

    /// <summary>
    /// Sets the states and the remaining amount as part of rendering. The non-consumable card has
    /// no such override, so its owner has to call UpdateView.
    /// </summary>
    protected override void Render(ConsumableShopOffer offer) => UpdateView();
}
