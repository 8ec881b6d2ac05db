/*
 * Tells how long a purchase choice stays on cooldown, counted from its last claim or not at all.
 */
using Skirmish.Data.Users;
using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.Purchasing.Timers;

public interface IPurchasingTimer
{
    /// <summary>Seconds until the choice is available again; 0 if it is available now.</summary>
    Task<int> GetSeconds();
}

public sealed class PurchasingTimer(int period, Func<Task<UserTimeData?>> timeDataGetter) : IPurchasingTimer
{
    /// <summary>
    /// With a period of 3600, a claim 600 seconds ago leaves -600 + 3600 = 3000. No claim, or one
    /// far ahead of the clock, counts as available.
    /// </summary>
    public async Task<int> GetSeconds() =>
        await timeDataGetter() is { } claim && !DatetimeExtensions.IsFarAhead(claim.LastTime, PurchaseClock.Now)
            ? Math.Max(claim.LastTime - PurchaseClock.Now + period, 0)
            : 0;
}

public sealed class EmptyTimer : IPurchasingTimer
{
    public Task<int> GetSeconds() => Task.FromResult(0);
}
