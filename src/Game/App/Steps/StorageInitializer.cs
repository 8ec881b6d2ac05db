using Skirmish.Storage;

namespace Skirmish.App.Steps;

/// <summary>Loads local progress. Runs before any service reads or overwrites it.</summary>
public sealed class StorageInitializer(IStorageService storageService, LocalStorageProvider provider) : StartupStep
{
    protected override Task Run() =>
        storageService.Initialize(new LocalOnlyStorageSyncStrategy(), new LocalStorageProviderParameter(provider));
}
