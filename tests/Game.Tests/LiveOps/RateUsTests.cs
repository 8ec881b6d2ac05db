/*
 * Checks that ShowRateUs ends with false when nobody handles ShowCustomRateUsData, and with true
 * and a marked repository when a subscriber replies.
 */
using Skirmish.AdsAnalytics.Ads;
using Skirmish.Data.Events;
using Skirmish.Data.Repositories;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class RateUsTests : GameTest
{
    [Fact]
    public void Rating_request_waits_for_the_popup_only_if_a_subscriber_opens_it()
    {
        var repository = new CommonRepository(new MemoryRepositoryService());
        Assert.False(Host.Run(() => RateUsWrapper.ShowRateUs(repository)));

        // The reply is published from within the handler, so ShowRateUs must not miss an answer
        // that comes this early.
        Host.Broker.Receive<ShowCustomRateUsData>().Subscribe(_ => Host.Broker.Publish(new CustomRateUsShown(5)));
        Assert.True(Host.Run(() => RateUsWrapper.ShowRateUs(repository)));
        Assert.True(repository.IsRateUsShownCompletely);
    }
}
