using System.Reactive.Concurrency;
using Skirmish.Data.Prices;
using Skirmish.LiveOps.Offers;

namespace Skirmish.Economy.InApp;

/// <summary>Store offers granted while the player is not waiting for a purchase, such as one delivered after a restart.</summary>
public sealed class InterruptedInAppOfferReceiveObservable(IInAppService inAppService, IOffersService offersService)
    : IObservable<OfferResultSuccess>
{
    public IDisposable Subscribe(IObserver<OfferResultSuccess> observer) => Observable
        .FromEvent<IOfferResult>(
            handler => offersService.ReceiveResult += handler, handler => offersService.ReceiveResult -= handler,
            ImmediateScheduler.Instance)
        .OfType<OfferResultSuccess>()
        .Where(result => result.Offer.Price is InAppPrice && !inAppService.IsPurchasing)
        .Subscribe(observer);
}
