using Skirmish.Storage.Repositories;

namespace Skirmish.Ui.AutoBattle.Squads;

public sealed record UnitSaveData(string Id, int Level);

public interface IUnitsRepository
{
    /// <summary>Returns level 1 for a unit without a record.</summary>
    UnitSaveData Get(string id);

    void Update(UnitSaveData data);
}

/// <summary>Stores the levels at which the units are tried out in the debug mode.</summary>
public sealed class UnitsRepository(IRepositoryService repositoryService) : IUnitsRepository
{
    private readonly IRepositoryService repository =
        repositoryService.Inner("debug_data").Inner(MainAutoBattlerPresenter.DEBUG_REPO_KEY).Build();

    public UnitSaveData Get(string id) => repository.Load<UnitSaveData>(id) ?? new UnitSaveData(id, 1);

    public void Update(UnitSaveData data) => repository.Save(data.Id, data);
}
