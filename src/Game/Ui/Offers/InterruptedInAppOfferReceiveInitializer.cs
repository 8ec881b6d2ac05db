using Skirmish.Economy.InApp;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Ui.Screens.Counters;

namespace Skirmish.Ui.Offers;

/// <summary>Updates the top panel when the store delivers a purchase that the player is not waiting for.</summary>
public sealed class InterruptedInAppOfferReceiveInitializer(IOffersService offersService, IInAppService inAppService)
    : IInitializable, IDisposable
{
    private IDisposable? subscription;

    public void Initialize() => subscription = new InterruptedInAppOfferReceiveObservable(inAppService, offersService)
        .Select(result => result.GetReceivedRewards()).Subscribe(new UpdateCountersViewObserver());

    public void Dispose() => subscription?.Dispose();
}
