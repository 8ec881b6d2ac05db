/*
 * Creates the blocks of chests and products and carries out what is bought from their cards.
 * AddCard joins a card to its purchase: a click runs the buy function, which calls BuyProductAsync
 * and then renders the card again. BuyProductAsync publishes the rewards, syncs the user and
 * announces the prices paid, or leaves a refusal to ShowRefusal. The map from product type to
 * block, filled while building, tells a refusal where to scroll.
 */
using Skirmish.Data;
using Skirmish.Data.Catalog;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Variants;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Messages;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens.Rewards;

namespace Skirmish.Ui.Shop.Products;

// The cards of chests and products, which are built once, and their purchases.
public sealed partial class DefaultShopView
{
    /// <summary>
    /// The waits add up: after a completed purchase a product card renders again about 0.7 seconds
    /// after its rewards are published, and a chest after about 1 second.
    /// </summary>
    private const double CounterDelaySeconds = 0.5, ChestRefreshSeconds = 0.5, ProductRefreshSeconds = 0.2;

    /// <summary>
    /// Needs an entry for each rarity that a chest can hold: a missing one throws while the chest's
    /// card is rendered, and TryCreateCard then leaves that card out.
    /// </summary>
    private static readonly Dictionary<RareType, string> rareColors = new()
    {
        [RareType.Common] = "#dfd9ec",
        [RareType.Uncommon] = "#21e333",
        [RareType.Rare] = "#00adff",
        [RareType.Epic] = "#de87ff",
        [RareType.Legendary] = "#ffc62d",
        [RareType.Relic] = "#ffff00",
    };

    private readonly Dictionary<string, ProductView> productViews = [];
    /// <summary>
    /// Products with a store purchase id. The list is filled once, during building, and Initialize
    /// reports its ids to the analytics at each show.
    /// </summary>
    private readonly List<string> storePricedIds = [];

    /// <summary>The card of each chest id, and the first card of each product group id.</summary>
    public IReadOnlyDictionary<string, ProductView> ProductViews => productViews;

    private IPurchasingFactory PurchasingFactory => commonUiData.Services.Get<IPurchasingFactory>();
    private SpriteAtlas ShopAtlas => field ??= Host.Current.Assets.Get<SpriteAtlas>("ShopAtlas");

    private void CreateChests(IReadOnlyList<StoreLootBox> chests)
    {
        if (chests.Count == 0) return;
        // Chests are registered under tokens and keys, so a player short of either is scrolled
        // here unless a later product block claims the type.
        var block = CreateBlock(lootBoxesBlockPrefab, [ProductType.Token, ProductType.Key]);
        block.Render(Localize(Constants.Localization.HEADER_CHEST), ProductType.HardCurrency, null);
        foreach (var chest in chests)
            AddCard(block, "Shop/Chests", chest.Id, chest.Id,
                card => card.Render(CreateViewData(chest), isPriceInSequence: false, commonUiData),
                async (purchasing, refresh) =>
                {
                    // A refused purchase leaves the chest's card as it is, whereas a product's
                    // card is rendered again in both cases.
                    if (await BuyProductAsync(purchasing, chest.Id, Localize(chest.Name))) await refresh(ChestRefreshSeconds);
                });
    }

    private void CreateProducts(StoreProducts group)
    {
        // The group must not be empty, since its first product sets the type of the block;
        // Initialize filters out empty groups.
        var block = CreateBlock(storeBlockPrefab, group.Products.Select(product => product.Type)).Named($"Block[{group.Id}]");
        // Passed as a function rather than a value, so that the block can evaluate the condition
        // again later. A group without a condition is enabled.
        block.Render(Localize(group.Header), group.Products[0].Type,
            () => group.EnableCondition == null || commonUiData.Services.Get<IConditionsService>().Check(group.EnableCondition));
        foreach (var product in group.Products)
        {
            AddCard(block, "Shop/Products", group.Id, product.Id,
                card => card.Render(CreateViewData(product), isPriceInSequence: true, commonUiData),
                async (purchasing, refresh) =>
                {
                    // The empty chest id marks a plain product, for which no additional reward is
                    // calculated.
                    await BuyProductAsync(purchasing, "", Localize(product.Header));
                    await refresh(ProductRefreshSeconds);
                });
            if (!string.IsNullOrWhiteSpace(product.Worth.PurchaseId)) storePricedIds.Add(product.Id);
        }
    }

    private StoreBlock CreateBlock(StoreBlock template, IEnumerable<ProductType> productTypes)
    {
        var block = template.Instantiate(contentParent.Object);
        // The last block wins: if two groups sell the same type, scrolling leads to the one
        // created later.
        foreach (var type in productTypes) productTypeParent[type] = block;
        storeBlocks.Add(block);
        return block;
    }

