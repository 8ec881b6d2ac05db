/*
 * Stores two refresh counters under separate keys, so setting one can't touch the other. Nothing
 * is cached: each read goes to the store, and several instances over the same store therefore
 * agree. Neither counter is reset here; a caller has to write 0 when a new day begins.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Repositories;

public interface IClientArenaRefreshesRepository
{
    /// <summary>Only used in analytics; 0 unless an old save has a value.</summary>
    int CountRefreshes { get; set; }

    /// <summary>The refreshes bought today.</summary>
    int CountBoughtRefreshes { get; set; }
}

public sealed class ClientRefreshesRepository(IRepositoryService repository) : IClientArenaRefreshesRepository
{
    private const string REFRESHES_COUNT = "refreshes_count", BOUGHT_REFRESHES_COUNT = "bought_refreshes_count";

    public int CountRefreshes
    {
        get => repository.Load<int>(REFRESHES_COUNT);
        set => repository.Save(REFRESHES_COUNT, value);
    }

    public int CountBoughtRefreshes
    {
        get => repository.Load<int>(BOUGHT_REFRESHES_COUNT);
        set => repository.Save(BOUGHT_REFRESHES_COUNT, value);
    }
}
