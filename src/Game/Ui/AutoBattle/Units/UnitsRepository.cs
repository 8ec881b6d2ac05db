using Skirmish.Storage.Repositories;

namespace Skirmish.Ui.AutoBattle.Units;

public sealed record UnitSaveData(string Id, int Level);

/// <summary>The levels that the developer has chosen for enemy units.</summary>
public interface IUnitsRepository
{
    /// <summary>Returns level 1 for a unit without a saved level.</summary>
    UnitSaveData Get(string id);

    void Update(UnitSaveData data);
}

public sealed class UnitsRepository(IRepositoryService lowerRepository) : IUnitsRepository
{
    private readonly IRepositoryService repositoryService = lowerRepository.Inner("auto_battler_debug").Build();

    public UnitSaveData Get(string id) => repositoryService.Load<UnitSaveData>(id) ?? new UnitSaveData(id, 1);

    public void Update(UnitSaveData data) => repositoryService.Save(data.Id, data);
}
