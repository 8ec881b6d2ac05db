/*
 * Hands out one column repository per pass, created on the first request and then cached by pass
 * id. Initialize has to run first, because it loads the config that names the free columns. Every
 * request checks for an empty list, so a pass whose columns were cleared gets its free ones back
 * on the next request.
 */
using Skirmish.Data;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Passes.Repositories;

public interface IBattlePassesAvailableColumnsRepository
{
    void Initialize();

    /// <summary>If the pass has no owned columns, its free ones are added first.</summary>
    IBattlePassAvailableColumnsRepository GetInnerRepositoryService(string battlePassId);
}

public sealed class BattlePassesAvailableColumnsRepository(IRepositoryService root, IConfigDataService configDataService)
    : IBattlePassesAvailableColumnsRepository
{
    private readonly Dictionary<string, IBattlePassAvailableColumnsRepository> repositories = [];
    /// <summary>
    /// While this is null, passes are still served, but without free columns.
    /// </summary>
    private BattlePassesConfig? section;

    public void Initialize()
    {
        // The startup reads the same section and logs the error.
        try { section = configDataService.Get<BattlePassesConfig>(Constants.ConfigConstants.BATTLE_PASS_CONFIG); }
        catch (AssetException) { section = null; }
    }

    public IBattlePassAvailableColumnsRepository GetInnerRepositoryService(string battlePassId)
    {
        if (!repositories.TryGetValue(battlePassId, out var repository))
            repositories[battlePassId] = repository =
                new BattlePassAvailableColumnsRepository(root.BattlePassScope(battlePassId).Build());
        if (repository.LoadAvailableColumns().Length == 0) AddFreeColumns(battlePassId, repository);
        return repository;
    }

    /// <summary>
    /// Adds nothing if the section is null or has no pass with this id; null entries in the list
    /// are skipped. The list then stays empty, so the next request tries again.
    /// </summary>
    private void AddFreeColumns(string battlePassId, IBattlePassAvailableColumnsRepository repository)
    {
        if (section?.BattlePassConfigs.FirstOrDefault(config => config?.Id == battlePassId) is { } pass)
            repository.AddColumns(pass.BattlePassColumnConfigs.Where(column => column.IsFree).Select(column => column.Id));
    }
}
