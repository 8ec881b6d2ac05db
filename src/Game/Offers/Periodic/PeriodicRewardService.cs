using Skirmish.Data;
using Skirmish.Data.Rewards;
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

    /// <summary>Returns one claim per due entry, with the rewards of all periods since the last one.</summary>
    List<PeriodicRewardClaim> CheckAndGetMissedRewardClaims();
}

public sealed class PeriodicRewardService(
    IDatetimeService datetimeService, IRewardsService rewardsService, IPeriodicRewardRepository repository)
    : IPeriodicRewardService, IInitializable
{
    private long Now => datetimeService.Now.ToTimestamp();

    public void Initialize() => RemoveSettledEntries();

    public void AddEntries(IEnumerable<PeriodicRewardEntity> entities)
    {
        foreach (var entity in entities) TryAddEntry(entity);
    }

    public void TryAddEntry(PeriodicRewardEntity entity)
    {
        RemoveSettledEntries();
        var stored = repository.GetAll().Find(entry => entry.Id == entity.Id);
        if (stored?.EndTime > Now)
        {
            stored.UpdateEndTime(entity.EndTime);
            repository.Save(stored);
            return;
        }
        // This version knows none of them. A later purchase would only extend the empty entry, without rewards of its own.
        if (!entity.Rewards.Any()) return;
        if (stored != null) entity.UpdateLastClaimTime(entity.LastClaimTime - stored.CountDuePeriods(Now) * entity.Period);
        repository.Save(entity);
    }

    public void RemoveEntry(string id) => repository.Remove(id);

    public List<PeriodicRewardClaim> CheckAndGetMissedRewardClaims()
    {
        var now = Now;
        var claims =
            from entry in repository.GetAll()
            let count = entry.CountDuePeriods(now)
            // An entry can have only rewards of a newer version of the game.
            where count > 0 && entry.Rewards.Any()
            let rewards = entry.Rewards.Select(reward => Multiply(reward, count)).ToArray()
            select new PeriodicRewardClaim(rewards, () => Claim(entry, rewards, now));
        return [.. claims];
    }

    private static IReward Multiply(IReward reward, long count)
    {
        if (count == 1 || reward is not IMutableReward original) return reward;
        var sum = (IMutableReward)original.Copy();
        sum.ChangeAmount((int)Math.Min(sum.Amount * count, int.MaxValue));
        return sum;
    }

    // Advances by whole periods, so that claims stay due at the time of day of the purchase.
    private void Claim(PeriodicRewardEntity due, IReward[] rewards, long now)
    {
        // Since the claim was fetched, a purchase can have extended the entry, or another screen can have claimed it.
        var entry = repository.GetAll().Find(entry => entry.Id == due.Id) ?? due;
        if (entry.LastClaimTime != due.LastClaimTime) return;

        var claimTime = now - Math.Max(now - entry.LastClaimTime, 0) % entry.Period;
        repository.PostponeUnknownRewards(entry, claimTime);
        entry.UpdateLastClaimTime(claimTime);
        repository.Save(entry);
        rewardsService.Receive(rewards, due.Id);
    }

    /// <summary>Removes the entries that have ended and owe nothing.</summary>
    private void RemoveSettledEntries()
    {
        foreach (var entry in repository.GetAll().Where(entry => Now >= entry.EndTime && entry.CountDuePeriods(Now) == 0))
            RemoveEntry(entry.Id);
    }
}
