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
        var stored = repository.GetAll().Find(entry => entry.Id == entity.Id);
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
            where now < entry.EndTime && elapsed >= entry.Period
            select new PeriodicRewardClaim([.. entry.Rewards], () => Claim(entry, elapsed));
        RemoveExpiredEntries();
        return [.. claims];
    }

    // Advances by whole periods, so that claims stay due at the time of day of the purchase.
    private void Claim(PeriodicRewardEntity entry, long elapsed)
    {
        rewardsService.Receive(entry.Rewards, entry.Id);
        if (entry.Period > 0) entry.UpdateLastClaimTime(entry.LastClaimTime + elapsed - elapsed % entry.Period);
        repository.Save(entry);
    }

    private void RemoveExpiredEntries()
    {
        foreach (var entry in repository.GetAll().Where(entry => Now >= entry.EndTime)) RemoveEntry(entry.Id);
    }
}
