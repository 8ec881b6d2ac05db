namespace Skirmish.Storage;

/// What can be done with records wherever they are kept. A forced save is finished, and on its way to the disk, when the
/// call returns.
public interface IStorageActions
{
    Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller = default) where T : IStorageData;
    Task Load<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData;
    Task Remove<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData;
}
