/*
 * Plays the first session of a new player on the running game: winning levels, upgrading, and
 * buying for free, for an ad, for money and for game currency, followed by a restart that must
 * preserve the result. Further tests cover the free chest's cooldown, a skipped ad and broken shop
 * sections. Purchases that open a screen are started, clicked through and then finished, while the
 * others use Buy.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Timers;
using Skirmish.Framework.Messages;
using Skirmish.Publisher.Ads;
using Skirmish.Ui.Shop.Payments;

namespace Skirmish.Game.Tests.Economy;

public sealed class NewPlayerJourneyTests : EconomyTest
{
    private const string Chest = "rare_chest";

    [Fact]
    public void New_player_earns_upgrades_and_buys_and_keeps_everything_after_a_restart()
    {
        Start();
        WinLevelsAndOpenTheChest();
        Assert.True(UserService.TryUpgradeUnit("Tank").IsUpgraded);

        Assert.True(Buy(Chest, PriceType.Free).IsBought);

        // The purchase waits for the card to be closed, so its task is started first and finished
        // only after the click.
        var forAd = StartBuying(Chest, PriceType.Ad);
        Click<AdCard>(card => card.closeButton);
        Assert.True(Finish(forAd).IsBought);

        var forMoney = StartBuying("diamonds_small", PriceType.Store);
        Click<TestStoreScreen>(store => store.payButton);
        Assert.True(Finish(forMoney).IsBought);
        Assert.Equal(100, Me.Diamonds);

        var coins = Me.Coins;
        Assert.True(Buy("coins_small", PriceType.GameCurrency).IsBought);
        // The pack costs 40 of the 100 diamonds and gives 500 coins.
        Assert.Equal((coins + 500, 60), (Me.Coins, Me.Diamonds));

        OpenChestsUntilTheLootRepeats();
        Assert.False(IsBlocked);
        Assert.Empty(Errors);

        // As the shop does after a purchase; it fills the empty squad slots.
        Db.Instance.SyncUser();
        var record = JsonConvert.SerializeObject(Me);
        Restart();

        Assert.Equal(record, JsonConvert.SerializeObject(Me));
        Assert.Equal((4, 2), (Me.CurrentLevelIndex, Me.UserUnits["Tank"].Level));
        Assert.Contains("Helicopter", Me.UserUnits.Keys);
        Assert.Equal("diamonds_small", Assert.Single(Get<IInAppStorage>().Transactions).ProductId);
        // The times of the free and the ad purchase were saved too, so both cooldowns still refuse
        // after the restart.
        Assert.Throws<BuyProductException>(() => Buy(Chest, PriceType.Free));
        Assert.Throws<BuyProductException>(() => Buy(Chest, PriceType.Ad));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Free_chest_returns_exactly_at_the_end_of_its_cooldown()
    {
        SetSection("store", """{"lootBoxes":[{"id":"rare_chest","worth":[{"isFree":true,"freePeriod":3600,"adPeriod":0}]}]}""");
        Start();
        var now = DateTimeOffset.FromUnixTimeSeconds(1_000_000);
        // The lambda captures the variable, so each later assignment to now moves the purchase
        // clock.
        PurchaseClock.SetSource(() => now);
        Buy(Chest, PriceType.Free);

        now = now.AddSeconds(3599);
        Assert.Equal("It's not time to open", Assert.Throws<BuyProductException>(() => Buy(Chest, PriceType.Free)).Message);

        now = now.AddSeconds(1);
        Assert.True(Buy(Chest, PriceType.Free).IsBought);

        // A clock set back 3 days still refuses the chest, but at 8 days before the last purchase
        // it is available again.
        now = now.AddDays(-3);
        Assert.Throws<BuyProductException>(() => Buy(Chest, PriceType.Free));
        now = now.AddDays(-5);
        Assert.True(Buy(Chest, PriceType.Free).IsBought);
    }

    [Fact]
    public void Skipped_ad_grants_nothing_and_starts_no_cooldown()
    {
        Start();
        var purchase = StartBuying(Chest, PriceType.Ad);
        Click<AdCard>(card => card.skipButton);

        Assert.False(Finish(purchase).IsBought);
        // The failure is shown as a message, which does not count as a blocking screen.
        Assert.NotNull(Host.Scenes.Find<ExceptionMessageView>());
        Assert.False(IsBlocked);
        Assert.Equal(0, Me.Coins);
        Assert.Empty(Me.AdTimeData);
    }

    [Theory]
    [InlineData("store", "\"nonsense\"")]
    [InlineData("store", """{"lootBoxes":[{"id":"unknown"}]}""")]
    [InlineData("in_apps", "\"nonsense\"")]
    [InlineData("offers", "\"nonsense\"")]
    [InlineData("profit_settings", """{"convertTable":[{"productId":"coin"},{"productId":"coin"}]}""")]
    public void Broken_shop_section_is_logged_and_the_game_starts(string section, string json)
    {
        SetSection(section, json);
        Start();

        // Start returns despite the broken section, and a logged error names its file.
        Assert.Contains(Errors, error => error.Contains($"config/{section}.json"));
    }

    private void WinLevelsAndOpenTheChest()
    {
        for (var level = 0; level < 3; level++)
        {
            UserService.CompleteLevel(isTutorial: true);
            // Each win adds 10 + 5 coins, which makes 45 after three.
            Grant(new CoinReward(10, bonusAmount: 5));
        }

        Assert.Equal(45, Me.Coins);
        var chest = Assert.Single(Me.AvailableLevelChests.LevelChests);
        var opening = Finish(Get<IChestPurchasingFactory>().GetLevelChestPurchasing(chest));
        Assert.True(Finish(opening.Buy("level_chest")).IsBought);
        // With the chest gone, the same purchasing object must refuse a second Buy.
        UserService.RemoveUserLevelChest(chest);
        Assert.Throws<BuyProductException>(() => Finish(opening.Buy("level_chest")));
    }

    private void OpenChestsUntilTheLootRepeats()
    {
        var loot = Finish(Get<IDataContentService>().GetLootBoxes()).First().Loot;
        // The free and the ad opening have already moved the index, so the remaining packs start
        // one after it. After the last pack the loot resumes at LoopSkipCount.
        var firstPack = Me.LootSequences[Chest].LootIndex + 1;
        var packs = loot.Packs.Skip(firstPack).Append(loot.Packs[loot.LoopSkipCount]).ToArray();
        // Grants one key for each opening, so that the purchase after the loop finds none left.
        Grant(new KeyReward("levelChest", packs.Length));

        foreach (var pack in packs)
        {
            var coins = Me.Coins;
            Assert.Contains(Buy(Chest, PriceType.GameCurrency).Rewards, reward => reward is TokenReward);
            Assert.Equal(pack.Loot.Where(entry => entry.ProductType == ProductType.SoftCurrency).Sum(entry => entry.Amount),
                Me.Coins - coins);
        }

        // The stored index is not wrapped: with 10 packs and 2 skipped it ends at 12, and 12
        // modulo 10 is pack 2.
        Assert.Equal(loot.Packs.Count + loot.LoopSkipCount, Me.LootSequences[Chest].LootIndex);
        var refusal = Assert.Throws<BuyProductException>(() => Buy(Chest, PriceType.GameCurrency));
        Assert.Equal(("Not enough keys", true), (refusal.Message, refusal.IsNeedToShow));
    }
}
