/*
 * Shows one step of a progressive offer as a scroller row that can be rendered again for another
 * offer. Render rebuilds the reward and price views and rewires their clicks; RefreshState later
 * changes only their state. Clicks pass through one subject that lives as long as the row, so
 * subscribers stay connected while the views beneath are replaced. Once the step is bought,
 * ApplyReward uses the current reward cards as starting points.
 */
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
public sealed class ProgressiveOfferChild
    : UpdatedScrollerCeilView, IApply<IOffer>, IViewRender<ProgressiveOfferChild.ViewData>, IObservable<IOffer>
{
    public PriceViews priceViews = null!;
    public RewardViews rewardViews = null!;

    /// <summary>Receives the clicks on the price of a locked step, whose own button is disabled.</summary>
    public Button lockedButton = null!;

    /// <summary>Points to the next step.</summary>
    public Control arrow = null!;

    private readonly Subject<IOffer> buy = new();
    /// <summary>
    /// Assigning a new subscription disposes the previous one, so repeated Render calls do not make
    /// a click count twice.
    /// </summary>
    private readonly SerialDisposable pricesDisposable = new();
    private List<BasePriceView> prices = [];
    private List<RewardView> rewards = [];

    public IOffer Offer { get; private set; } = null!;

    public bool IsApply(IOffer data) => true;

    public void Render(ViewData data)
    {
        var ui = data.Data;
        Offer = data.Offer;
        Object.Name = Offer.Id;
        // Emptied runs while the arguments are evaluated, before CreateViews, so the old cards are
        // cleared first and the new ones stay.
        rewards = rewardViews.CreateViews(
            Offer.GetClientRewards().Select(reward => new RewardViewData(reward, ui)), Emptied(ContainerRole.Container));
        prices = priceViews.CreateViews([new PriceViewData(Offer.Price, ui)], Emptied(ContainerRole.Buttons));
        // This must follow the creation of both lists, because it sets the state on the views they
        // hold.
        RefreshState(data.State);
        // The price views and the locked button feed the same stream. Offer is read at the moment
        // of the click, not captured here.
        pricesDisposable.Disposable = prices.Merge<IPrice>().Select(_ => Offer).Merge(lockedButton.OnClick.Select(_ => Offer))
            .Subscribe(buy.OnNext);
    }

    /// <param name="number">The position in the chain, from 1.</param>
    public void RenderNumber(int number, int count)
    {
        view.SetText(TextRole.Level, number);
        // The last step has no arrow: with 5 steps, numbers 1 to 4 show it and 5 does not.
        arrow.Object.SetActive(number < count);
    }

    public void RefreshState((BasePriceView.States Price, RewardView.States Reward) state)
    {
        view.SetState(BasePriceView.GetRole(state.Price));
        foreach (var price in prices) price.SetState(state.Price);
        foreach (var reward in rewards) reward.SetState(state.Reward);
    }

    /// <summary>Flies the step's rewards from their cards to the top panel.</summary>
    public void ApplyReward()
    {
        // Cards were created from the same reward sequence, so Zip pairs each reward with its own
        // card by position. Call this while the row still shows the bought offer.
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

    public sealed record ViewData(
        IOffer Offer, CommonUiData Data, (BasePriceView.States Price, RewardView.States Reward) State);
}
