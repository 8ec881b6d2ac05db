/*
 * Merges the two events of an income into one stream, where IsAds tells a bought speed-up from a
 * claim. Disposing the subscription detaches both handlers.
 */
using Skirmish.Data;

namespace Skirmish.AutoBattle.IdleIncomes;

/// <summary>The claims and speed-ups of one income.</summary>
public sealed class IdleIncomeClaimObserver(string id, IIdleIncomeService incomes) : IObservable<IdleIncomeClaimObserver.Claim>
{
    public IDisposable Subscribe(IObserver<Claim> observer)
    {
        // Looked up on subscribing, not on construction, so the income must be registered by then.
        // A later income registered under the same id is not followed.
        var income = incomes.Get(id);
        var bought = Observable.FromEvent<IReadOnlyList<IReward>>(
            handler => income.OnBuy += handler, handler => income.OnBuy -= handler);
        var claimed = Observable.FromEvent<IReadOnlyList<IReward>>(
            handler => income.OnClaim += handler, handler => income.OnClaim -= handler);
        return bought.Select(rewards => new Claim(id, true, rewards))
            .Merge(claimed.Select(rewards => new Claim(id, false, rewards))).Subscribe(observer);
    }

    /// <param name="IsAds">A bought speed-up, not a claim.</param>
    public readonly record struct Claim(string Id, bool IsAds, IReadOnlyList<IReward> Rewards);
}
