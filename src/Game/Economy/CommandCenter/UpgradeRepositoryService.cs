using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.CommandCenter;

public interface IUpgradeRepositoryService
{
    /// <summary>The number of steps that have been bought.</summary>
    int GetUpgradeLevel(string upgradeId);

    void SetUpgradeLevel(string upgradeId, int level);
}

public sealed class UpgradeRepositoryService(IRepositoryService repositoryService) : IUpgradeRepositoryService
{
    public int GetUpgradeLevel(string upgradeId) => Math.Max(repositoryService.Load<int>(GetKey(upgradeId)), 0);

    public void SetUpgradeLevel(string upgradeId, int level) => repositoryService.Save(GetKey(upgradeId), level);

    private static string GetKey(string itemId) => $"{itemId}_upgrade_level";
}
