/*
 * Stores one upgrade level for each id in the key-value repository, and holds no state of its own.
 */
using System.Globalization;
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
    /// <summary>
    /// Part of the saved data: another format would make levels that are already stored
    /// unreachable.
    /// </summary>
    private const string LEVEL_KEY = "{0}_upgrade_level";

    /// <summary>
    /// Raises a negative stored value to 0, so callers can use the level as a list index.
    /// </summary>
    public int GetUpgradeLevel(string upgradeId) => Math.Max(repositoryService.Load<int>(GetKey(upgradeId)), 0);

    public void SetUpgradeLevel(string upgradeId, int level) => repositoryService.Save(GetKey(upgradeId), level);

    private static string GetKey(string itemId) => string.Format(CultureInfo.InvariantCulture, LEVEL_KEY, itemId);
}