    /// <param name="buy">Receives the chosen way to buy, and a function that renders the card again after some seconds.</param>
    private void AddCard(
        StoreBlock block, string folder, string viewId, string id, Action<ProductView> render,
        Func<BasePurchasing, Func<double, Task>, Task> buy)
    {
        var card = TryCreateCard(id, block, () => Host.Current.Assets.Get<ProductView>($"{folder}/{viewId}"), render);
        if (card == null) return;
        // Products of one group share a view id, so only the first is stored, but Named runs
        // before TryAdd and names each card.
        productViews.TryAdd(viewId, card.Named(id));

        // Clicks are ignored during the card's purchase, so that a double click buys once.
        var purchase = Task.CompletedTask;
        // The task covers the purchase, its delays and the refresh, so clicks count again only
        // after all of them. A failed task is completed too and does not lock the card.
        card.Where(_ => purchase.IsCompleted).Subscribe(request => (purchase = buy(request.Purchasing, Refresh)).Forget())
            .UntilDestroyed(card);

        async Task Refresh(double seconds)
        {
            await RealTime.Delay(seconds);
            // The card may have been destroyed during the delay.
            if (card.IsAlive()) render(card);
        }
    }

    private ProductViewData CreateViewData(StoreProduct product) => new(
        ShopAtlas[product.Id], Localize(product.Header), null, product.Amount,
        [.. PurchasingFactory.GetPurchasing(product.Id)], product.Confirmation);

    private ProductViewData CreateViewData(StoreLootBox chest)
    {
        var rarities = GetRarities(Db.Instance.Content.LootBoxes[chest.Id]).Select(rarity =>
            $"<color={rareColors[rarity]}>{Localize(Constants.Localization.GetRareTypeKey(rarity)).ToUpperInvariant()}</color>");
        // Choices whose worth refers to the level chest key are not offered on the card.
        var choices = PurchasingFactory.GetPurchasing(chest.Id)
            .Where(choice => choice.Purchasing.ProductWrapper.Worth.ProductId != Constants.Keys.LEVEL_CHEST_KEY);
        return new ProductViewData(ShopAtlas[chest.Id], Localize(chest.Name),
            commonUiData.LocalizationManager.Format(chest.Description, string.Join(", ", rarities)), 0, [.. choices], null);
    }

    /// <summary>
    /// Reads each loot id as a rarity name first and as a unit's id second; ids that are neither
    /// become null and are dropped by OfType. A rare entry, a rare unit and an unknown id thus
    /// yield Rare once.
    /// </summary>
    private static IEnumerable<RareType> GetRarities(LootBox box) => box.Loot.Packs.SelectMany(pack => pack.Loot)
        .Select(loot => RarityNames.TryParse(loot.Id, out var rarity)
            ? rarity
            : Db.Instance.Content.Units.GetValueOrDefault(loot.Id ?? "")?.RareType)
        .OfType<RareType>().Distinct().Order();

    /// <summary>Returns false if the purchase was refused. A payment that the player cancels counts as completed.</summary>
    private async Task<bool> BuyProductAsync(BasePurchasing purchasing, string chestId, string header)
    {
        BoughtData bought;
        // Only a refusal is handled here; other exceptions reach the caller and end the card's
        // purchase task.
        try { bought = await purchasing.Buy(GetPlacement(purchasing.ProductWrapper.Id)); }
        catch (BuyProductException refusal)
        {
            if (refusal.IsNeedToShow) ShowRefusal(purchasing, refusal);
            else Host.Current.Log.Info(refusal.Message);
            return false;
        }

        // Only a chest that was really bought can bring an additional reward; a cancelled payment
        // has IsBought false and gets null.
        var extra = chestId == "" || !bought.IsBought ? null : AdditionalRewardCalculator.GetAdditionalRewardsData(
            bought.Rewards, Db.Instance.Content.LootBoxes[chestId], commonUiData.Services.Get<IUserService>().Me(),
            PurchasingFactory, currentShopId);
        Host.Current.Broker.Publish(
            new RewardsData(chestId, header, commonUiData.UnitViewsStorage, bought.Rewards, IsSimpleView: false, extra));
        // Rewards are published first; the user is synced after the delay and before the prices
        // are announced, so that receivers of those messages come after the sync.
        await RealTime.Delay(CounterDelaySeconds);
        Db.Instance.SyncUser();
        foreach (var price in bought.Prices) Host.Current.Broker.Publish(new ApplyPriceData(price));
        return true;
    }

    /// <summary>
    /// A choice that is not paid in game currency gets the connection message. A currency sold in
    /// this tab scrolls to its block and reports the shortage; for others the refusal's own message
    /// is shown.
    /// </summary>
    private void ShowRefusal(BasePurchasing purchasing, BuyProductException refusal)
    {
        if (purchasing is not SoftPurchasing { ProductType: var currency })
            ExceptionMessageView.Message(Localize(Constants.Localization.INTERNET_CONNECTION_PROBLEM));
        else if (productTypeParent.ContainsKey(currency))
        {
            ScrollToProducts(currency, isForce: false);
            ExceptionMessageView.Message(currency == ProductType.HardCurrency
                ? Constants.Localization.REWARDS_LAYOUT_NOT_ENOUGH_HARD_CURRENCY
                : Constants.Localization.NOT_ENOUGH_CURRENCY);
        }
        else ExceptionMessageView.Message(refusal.Message);
    }
}
