using Skirmish.Data;

namespace Skirmish.Offers.RelicSummon;

public interface IRelicSummonProgressService
{
    /// <summary>Pays for the summons and grants what they draw. An exception is logged and gives a failure.</summary>
    Task<SummonPurchaseResult> PurchaseAsync(IOffer offer, string analyticsPlacement);

    /// <summary>Advances the progress and returns the drawn rewards without granting them.</summary>
    /// <param name="amount">The number of summons.</param>
    /// <param name="offer">The offer that was bought. Its event determines the guaranteed rewards.</param>
    IEnumerable<IReward> ExecuteSummons(int amount, IOffer? offer = null);

    /// <summary>Summons since the last guaranteed one; 0 while no event is active.</summary>
    int GetCurrentProgress();

    int GetMaxProgress();

    /// <summary>False if the section "relic_summon" is missing or incomplete.</summary>
    bool CanDraw();
}

public sealed record SummonPurchaseResult(bool IsSuccess, IEnumerable<IReward> ReceivedRewards)
{
    public static SummonPurchaseResult Success(IEnumerable<IReward>? rewards) => new(true, rewards ?? []);
    public static SummonPurchaseResult Failure() => new(false, []);
}
