using System.Reactive.Subjects;
using Skirmish.LiveOps.Activities;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Shop.OfferCards;

/// <summary>The card of an activity in the store. It buys nothing itself: as a stream, it emits purchase requests.</summary>
public abstract class BaseShopOffer : Control, IObservable<BuyingActivityOfferData>
{
    protected readonly Subject<BuyingActivityOfferData> buyingOffer = new();

    public abstract void Render(IActivity activity, CommonUiData commonUiData, string shopId);

    public IDisposable Subscribe(IObserver<BuyingActivityOfferData> observer) => buyingOffer.Subscribe(observer);
}

public abstract class ConcreteShopOffer<T> : BaseShopOffer where T : IActivity
{
    public sealed override void Render(IActivity activity, CommonUiData commonUiData, string shopId) =>
        Render((T)activity, commonUiData, shopId);

    protected abstract void Render(T activity, CommonUiData commonUiData, string shopId);
}
