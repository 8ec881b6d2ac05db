/*
 * Stores all periodic reward entries as one JSON array under a single key. Callers get typed
 * entities, while changes are made on the raw records, because an entity drops the rewards this
 * version cannot read. Each save therefore collects those unknown rewards from the stored record
 * and appends them to the new one. Every change reloads the array and writes it back whole.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Data;
using Skirmish.Data.Rewards.Converters;
using Skirmish.Framework.Serialization;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.Periodic;

public interface IPeriodicRewardRepository
{
    /// <summary>Reads a new list on every call.</summary>
    List<PeriodicRewardEntity> GetAll();

    /// <summary>Replaces the entry, except for its rewards that only a newer version of the game knows.</summary>
    void Save(PeriodicRewardEntity entry);

    /// <summary>
    /// Call before a claim is saved. What only a newer version of the game can grant for the claimed periods stays due there.
    /// </summary>
    void PostponeUnknownRewards(PeriodicRewardEntity entry, long claimTime);

    void Remove(string id);
}

public sealed class PeriodicRewardRepository(IRepositoryService root) : IPeriodicRewardRepository
{
    public const string REPOSITORY_KEY = "periodic_reward", ENTRIES_KEY = "entries";

    private readonly IRepositoryService repository =
        root.Inner("rewards_data").Inner(REPOSITORY_KEY, new RewardsConverter(), new RewardConverterRead()).Build();

    /// <summary>
    /// A missing array gives an empty list, and null elements are dropped.
    /// </summary>
    public List<PeriodicRewardEntity> GetAll() =>
        [.. repository.Load<PeriodicRewardEntity?[]>(ENTRIES_KEY)?.OfType<PeriodicRewardEntity>() ?? []];

    public void Save(PeriodicRewardEntity entry) => Save(entry, GetUnknownRewards(entry.Id));

    public void PostponeUnknownRewards(PeriodicRewardEntity entry, long claimTime)
    {
        // Without unknown rewards there is nothing to keep, so no postponed entry is written.
        if (GetUnknownRewards(entry.Id) is not [_, ..] rewards) return;
        var id = entry.Id + "_postponed";
        // Periods still due on an earlier postponed entry are counted first, because the save
        // below replaces that entry.
        var earlierPeriods = GetAll().Find(postponed => postponed.Id == id)?.CountDuePeriods(claimTime) ?? 0;
        // The end lies one second after the claim time, so no later period becomes due. With a
        // period of 100, a last claim at 1000 and a claim time of 1200, the end is 1201 and (1200
        // - 1000) / 100 = 2 periods stay due; one earlier postponed period moves the start to 900
        // and makes it 3.
        Save(new PeriodicRewardEntity(id, [], entry.Period, Math.Min(entry.EndTime, claimTime + 1),
            entry.LastClaimTime - earlierPeriods * entry.Period), rewards);
    }

    public void Remove(string id)
    {
        var records = LoadRecords();
        // Storage is written only if a record was removed, so an unknown id changes nothing.
        if (records.RemoveAll(record => HasId(record, id)) > 0) repository.Save(ENTRIES_KEY, records);
    }

    private static bool HasId(JObject record, string id) => (string?)record["id"] == id;

    private List<JObject> LoadRecords() => [.. repository.Load<JArray>(ENTRIES_KEY)?.OfType<JObject>() ?? []];

    private JToken[] GetUnknownRewards(string id) => [.. LoadRecords().Where(record => HasId(record, id))
        .SelectMany(record => JsonConverterTypeCache.GetUnknownRecords<IReward>(record["rewards"]))];

    private void Save(PeriodicRewardEntity entry, JToken[] unknownRewards)
    {
        // Rewards is never null, so the record has an array to extend; Json.NET adds the unknown
        // tokens to it one by one, not as a nested array.
        var record = JObject.FromObject(entry);
        ((JArray)record["rewards"]!).Add(unknownRewards);
        // Dropping the stored records with this id keeps ids unique; an updated entry moves to the
        // end.
        repository.Save(ENTRIES_KEY, LoadRecords().Where(stored => !HasId(stored, entry.Id)).Append(record).ToArray());
    }
}
