using Newtonsoft.Json;
using Skirmish.Framework.Parameters;

namespace Skirmish.Storage;

/// <summary>
/// A storage backend. It caches the JSON last written for each record, so that sync strategies can detect changes.
/// </summary>
public interface IStorageProvider : IStorageActions
{
    bool IsReady { get; }
    Dictionary<string, string> CachedJson { get; }

    Task Initialize(IParameter[] storageParameters);

    void CacheJson(string key, string json) => CachedJson[key] = json;
    void CacheJson(IStorageData storageData, string json) => CacheJson(GetCachedJsonKey(storageData), json);
    void ClearCache(IStorageData storageData) => CachedJson.Remove(GetCachedJsonKey(storageData));
    void ClearCache() => CachedJson.Clear();

    static string GetCachedJsonKey(IStorageData storageData) => $"{storageData.Collection} - {storageData.Key}";

    /// <summary>
    /// Serializes a thread-safe record on a worker thread unless the save is forced. Returns null if the worker was cancelled or
    /// failed.
    /// </summary>
    static async Task<string?> Serialize(
        IStorageData data, bool forceSave, JsonSerializerSettings serializerSettings, CancellationToken canceller,
        bool logSerializeException)
    {
        if (forceSave || data is not IStorageDataThreadSafe threadSafe)
            return JsonConvert.SerializeObject(data, serializerSettings);

        var log = Host.Current.Log;
        var callbacks = data as IStorageDataThreadSafeCallbacks;
        callbacks?.OnSerializingOnThread();
        return await Task.Run(() =>
        {
            try
            {
                lock (threadSafe.Lock)
                    return canceller.IsCancellationRequested ? null : JsonConvert.SerializeObject(data, serializerSettings);
            }
            catch (Exception error)
            {
                if (logSerializeException) log.Exception(error);
                return null;
            }
            finally { callbacks?.OnSerializedOnThread(); }
        }, CancellationToken.None).ConfigureAwait(false);
    }
}
