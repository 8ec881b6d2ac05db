using Newtonsoft.Json;
using Skirmish.Framework.Parameters;

namespace Skirmish.Storage;

/// A store of records. It remembers the JSON that it last wrote for each, so that others can tell what has changed.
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

    /// The record's JSON; nothing if it was cancelled or failed on another thread. A forced one is made at once.
    static async Task<string?> Serialize(
        IStorageData data, bool forceSave, JsonSerializerSettings serializerSettings, CancellationToken canceller, bool logSerializeException)
    {
        if (forceSave || data is not IStorageDataThreadSafe threadSafe) return JsonConvert.SerializeObject(data, serializerSettings);

        var log = Host.Current.Log;
        var callbacks = data as IStorageDataThreadSafeCallbacks;
        callbacks?.OnSerializingOnThread();
        return await Task.Run(() =>
        {
            try
            {
                lock (threadSafe.Lock) return canceller.IsCancellationRequested ? null : JsonConvert.SerializeObject(data, serializerSettings);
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
