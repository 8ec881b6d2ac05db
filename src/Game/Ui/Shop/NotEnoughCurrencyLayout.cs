/*
 * Fills the popup from a single price: a header chosen by the price's type, the matching currency
 * counter, a plain view of the price and a second view that acts as a button. Initialize first
 * removes what an earlier call left behind, and OnDisabled does the same cleanup, so the layout
 * can be filled repeatedly. The close buttons, the price button and the optional outside signal
 * are merged into one stream that hides the popup.
 */
using System.Reactive;
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Counters;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Shop;

/// <param name="OnHideObservable">Closes the popup when it emits.</param>
public sealed record NotEnoughCurrencyLayoutData(IPrice Price, IObservable<Unit>? OnHideObservable);

/// <summary>Shows a price that the player cannot pay, and a button to the place where its currency is earned.</summary>
public sealed class NotEnoughCurrencyLayout : BaseLayout, IInitializableLayout<NotEnoughCurrencyLayoutData>
{
    /// <summary>The key of the header by the price's exact type.</summary>
    public List<(Type Selector, string Localization)> localizationByPrice = [];

    public StatefulComponent view = null!;
    public Control rewardPlaceholder = null!, rewardButtonPlaceholder = null!;
    public PriceViews priceViews = null!, priceButtonViews = null!;

    private readonly CompositeDisposable subscriptions = [];

    public override bool IsIndividual => false;
    public override bool SelfHandleCurrencyCounters => true;

    public void Initialize(NotEnoughCurrencyLayoutData data, CommonUiData commonUiData)
    {
        // Without a match, Find returns a default tuple whose Localization is null, so the general
        // header is used.
        var header = localizationByPrice.Find(entry => entry.Selector == data.Price.GetType()).Localization
            ?? Constants.Localization.NOT_ENOUGH_RESOURCES_LAYOUT_HEADER;
        view.SetText(TextRole.Header, commonUiData.LocalizationManager.GetLocalizedString(header));
        commonUiData.UiController.ShowOrHideCounters(data.Price.GetCounterTypeByPrice(), canCounterOpenShop: true, isForce: true);

        // Must run before the views are created; otherwise the views and click handlers of an
        // earlier call would stay beside the new ones.
        Clear();
        priceViews.CreateViews([new PriceViewData(data.Price, commonUiData)], rewardPlaceholder.Transform);
        var command = new ShowLayoutByPriceCommand(commonUiData.UiPathFactory, commonUiData.UiController);
        // One price goes in, so the view at index 0 is the button. Unlike the plain view above, it
        // is given the navigation command.
        var button = priceButtonViews
            .CreateViews([new PriceViewData(data.Price, commonUiData, command)], rewardButtonPlaceholder.Transform)[0];
        button.Subscribe(OpenStore).AddTo(subscriptions);
        // Never replaces a missing outside signal, so that Merge gets a valid stream that emits
        // nothing. The IsClosed test drops signals that arrive once the popup has closed, so it is
        // not hidden again.
        view.GetButtons(ButtonRole.Close).Select(close => close.OnClick).Merge()
            .Merge(button.Select(_ => Unit.Default))
            .Merge(data.OnHideObservable ?? Observable.Never<Unit>())
            .Where(_ => !IsClosed).Subscribe(_ => Hide().Forget()).AddTo(subscriptions);
    }

    protected override void OnDisabled() => Clear();

    // Coins and diamonds have no navigation path; the button does what their counter's + does.
    private static void OpenStore(IPrice price)
    {
        // Prices of other types do nothing here; for them the command passed to the button is the
        // way to navigate.
        if (price is CoinsPrice) CurrencyCounter.OpenShop(ProductType.SoftCurrency);
        else if (price is DiamondsPrice) CurrencyCounter.OpenShop(ProductType.HardCurrency);
    }

    private void Clear()
    {
        // Clear disposes the subscriptions but keeps the collection usable. After Dispose,
        // whatever the next Initialize adds would be disposed at once.
        subscriptions.Clear();
        rewardPlaceholder.Transform.DestroyChildren();
        rewardButtonPlaceholder.Transform.DestroyChildren();
    }
}
