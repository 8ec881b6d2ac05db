using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Offers.Progressive;

/// <summary>One step of a chain. As a stream, it emits its offer when the player clicks the price.</summary>
public sealed class ProgressiveOfferChild : UpdatedScrollerCeilView, IObservable<IOffer>
{
    public PriceViews priceViews = null!;
    public RewardViews rewardViews = null!;

    /// <summary>Receives the clicks on the price of a locked step, whose own button is disabled.</summary>
    public Button lockedButton = null!;

    /// <summary>Points to the next step.</summary>
    public Control arrow = null!;

    private readonly Subject<IOffer> buy = new();
    private readonly SerialDisposable pricesDisposable = new();
    private List<BasePriceView> prices = [];
    private List<RewardView> rewards = [];

    public IOffer Offer { get; private set; } = null!;

    public void Render(ViewData data)
    {
        var ui = data.CommonUiData;
        Offer = data.Offer;
        Object.Name = Offer.Id;
        view.SetText(TextRole.Level, data.Number);
        arrow.Object.SetActive(!data.IsLast);
        rewards = rewardViews.CreateViews(
            Offer.GetClientRewards().Select(reward => new RewardViewData(reward, ui)), Emptied(ContainerRole.Container));
        prices = priceViews.CreateViews([new PriceViewData(Offer.Price, ui)], Emptied(ContainerRole.Buttons));
        RefreshState(data.State);
        pricesDisposable.Disposable = prices.Merge<IPrice>().Select(_ => Offer).Merge(lockedButton.OnClick.Select(_ => Offer))
            .Subscribe(buy.OnNext);
    }

    public void RefreshState(ItemState state)
    {
        view.SetState(state.ToStateRole());
        foreach (var price in prices) price.SetState(state);
        foreach (var reward in rewards) reward.SetState(state);
    }

    /// <summary>Flies the step's rewards from their cards to the top panel.</summary>
    public void ApplyReward()
    {
        foreach (var (reward, card) in Offer.GetClientRewards().Zip(rewards))
            Host.Current.Broker.Publish(new ApplyRewardData(reward, card.Transform));
    }

    public IDisposable Subscribe(IObserver<IOffer> observer) => buy.Subscribe(observer);

    protected override void OnDestroyed() => pricesDisposable.Dispose();

    private Transform Emptied(ContainerRole role)
    {
        var root = view.GetContainer(role).Root;
        root.Clear(isImmediate: true);
        return root;
    }

    /// <param name="Number">The position in the chain, from 1.</param>
    public sealed record ViewData(IOffer Offer, CommonUiData CommonUiData, ItemState State, int Number, bool IsLast);
}
