using Skirmish.Storage.Repositories;

namespace Skirmish.AutoBattle.Levels;

/// <summary>Stores the number of the level that the player plays next in a sequence. The first is 0.</summary>
public interface ILevelRepository
{
    event Action? OnLevelChanged;
    int Get();
    void Set(int levelIndex);
}

public sealed class LevelRepository(IRepositoryService repositoryService) : ILevelRepository
{
    private const string Key = "level";

    public event Action? OnLevelChanged;

    public int Get() => Math.Max(repositoryService.Load<int>(Key), 0);

    public void Set(int levelIndex)
    {
        repositoryService.Save(Key, levelIndex);
        OnLevelChanged?.Invoke();
    }
}
