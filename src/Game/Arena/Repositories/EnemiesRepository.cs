/*
 * Stores the data of the arena's enemies under one key and keeps it in memory after the first
 * successful read or a write.
 */
using Skirmish.Arena.Enemies;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Repositories;

public interface IEnemiesRepository
{
    /// <summary>Null before the first season.</summary>
    ArenaEnemiesData? ArenaEnemiesData { get; set; }
}

public sealed class EnemiesRepository(IRepositoryService repository) : IEnemiesRepository
{
    private const string ENEMIES_DATA = "enemies_data";

    public ArenaEnemiesData? ArenaEnemiesData
    {
        // Null isn't remembered, so reads go to the store until there is data.
        get => field ??= repository.Load<ArenaEnemiesData>(ENEMIES_DATA);
        set => repository.Save(ENEMIES_DATA, field = value);
    }
}
