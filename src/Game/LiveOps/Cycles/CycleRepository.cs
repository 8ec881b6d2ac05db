/*
 * Stores the running period and the count of ended ones under two separate keys. Nothing is cached
 * here: each read loads and each write saves, so incrementing the number does both.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Cycles;

public interface ICycleRepository
{
    /// <summary>Null while no period runs.</summary>
    CycleData? CycleData { get; set; }

    int CycleNumber { get; set; }
}

public sealed class CycleRepository(IRepositoryService repositoryService) : ICycleRepository
{
    private const string DataKey = "cycle_data", NumberKey = "cycle_number";

    public CycleData? CycleData
    {
        get => repositoryService.Load<CycleData>(DataKey);
        set => repositoryService.Save(DataKey, value);
    }

    public int CycleNumber
    {
        get => repositoryService.Load<int>(NumberKey);
        set => repositoryService.Save(NumberKey, value);
    }
}
