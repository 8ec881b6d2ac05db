using System.Reactive.Disposables;
using Skirmish.Economy.InApp;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Counters;

namespace Skirmish.Ui.Offers;

/// <summary>
/// Updates the top panel and the open screen when the store delivers a purchase that the player is not waiting for.
/// </summary>
public sealed class InterruptedInAppOfferReceiveInitializer(
    IOffersService offersService, IInAppService inAppService, UiController uiController) : IInitializable, IDisposable
{
    private readonly CompositeDisposable subscriptions = [];

    public void Initialize()
    {
        var deliveries = new InterruptedInAppOfferReceiveObservable(inAppService, offersService);
        deliveries.Select(result => result.GetReceivedRewards()).Subscribe(new UpdateCountersViewObserver())
            .AddTo(subscriptions);

        // In the next frame, when all other subscribers have changed their state.
        deliveries.SelectMany(_ => Frames.Every.Take(1)).Subscribe(_ => uiController.RefreshTopLayout()).AddTo(subscriptions);
    }

    public void Dispose() => subscriptions.Dispose();
}
