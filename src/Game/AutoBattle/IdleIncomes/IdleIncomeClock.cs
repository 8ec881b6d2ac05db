using Skirmish.Framework.Datetime;
using Skirmish.Storage.Repositories;

namespace Skirmish.AutoBattle.IdleIncomes;

/// <summary>
/// The game clock of an income, which never goes back: after the player has set the clock back, it stops until the earlier time
/// is reached again. So no time is paid twice, and what has accrued stays.
/// </summary>
internal sealed class IdleIncomeClock(IDatetimeService datetimeService, IIdleIncomeRepository repository)
{
    private static readonly TimeSpan saveInterval = TimeSpan.FromMinutes(5);

    private DateTime latest, saved;

    public DateTime GetNow()
    {
        if (latest == default) latest = saved = Max(repository.GetLatestTime(), repository.GetLastClaimTime());
        var now = datetimeService.Now;
        if (now < latest)
        {
            if (!latest.ToTimestamp().IsFarAhead(now.ToTimestamp())) return latest;
            // Only a wrong clock can have been that far ahead. The income goes on from the corrected time.
            repository.SetLastClaimTime(now - (latest - repository.GetLastClaimTime()));
            saved = default;
        }
        latest = now;
        if (now - saved < saveInterval) return now;
        repository.SetLatestTime(saved = now);
        return now;
    }

    private static DateTime Max(DateTime a, DateTime b) => a > b ? a : b;
}
