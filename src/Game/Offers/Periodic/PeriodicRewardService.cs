using Skirmish.Framework.Datetime;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.Periodic;

public interface IPeriodicRewardService
{
    void AddEntries(IEnumerable<PeriodicRewardEntity> entities);

    /// <summary>If an entry with the id exists, only extends its end time.</summary>
    void TryAddEntry(PeriodicRewardEntity entity);

    void RemoveEntry(string id);

    /// <summary>Returns one claim per due entry, however many periods have passed.</summary>
    List<PeriodicRewardClaim> CheckAndGetMissedRewardClaims();
}

public sealed class PeriodicRewardService(
    IDatetimeService datetimeService, IRewardsService rewardsService, IPeriodicRewardRepository repository)
    : IPeriodicRewardService, IInitializable
{
    private long Now => datetimeService.Now.ToTimestamp();

    public void Initialize() => RemoveExpiredEntries();

    public void AddEntries(IEnumerable<PeriodicRewardEntity> entities)
    {
        foreach (var entity in entities) TryAddEntry(entity);
    }

    public void TryAddEntry(PeriodicRewardEntity entity)
    {
        RemoveExpiredEntries();
        var stored = repository.GetAll().Find(entry => entry.Id == entity.Id && entry.EndTime > Now);
        stored?.UpdateEndTime(entity.EndTime);
        repository.Save(stored ?? entity);
    }

    public void RemoveEntry(string id) => repository.Remove(id);

    public List<PeriodicRewardClaim> CheckAndGetMissedRewardClaims()
    {
        var now = Now;
        var claims =
            from entry in repository.GetAll()
            let elapsed = now - entry.LastClaimTime
            where now < entry.EndTime && (elapsed >= entry.Period || entry.LastClaimTime.IsFarAhead(now))
            select new PeriodicRewardClaim([.. entry.Rewards], () => Claim(entry, now, elapsed));
        RemoveExpiredEntries();
        return [.. claims];
    }

    // Advances by whole periods, so that claims stay due at the time of day of the purchase.
    private void Claim(PeriodicRewardEntity due, long now, long elapsed)
    {
        // Since the claim was fetched, a purchase can have extended the entry, or another screen can have claimed it.
        var entry = repository.GetAll().Find(entry => entry.Id == due.Id) ?? due;
        if (now - entry.LastClaimTime != elapsed) return;

        if (entry.Period > 0) entry.UpdateLastClaimTime(now - Math.Max(elapsed, 0) % entry.Period);
        repository.Save(entry);
        rewardsService.Receive(due.Rewards, due.Id);
    }

    // An entry that ended more than a week ago stays, because the clock may be wrong now. The next purchase replaces it.
    private void RemoveExpiredEntries()
    {
        foreach (var entry in repository.GetAll().Where(entry => Now >= entry.EndTime && !Now.IsFarAhead(entry.EndTime)))
            RemoveEntry(entry.Id);
    }
}
