/*
 * Sells relic summon offers and draws the rewards of each summon. PurchaseAsync only sends the
 * offer to the offers service; the draw itself happens in ExecuteSummons, which
 * SummonRewardProcessor calls when a summon reward is granted. Each draw reads the saved counters
 * and moves them on, so the results depend on the order of calls and not on chance.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Configs;

namespace Skirmish.Offers.RelicSummon;

public sealed class RelicSummonProgressService(
    IActivitiesServiceExtended activitiesService, IRelicSummonProgressRepository repository, IConfigDataService configDataService,
    IOffersService offersService) : IRelicSummonProgressService
{
    /// <summary>
    /// Read on first use and then kept for the life of this instance.
    /// </summary>
    private RelicSummonConfig Config => field ??= RelicSummonConfig.Read(configDataService);

    private IEnumerable<IRelicSummonActivity> ActiveEvents =>
        activitiesService.ActiveActivities.Values.OfType<IRelicSummonActivity>();

    public async Task<SummonPurchaseResult> PurchaseAsync(IOffer offer, string analyticsPlacement)
    {
        if (!ActiveEvents.Any()) return SummonPurchaseResult.Failure();
        try
        {
            var tag = new AnalyticsTagParameter(analyticsPlacement, isIap: false);
            return await offersService.ReceiveAsync(offer, analyticsPlacement, tag) is OfferResultSuccess success
                ? SummonPurchaseResult.Success([.. success.GetReceivedRewards()])
                : SummonPurchaseResult.Failure();
        }
        catch (Exception error)
        {
            Host.Current.Log.Exception(error);
            return SummonPurchaseResult.Failure();
        }
    }

    public IEnumerable<IReward> ExecuteSummons(int amount, IOffer? offer = null)
    {
        // Two events can be active after a start with another configuration.
        var activity = ActiveEvents.FirstOrDefault(activity => activity.Offers.Contains(offer))
            ?? ActiveEvents.FirstOrDefault();
        var drawn = new List<IReward>();
        // The draws must run one after another, because each reads the index that the previous one
        // saved.
        for (var i = 0; i < amount; i++) drawn.AddRange(Summon(activity));
        return drawn;
    }

    public int GetCurrentProgress() => ActiveEvents.Any() ? repository.GetCurrentRewardIndex() : 0;

    public int GetMaxProgress() => Config.GuaranteedCount;

    public bool CanDraw() => Config.CanDraw;

    // Without an active event, the guaranteed summon is postponed instead of being lost.
    private IReadOnlyList<IReward> Summon(IRelicSummonActivity? activity)
    {
        var index = repository.GetCurrentRewardIndex();
        if (activity != null && IsGuaranteed(index))
        {
            repository.SaveCurrentRewardIndex(0);
            repository.AddSequence();
            return activity.Rewards;
        }

        // The saved index keeps growing past the sequence length and only the lookup wraps: with 3
        // entries, index 4 draws entry 1.
        repository.SaveCurrentRewardIndex(index + 1);
        return Config.RewardsSequence[index % Config.RewardsSequence.Length].Rewards;
    }

    /// <summary>
    /// The + 1 counts the draw now being made: with a threshold of 10, indexes 0 to 8 draw from the
    /// sequence and index 9 is guaranteed. Using &gt;= lets a postponed guarantee come with the
    /// first draw that has an active event.
    /// </summary>
    private bool IsGuaranteed(int index) =>
        index + 1 >= Config.GuaranteedIndexes[repository.GetSequenceIndex() % Config.GuaranteedIndexes.Length];
}
