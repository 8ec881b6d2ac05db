/*
 * Turns currency changes, store purchases, opened chests and account experience into progress
 * steps. Each class filters a stream it is given, and a step can be larger than 1, since it
 * carries an amount or a number of items. Only PurchaseObservable keeps state, because its source
 * reports the whole transaction list and not the new entries.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Variants;

namespace Skirmish.Events.Progress;

public sealed class CurrencyMovementObservable(CurrencyMovementProgressConfig config, ICurrencyAnalytics currencyAnalytics)
    : ProgressObservable("Progress.Currency")
{
    /// <summary>
    /// The sign of the amount gives the direction: -50 with IsEarn false emits 50, and 0 is dropped
    /// either way.
    /// </summary>
    protected override IObservable<int> CreateSteps() => currencyAnalytics.CurrencyChangeObservable
        .Select(change => change.Reward)
        .OfType<IClientReward>()
        .Where(reward => reward.Id == config.CurrencyId && (config.IsEarn ? reward.Amount > 0 : reward.Amount < 0))
        .Select(reward => Math.Abs(reward.Amount));

    protected override string DescribeStep(int step) => $"\n{step}\nRequirements: {config}";
}

/// <summary>One step per completed store purchase.</summary>
public sealed class PurchaseObservable(IInAppStorage inAppStorage, IInAppStorageObservable inAppStorageObservable)
    : ProgressObservable("Progress.Purchase")
{
    /// <summary>
    /// The number of transactions already accounted for.
    /// </summary>
    private int baseline;

    protected override IObservable<int> CreateSteps()
    {
        // Read at subscription, so earlier purchases do not count. With 3 stored, a list of 5
        // emits 2 and raises the baseline to 5; the same list again emits nothing.
        baseline = inAppStorage.Transactions.Count();
        return inAppStorageObservable.TransactionsChanged
            .Select(transactions => transactions.Count() - baseline)
            .Where(added => added > 0)
            .Do(added => baseline += added);
    }
}

public sealed class OpenChestObservable(OpenChestProgressConfig config, IObservable<BoughtProductData> purchases)
    : ProgressObservable("Progress.OpenChest")
{
    /// <summary>
    /// One purchase of three chests emits 3.
    /// </summary>
    protected override IObservable<int> CreateSteps() =>
        purchases.Where(IsTargetChest).Where(IsPaidAsRequired).Select(item => item.Count);

    /// <summary>
    /// The "chest" test applies to a specific id as well. Without it, "any" would count every
    /// product bought.
    /// </summary>
    private bool IsTargetChest(BoughtProductData item) =>
        (ProgressConfig.IsAny(config.ChestId) || item.ProductId == config.ChestId) && item.ProductId.Contains("chest");

    /// <summary>
    /// Checked only for purchases that passed IsTargetChest, so an unknown type fails at the first
    /// matching chest. The error ends the stream, and ProgressObservable logs it.
    /// </summary>
    private bool IsPaidAsRequired(BoughtProductData item) => config.OpenChestType switch
    {
        OpenChestType.Free => item.Purchasing is FreePurchasing,
        OpenChestType.Ad => item.Purchasing is AdsPurchasing,
        OpenChestType.Other => true,
        var type => throw new ArgumentOutOfRangeException(nameof(config), type, "Unknown open chest type."),
    };
}

/// <summary>Counts account experience.</summary>
public sealed class AccountLevelObservable(IObservable<IClientReward> addedRewards) : ProgressObservable("Progress.AccountLevel")
{
    protected override IObservable<int> CreateSteps() =>
        addedRewards.OfType<AccountLevelExpReward>().Select(reward => reward.Amount);
}
