/*
 * Implements the storage interface directly on a repository scope, with each record under its Key.
 * Work is done synchronously and the returned tasks are already complete, so the cancellation
 * tokens have no effect. Load fills the caller's records in place, and Save writes them back.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Parameters;
using Skirmish.Storage.Repositories;

namespace Skirmish.Storage;

/// <summary>Stores records in a repository scope. Used without the storage service, so it needs no initialization.</summary>
public sealed class CustomLocalStorageProvider(IClearableRepositoryService repositoryService) : IStorageProvider
{
    public bool IsReady => true;
    /// <summary>
    /// The interface's default cache methods use this property, so they throw here as well.
    /// </summary>
    public Dictionary<string, string> CachedJson => throw new NotSupportedException("This provider has no JSON cache.");

    public Task Initialize(IParameter[] storageParameters) => throw new NotImplementedException();

    public bool Validate(string key, string? value) => StorageExtensions.Validate(key, value);

    /// <summary>
    /// The collection has no effect, so keys must be unique within the scope.
    /// </summary>
    public Task<bool> Has<T>(T data, CancellationToken canceller = default) where T : IStorageData =>
        Has(data.Key, data.Collection, canceller);

    /// <summary>Whether the scope holds the key. This provider does not use collections.</summary>
    public Task<bool> Has(string key, string collection, CancellationToken canceller = default) =>
        Task.FromResult(repositoryService.Load<JToken>(key) != null);

    public Task Load<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData
    {
        foreach (var data in dataArray)
        {
            try
            {
                // A missing record leaves the caller's object as it is. The catch inside the loop
                // lets the remaining records load after one fails.
                if (repositoryService.Load<T>(data.Key) is { } stored) data.Load(stored);
            }
            catch (Exception error) { Host.Current.Log.Info(error.Message); }
        }
        return Task.CompletedTask;
    }

    public Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller = default) where T : IStorageData
    {
        foreach (var data in dataArray) repositoryService.Save(data.Key, data);
        // The commit is not awaited, so the returned task does not tell when it ends.
        if (forceSave) Host.Current.Preferences.Commit().Forget();
        return Task.CompletedTask;
    }

    public Task Remove<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData
    {
        foreach (var data in dataArray) repositoryService.Clear(data.Key);
        return Task.CompletedTask;
    }
}
