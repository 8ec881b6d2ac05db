/*
 * Keeps the player's attempt counters in one record that is held in memory and saved as a whole at
 * every change. Getters answer from memory, and setters pass a changed copy to Save. No limits are
 * applied here, so callers have to check the values before they set them.
 */
using Newtonsoft.Json;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Repositories;

public interface IAttemptsRepository
{
    /// <summary>The attempts left.</summary>
    int CountAttempts { get; set; }
}

public interface IClientAttemptsRepository : IAttemptsRepository
{
    /// <summary>The attempts bought today.</summary>
    int CountPaidAttempts { get; set; }

    /// <summary>The attempts spent today.</summary>
    int CountSpendAttempts { get; set; }
}

public sealed class AttemptsRepository(IRepositoryService repository) : IClientAttemptsRepository
{
    private const string ATTEMPTS_DATA = "attempts_data";

    /// <summary>
    /// Read once, at construction. A later change to the store that bypasses this instance isn't
    /// noticed and is overwritten by the next Save.
    /// </summary>
    private ArenaAttemptsData data = repository.Load<ArenaAttemptsData>(ATTEMPTS_DATA);

    public int CountAttempts { get => data.CountAttempts; set => Save(data with { CountAttempts = value }); }
    public int CountPaidAttempts { get => data.CountPaidAttempts; set => Save(data with { CountPaidAttempts = value }); }
    public int CountSpendAttempts { get => data.CountSpendAttempts; set => Save(data with { CountSpendAttempts = value }); }

    private void Save(ArenaAttemptsData changed) => repository.Save(ATTEMPTS_DATA, data = changed);

    private readonly record struct ArenaAttemptsData(
        [property: JsonProperty("count_attempts")] int CountAttempts,
        [property: JsonProperty("count_paid_attempts")] int CountPaidAttempts,
        [property: JsonProperty("count_spend_attempts")] int CountSpendAttempts);
}
