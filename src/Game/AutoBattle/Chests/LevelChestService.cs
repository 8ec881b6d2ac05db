/*
 * Holds the chests in memory under their ids, so a chest must be registered before Get can find
 * it.
 */
namespace Skirmish.AutoBattle.Chests;

public sealed class LevelChestService : ILevelChestService
{
    private readonly Dictionary<string, ILevelChest> levelChests = [];

    public IReadOnlyDictionary<string, ILevelChest> LevelChests => levelChests;

    public ILevelChest Get(string id) => levelChests[id];

    public void Register(ILevelChest levelChest) => levelChests[levelChest.Id] = levelChest;
}
