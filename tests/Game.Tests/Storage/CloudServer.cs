/*
 * Simulates cloud storage in memory, with a server that keeps JSON texts by key and a provider
 * that saves, loads and removes records through it. All provider traffic passes through Send,
 * which counts requests and can lose them before or after the work is done. Uploads carry versions
 * in their metadata, and a mismatch refuses the whole upload.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Backend.Services;
using Skirmish.Framework.Parameters;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.Storage;

internal enum Failure { None, LostRequest, LostReply, LostReplyToUpload, RefusedUpload }

/// <summary>
/// A game server in memory that can lose requests and replies. Like a real one, it refuses all records of an upload whose
/// metadata has another version.
/// </summary>
internal sealed class CloudServer
{
    public Dictionary<string, string> Objects { get; } = [];
    public Failure Failure { get; set; }
    public int Requests { get; private set; }
    public (int Level, int Quests) Progress => (Read("user_data"), Read("quests_data"));

    /// <summary>
    /// A lost request throws before serve runs, so nothing changes on the server; a lost reply
    /// throws after it, so the change is made but the caller sees a failure. Both count as
    /// requests.
    /// </summary>
    public async Task Send(Action serve)
    {
        Requests++;
        await Frames.Next();
        if (Failure == Failure.LostRequest) throw new IOException("no connection");
        serve();
        if (Failure == Failure.LostReply) throw new IOException("no reply");
    }

    /// <summary>
    /// The version is derived from the stored text, so it changes with the content. A missing
    /// object has version "*", which a first upload must carry.
    /// </summary>
    public string GetVersion(string key) => Objects.TryGetValue(key, out var text) ? $"{text.GetHashCode()}" : "*";

    private int Read(string key) => (int?)JObject.Parse(Objects[key])["data"]!["value"] ?? 0;
}

internal sealed class CloudProvider(CloudServer server) : IStorageProvider
{
    public bool IsReady => true;
    public Dictionary<string, string> CachedJson { get; } = [];

    public Task Initialize(IParameter[] storageParameters) => Task.CompletedTask;

    public async Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller = default) where T : IStorageData
    {
        // Serialized before the request, so changes made to the data while it is under way do not
        // reach the server.
        var texts = dataArray.Select(data => (Data: data, Text: JsonConvert.SerializeObject(data))).ToArray();
        var isRefused = false;
        await server.Send(() =>
        {
            // All versions are checked before anything is written, so an upload is stored
            // completely or not at all.
            isRefused = server.Failure == Failure.RefusedUpload || texts.Any(entry =>
                entry.Data is IStorageMetadata metadata && metadata.Version != server.GetVersion(metadata.Key));
            if (isRefused) return;
            foreach (var (data, text) in texts) server.Objects[data.Key] = text;
        });
        if (isRefused) throw new SaveRefusedException("another version");
        // Here the server already holds the new texts, but the versions and the cache below stay
        // old, so a repeated upload with the old version can be refused.
        if (server.Failure == Failure.LostReplyToUpload) throw new IOException("no reply");
        // Takes over the version of the text just stored, so that the next upload from this client
        // matches.
        foreach (var metadata in dataArray.OfType<IStorageMetadata>()) metadata.Version = server.GetVersion(metadata.Key);
        foreach (var (data, text) in texts) ((IStorageProvider)this).CacheJson(data, text);
    }

    public Task Load<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData => server.Send(() =>
    {
        canceller.ThrowIfCancellationRequested();
        foreach (var data in dataArray)
        {
            // A missing object loads as "{}", giving a record with default values, and its
            // metadata gets version "*".
            var text = server.Objects.GetValueOrDefault(data.Key, "{}");
            var content = (IStorageData)JsonConvert.DeserializeObject(text, data.GetType(), WireRecord.Settings)!;
            if (content is IStorageMetadata metadata) metadata.Version = server.GetVersion(data.Key);
            data.Load(content);
        }
    });

    public Task Remove<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData => server.Send(() =>
    {
        foreach (var data in dataArray) server.Objects.Remove(data.Key);
    });
}
