/*
 * Checks an upgrade made of steps, each with a list of prices that are paid together or not at
 * all. The service is built by hand on a real repository, so the test can also store levels
 * outside the valid range.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Economy.CommandCenter;
using Skirmish.LiveOps.Prices;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Economy;

public sealed class UpgradeServiceTests : EconomyTest
{
    [Fact]
    public void A_step_is_bought_only_if_every_price_is_paid()
    {
        Start();
        var repository = new UpgradeRepositoryService(Get<IRepositoryService>().Inner("common_data").Build());
        var upgrades = new UpgradeService(Get<IPricesService>(), repository);
        // Step 0 has no price and is free. Step 1 costs one coin and a million diamonds, of which
        // only the coin can be paid.
        upgrades.RegisterUpgradePrices("radar", [[], [new CoinsPrice(1), new DiamondsPrice(1_000_000)]]);
        Assert.Throws<ArgumentException>(() => upgrades.RegisterUpgradePrices("radar", []));

        Assert.True(Finish(UpgradeServiceExtension.Upgrade(upgrades, "radar", "test")));
        Grant(new CoinReward(5));
        var coins = Me.Coins;
        Assert.False(Finish(UpgradeServiceExtension.Upgrade(upgrades, "radar", "test")));
        Assert.Equal(coins, Me.Coins);
        Assert.Equal(1, upgrades.GetCurrentUpgradeIndex("radar"));

        // Two steps exist, so level 2 means that none is left.
        repository.SetUpgradeLevel("radar", 2);
        Assert.False(upgrades.CanUpgrade("radar"));
        Assert.Throws<ArgumentException>(() => Finish(upgrades.Upgrade("radar", "test")));
        repository.SetUpgradeLevel("radar", -3);
        Assert.Equal(0, upgrades.GetCurrentUpgradeIndex("radar"));
    }
}
