/*
 * Shows one product with a button for each way to pay and passes the player's choice on to
 * subscribers. Render stores the data, builds the buttons hidden and subscribes to the streams
 * that refresh them. HandlePrices then asks GetVisibleChoices which buttons to show, and runs
 * again on enabling and on changes. A click goes through Buy, which emits at once or after a
 * confirmation dialog. Render has to come first, because the services are reached through the
 * commonUiData it stores.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Variants;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Tweening;
using Skirmish.LiveOps.Notifications;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Shop.Products;

/// <summary>The card of a product. It buys nothing itself: as a stream, it emits the way to buy that the player chose.</summary>
public class ProductView : Control, IObservable<(BasePurchasing Purchasing, PriceView View)>
{
    private const double IdleDelaySeconds = 4;

    public Image icon = null!;
    public Label headerText = null!;
    public Label? descriptionText, amountText;
    public Control priceParent = null!;
    public PriceView priceView = null!;
    public Button? rootButton;

    /// <summary>Plays while the product is free or available for an ad.</summary>
    public BaseTweenerBehaviour? idleAnimation;

    /// <summary>A click anywhere on the card presses its visible price button.</summary>
    public bool isPriceOverride;

    public bool needConfirmation;

    /// <summary>The subscriptions of the current <see cref="Render"/>.</summary>
    protected readonly CompositeDisposable compositeDisposable = [];

    /// <summary>
    /// Kept out of compositeDisposable, so outside subscribers stay connected when the card is
    /// rendered again.
    /// </summary>
    private readonly Subject<(BasePurchasing, PriceView)> buy = new();
    private readonly OrderedDictionary<PurchaseData, PriceView> prices = [];
    private ProductViewData? productViewData;
    private CommonUiData commonUiData = null!;
    private Tween? idleTweener;
    /// <summary>
    /// isRewardedOfferShown limits the RewardedOffer event to one per enabling: HandlePrices sets
    /// it and OnDisabled resets it.
    /// </summary>
    private bool isPriceInSequence, isRewardedOfferShown;

    public IEnumerable<PriceView> ActivePriceViews => prices.Values.Where(view => view.Object.IsActiveSelf);
    public RectTransform RectTransform => Transform;
    /// <summary>
    /// Empty before the first Render, so the HandlePrices call in OnEnabled then finds nothing to
    /// show.
    /// </summary>
    protected IReadOnlyList<PurchaseData> Choices => productViewData?.PurchaseData ?? [];

    private IEnumerable<PurchaseData> FreeChoices =>
        Choices.Where(choice => choice.PriceData.Type is PriceType.Ad or PriceType.Free);
    private bool HasVip => commonUiData.Services.Get<ISubscriptionService>().HasVip();

    public IDisposable Subscribe(IObserver<(BasePurchasing Purchasing, PriceView View)> observer) => buy.Subscribe(observer);

    /// <param name="isPriceInSequence">Shows only the first price that applies instead of all of them.</param>
    public virtual void Render(ProductViewData data, bool isPriceInSequence, CommonUiData commonUiData)
    {
        // Clear drops the previous subscriptions but leaves the container usable, unlike the
        // Dispose in OnDestroyed.
        compositeDisposable.Clear();
        (productViewData, this.isPriceInSequence, this.commonUiData) = (data, isPriceInSequence, commonUiData);
        if (data.Icon != null) icon.Sprite = data.Icon;
        headerText.Text = data.Header;
        descriptionText?.Text = data.Description ?? "";
        amountText?.Text = $"{data.Amount}";

        CreatePrices();
        HandlePrices().Forget();
        TryStartIdleAnimation(isOnce: true).Forget();

        // Polls only if there is an ad or free choice. StartWith makes the first check immediate,
        // and ticks are dropped while the card is inactive.
        if (FreeChoices.Any()) OnEach(RealTime.Every(1).StartWith(0).Where(_ => IsActive), RefreshPrices);
        if (commonUiData.Services.Get<ISubscriptionService>().GetVip() is { } vipSubscription)
            OnEach(commonUiData.Services.Get<INotificationsService>().Get(vipSubscription.Id).ChangeObservable, RefreshPrices);
        OnEach(Db.Instance.User.Where(_ => IsActive), HandlePrices);

        void OnEach<T>(IObservable<T> stream, Func<Task> updatePrices) => stream.Subscribe(_ =>
        {
            updatePrices().Forget();
            TryStartIdleAnimation(isOnce: false).Forget();
        }).AddTo(compositeDisposable);
    }

    /// <summary>Chooses the visible price buttons.</summary>
    protected virtual async Task HandlePrices()
    {
        // The visible set is awaited first, so the loop below has no pause and all buttons switch
        // together.
        var visible = await GetVisibleChoices();
        foreach (var (choice, view) in prices)
        {
            view.Object.SetActive(visible.Contains(choice));
            if (visible.Contains(choice)) view.Render(choice, HasVip);
        }

        if (isRewardedOfferShown || visible.Find(choice => choice.PriceData.Type == PriceType.Ad) is not { } ad) return;
        isRewardedOfferShown = true;
        Host.Current.Broker.Publish(
            new RewardedOffer(Constants.AdPlacements.GetRewardedPlacement(ad.Purchasing.ProductWrapper.Id)));
    }

    protected override void OnEnabled() => HandlePrices().Forget();

    protected override void OnDisabled() => isRewardedOfferShown = false;

    protected override void OnDestroyed() => compositeDisposable.Dispose();

    protected string Localize(string key, params object?[] arguments) =>
        commonUiData.LocalizationManager.Format(key, arguments);

    private static async Task<bool> CanBuy(PurchaseData choice) => (await choice.Purchasing.CanBuy()).IsAllowed;

    private void CreatePrices()
    {
        prices.Clear();
        priceParent.Transform.Clear(isImmediate: true);
        foreach (var choice in Choices)
        {
            var view = priceView.Instantiate(priceParent.Object);
            view.Render(choice, HasVip);
            view.Subscribe(_ => Buy(choice)).AddTo(compositeDisposable);
            // Buttons start inactive and appear once HandlePrices has its answer. Add throws on an
            // equal key, so a product may not list equal choices.
            prices.Add(choice, view.Inactive());
        }
        // A click on the card counts only if exactly one price button is active. With a store
        // price and an ad price both showing, it does nothing and the player must press a button.
        if (isPriceOverride)
            rootButton?.OnClick.Subscribe(_ =>
            {
                if (prices.Keys.Where(choice => prices[choice].IsActive).ToArray() is [var only]) Buy(only);
            }).AddTo(compositeDisposable);
    }

    /// <summary>A free opening hides all other prices, and so does a key.</summary>
    private async Task<List<PurchaseData>> GetVisibleChoices()
    {
        var free = Choices.Where(choice => choice.PriceData.Type == PriceType.Free).ToList();
        var keys = Choices.Where(choice => choice.PriceData.GameCurrencyType == ProductType.Key).ToList();
        // Asks for the first free choice, then for each key choice in order, and stops at the
        // first that can be bought.
        foreach (var choice in free.Take(1).Concat(keys))
            if (await CanBuy(choice)) return [choice];

        var visible = new List<PurchaseData>();
        // Free and key choices are left out here although none could be bought, so they stay
        // hidden.
        foreach (var choice in Choices.Except(free).Except(keys))
        {
            // Store, soft and hard currency prices are offered without asking CanBuy; others, such
            // as ads, must pass it.
            var isAlwaysOffered = choice.PriceData
                is { Type: PriceType.Store } or { GameCurrencyType: ProductType.SoftCurrency or ProductType.HardCurrency };
            if (!isAlwaysOffered && !await CanBuy(choice)) continue;
            visible.Add(choice);
            // Example: for an allowed ad followed by a store price, the result is the ad alone in
            // sequence mode, and both otherwise.
            if (isPriceInSequence) break;
        }
        return visible;
    }

    private async Task<bool> CanTakeForFree() => (await Task.WhenAll(FreeChoices.Select(CanBuy))).Contains(true);

    private async Task RefreshPrices()
    {
        // The user stream in Render calls HandlePrices directly, so it also updates the buttons
        // when the last free offer is gone.
        if (await CanTakeForFree()) await HandlePrices();
    }

    /// <summary>
    /// A tween that is still playing is left alone, so repeated refreshes do not restart it. Render
    /// asks for a single loop; refreshes start one with IdleDelaySeconds of delay.
    /// </summary>
    private async Task TryStartIdleAnimation(bool isOnce)
    {
        if (idleAnimation == null) return;
        if (!await CanTakeForFree()) idleAnimation.Stop(withReset: true);
        else if (idleTweener is not { IsPlaying: true })
            idleTweener = isOnce ? idleAnimation.Animate().Looped(times: 1) : idleAnimation.Animate().Delayed(IdleDelaySeconds);
    }

    private void Buy(PurchaseData choice)
    {
        // The button is looked up before the dialog opens, so the request keeps its view even if
        // Render rebuilds prices meanwhile.
        var request = (choice.Purchasing, prices[choice]);
        if (!needConfirmation || productViewData!.Confirmation is not { } texts)
        {
            buy.OnNext(request);
            return;
        }
        commonUiData.UiController.LoadLayout<ConfirmationLayout, ConfirmationLayoutData>(new(
            Localize(texts.Header), Localize(texts.Description, productViewData.Header, choice.PriceData.Price),
            Localize(CONFIRMATION_BUTTON_CANCEL), Localize(CONFIRMATION_BUTTON_CONTINUE), () => buy.OnNext(request), null)
        {
            Picture = icon.Sprite,
        });
    }
}
