/*
 * Keeps the claimed targets as one array that is loaded and rewritten whole on each claim. The key
 * is fixed, so chests stay apart only if each gets its own repository scope.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.AutoBattle.Chests;

public interface ILevelChestRepository
{
    /// <summary>The claimed target levels in the order of their claims.</summary>
    int[] GetClaimed();

    bool IsClaimed(int index);
    void SetClaimed(int index);
}

public sealed class LevelChestRepository(IRepositoryService repository) : ILevelChestRepository
{
    private const string CLAIMED_KEY = "claimed";

    public int[] GetClaimed() => repository.Load<int[]>(CLAIMED_KEY) ?? [];

    public bool IsClaimed(int index) => GetClaimed().Contains(index);

    public void SetClaimed(int index) => repository.Save(CLAIMED_KEY, GetClaimed().Append(index).ToArray());
}
