using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Economy.Purchasing.Rewards;
using Skirmish.Framework;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Economy.Purchasing.Variants;

/// <summary>The buy flow: checks the purchase, draws the loot, then pays and grants it as a one-off offer.</summary>
public abstract class BasePurchasing(ProductWrapper productWrapper, PurchasingServices services)
{
    public const int TOKENS_SEED = 100;

    private static readonly HostLocal<Action<BoughtProductData>?> bought = new(() => null);
    private static readonly BoughtData notBought = new(false, [], []);

    public static event Action<BoughtProductData>? OnBought
    {
        add => bought.Value += value;
        remove => bought.Value -= value;
    }

    public ProductWrapper ProductWrapper => productWrapper;

    protected PurchasingServices Services => services;

    /// <summary>Appended to the product id in the analytics tag.</summary>
    protected virtual string TagSuffix => "";

    /// <summary>Replays the draws of all packs before the index, so that an index always yields the same units.</summary>
    public static void ScrollRandom(RandomSource random, ProductWrapper product, int index)
    {
        for (var i = 0; i < index; i++) (product.Rewards[i % product.Rewards.Count] as IScrollableRewardFactory)?.Scroll(random);
    }

    /// <summary>The refusal is only meaningful if the purchase is not allowed.</summary>
    public abstract Task<(bool IsAllowed, BuyProductException? Refusal)> CanBuy();

    /// <summary>A failed or cancelled payment still uses up the loot pack.</summary>
    /// <exception cref="BuyProductException">The purchase is not allowed.</exception>
    public async Task<BoughtData> Buy(string placement)
    {
        if (await CanBuy() is (false, var refusal)) throw refusal!;

        IReward[] rewards = [.. GetRewards(services.User.Me()).MergeRewards()];
        if (await BuyInternal(placement) is not (true, { } price)) return notBought;

        var offer = services.OfferFactory.Create(productWrapper.Id, price, rewards);
        var tag = new AnalyticsTagParameter($"{placement}/{GetTag()}", isIap: this is StorePurchasing);
        var result = await services.Offers.ReceiveAsync(offer, placement, tag);
        IReward[] received = [.. result.GetReceivedRewards()];
        if (result is not OfferResultSuccess && received.Length == 0) return notBought;

        bought.Value.InvokeIsolated(new BoughtProductData(productWrapper.Id, this, Math.Max(productWrapper.Count, 1)));
        OnPurchased();
        return new BoughtData(true, [price], [.. received.OfType<IClientReward>()]);
    }

    protected abstract Task<(bool Proceed, IPrice? Price)> BuyInternal(string placement);

    /// <summary>Called after the <see cref="OnBought"/> handlers.</summary>
    protected virtual void OnPurchased()
    {
    }

    private string GetTag() => productWrapper.Id + TagSuffix;

    private List<IClientReward> GetRewards(User user)
    {
        var (id, _, skipCount, count, packs) = productWrapper;
        if (packs.Count == 0) throw new InvalidDataException($"Product {id} has no loot packs.");

        var random = new RandomSource(TOKENS_SEED);
        var rewards = new List<IClientReward>();
        var index = user.LootSequences.GetValueOrDefault(id)?.LootIndex ?? -1;
        for (var draw = 0; draw < count; draw++)
        {
            index++;
            if (index >= packs.Count && index % packs.Count < skipCount) index += skipCount;
            services.User.UpdateLootData(new UserLootSequence(id, index));
            ScrollRandom(random, productWrapper, index);
            rewards.AddRange(packs[index % packs.Count].Rewards(random));
        }

        return rewards;
    }
}
