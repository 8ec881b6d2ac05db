using Skirmish.Storage;

namespace Skirmish.App.Steps;

/// Loads the progress from this device, before anything else could miss it or write over it.
public sealed class StorageInitializer(IStorageService storageService) : StartStep
{
    protected override Task Run() => storageService.Initialize(new LocalOnlyStorageSyncStrategy());
}
