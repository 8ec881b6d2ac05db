/*
 * Checks when a VIP offer may be sold and when its periodic reward falls due. The first two tests
 * pair a faulty reward with a sound one, so that a refusal can be traced to the one member that
 * differs. Configuration is replaced before Start, while grants and purchases come after it.
 */
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Game.Tests.Economy;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Common;
using Skirmish.Offers.Periodic;
using Skirmish.Offers.Vips;

namespace Skirmish.Game.Tests.Offers;

/// <summary>A configuration with missing members must not sell VIP for nothing.</summary>
public sealed class VipRewardTests : EconomyTest
{
    private const long Day = 86400;

    [Theory]
    [InlineData("""{ "key": "vip_reward", "period": 86400 }""", false)]
    [InlineData("""{ "key": "vip_reward", "duration": 86400 }""", true)]
    public void Vip_without_a_duration_is_not_sold(string reward, bool isSold)
    {
        // In a raw string with two dollar signs only double braces interpolate, so the single
        // braces stay plain JSON. An invalid reward must keep the whole activity out of
        // Activities.
        SetSection("vip", $$"""
            { "activities": [{ "key": "vip_activity", "id": "short_vip", "vip": { "key": "vip_offer", "offers": [
              { "key": "offer", "id": "day", "price": { "key": "diamonds_price", "value": 10 }, "rewards": [{{reward}}] }] } }] }
            """);
        Start();
        Assert.Equal(isSold, Get<IActivitiesService>().Activities.ContainsKey("short_vip"));
    }

    [Theory]
    [InlineData("Badger", true)]
    [InlineData("Soon", false)]
    public void Vip_with_tokens_of_an_unknown_unit_is_not_sold(string unit, bool isSold)
    {
        Start();
        // The balance equals the price of 10, so a refusal can't be due to missing diamonds.
        Grant(new DiamondReward(10));
        var vip = new CommonOffer("day", new DiamondsPrice(10), new VipReward(Day, [new TokenReward(3, unit)], Day));
        Assert.Equal(isSold, Finish(Get<IOffersService>().ReceiveAsync(vip, "test")) is OfferResultSuccess);
    }

    [Fact]
    public void First_reward_is_due_at_once_also_without_a_period()
    {
        Start();
        // A period of 0 must still give one claim right after the grant, without waiting.
        Grant(new VipReward(Day, [new DiamondReward(3)], period: 0));
        Assert.Single(Get<IPeriodicRewardService>().CheckAndGetMissedRewardClaims());
    }
}
