using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Repositories;

public interface IArenaLevelsRepository
{
    /// <summary>The number of fights played, which selects the next level.</summary>
    int CurrentLevelIndex { get; set; }
}

public sealed class ArenaLevelsRepository(IRepositoryService repository) : IArenaLevelsRepository
{
    private const string LEVELS_DATA = "levels_data";

    public int CurrentLevelIndex
    {
        get => repository.Load<int>(LEVELS_DATA);
        set => repository.Save(LEVELS_DATA, value);
    }
}
