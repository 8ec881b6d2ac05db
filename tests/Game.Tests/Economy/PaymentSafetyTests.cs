/*
 * Checks that a paid purchase is granted once or kept for later when something around it fails:
 * subscribers that throw, damaged saves, goods missing from the content or a checkout that does
 * not open. StartPurchase saves a transaction with its offer, and DeliverAfterRestart writes a
 * paid receipt for the store and restarts the game, which then handles the payment. PayWhileClosed
 * joins the two. An entry in the storage's Transactions marks a finished payment, so an empty list
 * after a delivery means that the payment is still kept. Tests that set AutoPay buy from the store
 * without a click.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Economy.InApp;
using Skirmish.Economy.InApp.TestStore;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Repositories;
using Skirmish.Events.Passes.Columns;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Common;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Offers.Progressive;
using Skirmish.Offers.RelicSummon;
using Skirmish.Offers.Vips;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.Shop.Payments;

namespace Skirmish.Game.Tests.Economy;

public sealed class PaymentSafetyTests : EconomyTest
{
    private const string Product = "diamonds_small";

    private string ReceiptsPath => Path.Combine(UserFolder, ReceiptFile.FileName);

    [Fact]
    public void Throwing_subscribers_neither_repeat_a_store_purchase_nor_block_the_game()
    {
        Start();
        GameSettings.Current = GameSettings.Current with { AutoPay = true };
        Get<IOffersServiceAdapter>().BuyResult += Throw;
        Get<IOffersService>().ReceiveResult += Throw;
        Get<IInAppService>().PurchaseResult += Throw;
        Get<IInAppStorageObservable>().TransactionsChanged.Subscribe(Throw);
        Get<IPurchasingFactory>().Subscribe(Throw);

        var purchase = StartBuying(Product, PriceType.Store);
        WaitFor(() => Me.Diamonds > 0);
        Host.Step(2);
        Assert.False(IsBlocked);
        Assert.True(purchase.IsCompletedSuccessfully);

        // A purchase left unfinished by an exception could be delivered again here and raise the
        // balance to 200.
        Restart();
        Assert.Equal(100, Me.Diamonds);
    }

    [Theory]
    [InlineData("{damaged")]
    [InlineData("[]")]
    public void Damaged_copy_of_the_active_transactions_blocks_no_purchase(string text)
    {
        Start();
        // The game also keeps the active transactions in the preferences. One text is not valid
        // JSON and the other is, and neither may stop a purchase.
        Host.Preferences.SetString("in_app_active_transactions", text);
        GameSettings.Current = GameSettings.Current with { AutoPay = true };
        Assert.True(Buy(Product, PriceType.Store).IsBought);
    }

    [Fact]
    public void Throwing_balance_subscribers_do_not_separate_a_charge_from_its_rewards()
    {
        Start();
        Grant(new EventCoinsReward(5));
        Get<IRewardRepositoriesService>().Subscribe(Throw);
        Get<ICurrencyAnalytics>().CurrencyChangeObservable.Subscribe(Throw);
        List<IClientReward> announced = [];
        // The throwing subscriber comes first, so the recording one hears of the reward only if
        // the exception is contained.
        UserService.Subscribe(Throw);
        UserService.Subscribe(announced.Add);

        Assert.IsType<OfferResultSuccess>(Receive(new EventCoinsPrice(5), new CoinReward(9)));
        Assert.Equal((0, 9), (Get<IRewardRepositoriesService>().GetBalance<EventCoinsReward>(), Me.Coins));
        Assert.IsType<CoinReward>(Assert.Single(announced));
    }

    [Fact]
    public void Offer_that_can_grant_nothing_is_not_charged()
    {
        SetSection("relic_summon", "{}");
        Start();
        var icon = new ProfileIconReward { Id = "owned" };
        Grant(icon);
        Grant(new DiamondReward(5));

        // Each reward fails for its own reason: the icon is owned, the unit is not in the content,
        // and the empty relic_summon section has nothing to draw. The balance equals the price, so
        // a charge would leave 0.
        foreach (var reward in new IReward[] { icon, new TokenReward(10, "RemovedUnit"), new SummonReward(1) })
        {
            Assert.IsType<OfferResultFail>(Receive(new DiamondsPrice(5), reward));
            Assert.Equal(5, Me.Diamonds);
        }
    }

    [Fact]
    public void Store_keeps_a_payment_whose_saved_rewards_are_unreadable()
    {
        Start();
        // The null reward leaves the saved offer with nothing readable to grant, so the payment
        // cannot be finished yet.
        PayWhileClosed(null!);
        Assert.Empty(Get<IInAppStorage>().Transactions);

        // The kept payment covers the next purchase.
        Assert.True(Buy(Product, PriceType.Store).IsBought);
        // The full 100 comes from the new purchase, which completes with no click and no AutoPay.
        Assert.Equal(100, Me.Diamonds);
    }

    [Fact]
    public void Payment_grants_its_own_goods_although_another_save_with_a_purchase_of_the_same_product_was_loaded()
    {
        Start();
        var progress = Get<IRepositoryService>().Inner("in_app_data").Inner("in_app_storage").Build();
        StartPurchase(new DiamondReward(5));
        // This state knows only the 5-diamond purchase. Putting it back after the 9-diamond one
        // has started imitates loading another save.
        var anotherSave = progress.Load<JObject>("in_app_data");
        StartPurchase(new DiamondReward(9));
        progress.Save("in_app_data", anotherSave);
        DeliverAfterRestart(Product);
        // The save now names the wrong goods, so the 9 diamonds have to come from the copy in the
        // preferences.
        Assert.Equal(9, Me.Diamonds);
    }

    [Theory]
    [InlineData("key")]
    [InlineData("price")]
    [InlineData("rewards[1].key")]
    public void Payment_for_an_offer_that_is_damaged_in_the_save_grants_the_configured_one(string damagedPath)
    {
        Start();
        var offer = Get<IOffersService>().Offers["starter_pack"];
        var transaction = new InAppTransaction("starter_pack", "shop", "1", [new OfferTransactionParameter(offer, "1", "shop")]);
        Get<IInAppStorage>().TransactionInitiate(transaction);
        var repository = Get<IRepositoryService>().Inner("in_app_data").Inner("in_app_storage").Build();
        var saved = repository.Load<JObject>("in_app_data")!;
        // Each path breaks a different part: the offer's key, its price or the key of its second
        // reward.
        saved.SelectToken($"activeTransactions[0].prm[0].offer.{damagedPath}")!.Replace("damaged");
        repository.Save("in_app_data", saved);
        // The game would otherwise read the intact copy.
        Host.Preferences.Delete("in_app_active_transactions");
        // The second write replaces the backup too.
        for (var write = 0; write < 2; write++)
        {
            Host.Step(5);
            Host.Preferences.SetInteger("write", write);
            Finish(Host.Preferences.Commit());
        }
        // Taken before the delivery, so the check measures only what the configured pack adds:
        // 1500 coins and 50 diamonds.
        var (coins, diamonds) = (Me.Coins, Me.Diamonds);
        DeliverAfterRestart("starter_pack");
        Assert.Equal((coins + 1500, diamonds + 50), (Me.Coins, Me.Diamonds));
    }

    [Fact]
    public void Payment_for_an_ended_pass_is_kept_and_reported_once()
    {
        Start();
        PayWhileClosed(new BattlePassColumnReward("battle_pass_iron", "premium"));
        Assert.IsAssignableFrom<INoPurchaseScreen>(TopScreen);
        Assert.Contains(Host.Scenes.Find<NoPurchaseLayout>()!.view.Texts, text => text.Text.Text.Contains("payment is kept"));

        // The payment is still unfinished at the second start, but no screen may report it again;
        // 60 frames give one time to appear.
        Restart();
        Host.Step(60);
        Assert.Null(TopScreen);
        Assert.Empty(Get<IInAppStorage>().Transactions);

        // The kept payment is used for the next purchase of the product, which grants that offer's
        // own 9 diamonds and not the 100 of the shop's pack.
        Assert.IsType<OfferResultSuccess>(Receive(new InAppPrice(Product), new DiamondReward(9)));
        Assert.Equal(9, Me.Diamonds);
    }

    [Fact]
    public void Payment_for_a_feature_that_an_update_has_removed_is_kept()
    {
        SetSection("vip", "{}");
        Start();
        // The growth fund id is unknown and the vip section is empty, so neither payment has a
        // feature to go to.
        foreach (var reward in new IReward[] { new GrowthFundBuyReward("removed"), new VipReward(100, [], 0) })
        {
            PayWhileClosed(reward);
            Assert.Empty(Get<IInAppStorage>().Transactions);
        }
    }

    [Fact]
    public void Paid_step_of_a_removed_chain_still_grants_its_rewards()
    {
        Start();
        // The reward carries its own contents, so it can be granted although its chain is not
        // configured.
        PayWhileClosed(new ProgressiveOfferReward("removed", 0, [new DiamondReward(9)]));
        Assert.Equal(9, Me.Diamonds);
    }

    [Fact]
    public void Tokens_paid_while_the_game_was_closed_are_granted_once_as_soon_as_the_content_has_their_unit()
    {
        var units = File.ReadAllText(Path.Combine(Program.Options.ContentFolder!, "config", "units.json"));
        var older = JObject.Parse(units);
        older["units"]!.First(unit => (string?)unit["id"] == "Badger").Remove();
        SetSection("units", older.ToString());
        Start();
        PayWhileClosed(new TokenReward(3, "Badger"));
        Restart();

        SetSection("units", units);
        // The first start grants the 3 tokens: one unlocks the unit at level 1 and 2 remain. The
        // second start must add nothing.
        for (var start = 0; start < 2; start++)
        {
            Restart();
            // The first token unlocks the unit.
            Assert.Equal((1, 2), (Me.AllUserUnits["Badger"].Level, Me.AllUserUnits["Badger"].Tokens));
        }
    }

    [Fact]
    public void Summons_paid_while_the_game_was_closed_are_granted_once_as_soon_as_there_are_rewards_to_draw()
    {
        SetSection("relic_summon", "{}");
        Start();
        PayWhileClosed(new SummonReward(2));
        Restart();
        Assert.Empty(Get<IInAppStorage>().Transactions);

        // The only step of the sequence gives 3 diamonds, so 2 summons give 6, and the second
        // start must not give 6 more.
        SetSection("relic_summon", "{guaranteedIndexes: [9], rewardsSequence: [{rewards: [{key: 'diamond', amount: 3}]}]}");
        for (var start = 0; start < 2; start++)
        {
            Restart();
            Assert.Equal(6, Me.Diamonds);
        }
    }

    [Fact]
    public void Payment_for_an_owned_reward_is_finished()
    {
        Start();
        var icon = new ProfileIconReward { Id = "owned" };
        Grant(icon);
        PayWhileClosed(icon);
        // Nothing is left to grant, so the payment is finished instead of kept, and its entry
        // carries no parameters.
        Assert.Empty(Assert.Single(Get<IInAppStorage>().Transactions).Parameters);
    }

    [Fact]
    public void Purchase_that_fails_to_start_does_not_block_the_store()
    {
        Start();
        GameSettings.Current = GameSettings.Current with { AutoPay = true };
        // Saving the parameter reads Value, which throws. The call must still return normally and
        // leave the store ready for the next purchase.
        Get<IInAppService>().PurchaseProduct(Product, "shop", "1", new UnsavableParameter());
        Assert.True(Buy(Product, PriceType.Store).IsBought);
    }

    [Fact]
    public void Checkout_that_fails_to_open_ends_the_purchase()
    {
        Start();
        var store = new LocalTestStore(new BrokenDialog(), Get<StoreCredit>(), Get<ILocalizationManager>());
        // A separate service is built around the failing dialog, but on the game's own
        // configuration and storage.
        var service = new InAppServiceAndroid(
            Get<IInAppConfig>(), Get<IInAppStorage>(), Get<IInAppAnalyticsProvider>(), store);
        Assert.True(Finish(service.InitializeAsync()));
        List<IInAppPurchaseResult> results = [];
        service.PurchaseResult += results.Add;

        service.PurchaseProduct(Product, "shop", "1");
        RunUntil(() => results.Count > 0);
        // The failure must arrive as exactly one result and release the service, or later
        // purchases would stay blocked.
        Assert.IsType<InAppPurchaseFail>(Assert.Single(results));
        Assert.False(service.IsPurchasing);
    }

    private static void Throw<T>(T value) => throw new InvalidOperationException("Subscriber failed.");

    /// <summary>Restarts the game with a paid purchase that the store has not delivered yet.</summary>
    private void PayWhileClosed(IReward reward)
    {
        StartPurchase(reward);
        DeliverAfterRestart(Product);
    }

    private void StartPurchase(IReward reward)
    {
        // The offer is stored inside the transaction, so its goods can be granted from the save
        // after a restart.
        var offer = new CommonOffer(Product, new InAppPrice(Product), reward);
        IParameter[] parameters = [new OfferTransactionParameter(offer, "1", "shop")];
        Get<IInAppStorage>().TransactionInitiate(new InAppTransaction(Product, "shop", "1", parameters));
    }

    private void DeliverAfterRestart(string product)
    {
        // Replaces the whole receipt file, so the store holds just this one paid receipt when the
        // game starts again.
        File.WriteAllText(ReceiptsPath, $$"""[{"ProductId":"{{product}}","TransactionId":"2","State":"Paid"}]""");
        Restart();
    }

    private IOfferResult Receive(IPrice price, IReward reward) =>
        Finish(Get<IOffersService>().ReceiveAsync(new CommonOffer("offer", price, reward), "shop"));

    private sealed class BrokenDialog : ITestStoreDialog
    {
        public Task<TestStoreAnswer> Ask(TestStoreOrder order) => throw new InvalidOperationException("The dialog failed.");
    }

    private sealed class UnsavableParameter : IParameterJson
    {
        public string Key => "unsavable";
        public int Value => throw new InvalidOperationException("Not readable.");
    }
}
