namespace Skirmish.Storage;

/// <summary>
/// Saves, loads and removes records. A forced save serializes them and requests a disk write before it returns.
/// </summary>
public interface IStorageActions
{
    Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller = default) where T : IStorageData;
    Task Load<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData;
    Task Remove<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData;
}
