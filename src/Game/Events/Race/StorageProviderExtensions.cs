using Skirmish.Storage;

namespace Skirmish.Events.Race;

internal static class StorageProviderExtensions
{
    /// <summary>Loads the record, then writes it through the provider whenever it requests a save.</summary>
    public static async Task LoadAndAutoSave<T>(this IStorageProvider provider, T data) where T : StorageData<T>
    {
        await provider.Load([data]);
        data.Saved += (_, force) => provider.Save([data], force).Forget();
    }
}
