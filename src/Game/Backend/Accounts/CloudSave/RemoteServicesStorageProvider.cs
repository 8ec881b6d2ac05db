/*
 * Reads, writes and deletes progress records as storage objects of one game server account.
 * Initialize binds the provider to the account logged in at that moment, and Save, Load and Remove
 * do nothing while IsReady is false. Otherwise they wait for a session, run inside Guarded, which
 * reports a failure and rethrows it, and send their requests through Call, which checks the
 * account once more. A save updates the cached JSON and the metadata version only after the
 * server's acknowledgement, and the next save sends that version back as its condition.
 */
using System.Globalization;
using Newtonsoft.Json;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>
/// Stores each record as an object of the logged-in player's account. Every operation is one request, which the server carries
/// out completely or not at all.
/// </summary>
public class RemoteServicesStorageProvider(IRemoteServices remoteServices) : IStorageProvider
{
    private const string Tag = "Storage.Cloud";

    private JsonSerializerSettings
        settingsSerializing = new() { DateParseHandling = DateParseHandling.None },
        settingsDeserializing = new() { DateParseHandling = DateParseHandling.None };

    /// <summary>
    /// Serialize takes ready-made JSON from its cache. While this is null, each record is
    /// serialized here instead.
    /// </summary>
    private IStorageProvider? localStorageProvider;
    private bool isInitialized;
    /// <summary>
    /// The account of the last Initialize. IsReady and Call compare it with the current one, so
    /// that progress of one account does not end up in another.
    /// </summary>
    private string accountId = "";

    /// <summary>Raised with the message of a failed operation, which also throws.</summary>
    public event Action<string>? WriteError, ReadError, DeleteError;

    /// <summary>False after a log-in to another account, until the next <see cref="Initialize"/>.</summary>
    public virtual bool IsReady => isInitialized && remoteServices is { IsInitialized: true, IsLoggedIn: true }
        && remoteServices.CurrentAccountId == accountId;

    /// <summary>The JSON that the server has accepted last.</summary>
    public virtual Dictionary<string, string> CachedJson { get; } = [];

    /// <summary>
    /// CacheJson and ClearCache are not declared in this class, so they are called through the
    /// interface.
    /// </summary>
    private IStorageProvider Cache => this;

    /// <summary>
    /// Has to run again after a change of account. A parameter that is missing leaves the earlier
    /// settings or local provider in place. Without a log-in the provider stays unready, and a
    /// later log-in alone does not change that.
    /// </summary>
    public virtual Task Initialize(IParameter[] storageParameters)
    {
        if (storageParameters.TryGetParameter<JsonSerializerSettingsParameter>(out var settings))
            (settingsSerializing, settingsDeserializing) = (settings.SettingsSerializing, settings.SettingsDeserializing);
        if (storageParameters.TryGetParameter<LocalStorageProviderParameter>(out var local)) localStorageProvider = local.value;
        accountId = remoteServices.CurrentAccountId;
        isInitialized = remoteServices is { IsInitialized: true, IsLoggedIn: true };
        return Task.CompletedTask;
    }

    public virtual async Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller = default)
        where T : IStorageData
    {
        // Returns without an error, so a caller that must know whether anything was stored has to
        // check IsReady itself.
        if (!IsReady) return;
        await remoteServices.GetRequiredSession();
        await Guarded("Save", dataArray, WriteError, async () =>
        {
            // All texts are made before anything is sent, so one refused record stops the whole
            // save. A record passed twice has one entry, which is why the acknowledgements are
            // counted against this dictionary and not against the array.
            var texts = new Dictionary<IStorageData, string>();
            foreach (var data in dataArray) texts[data] = await Serialize(data, forceSave, canceller);
            var stored = await Write(texts, canceller);
            // With three texts and two acknowledgements this throws, and neither the cache nor a
            // version has changed yet.
            if (stored?.Acks is not { } acks || acks.Count != texts.Count)
                throw new InvalidDataException("The server has not confirmed the cloud save.");
            foreach (var (data, text) in texts) Cache.CacheJson(data, text);
            // The write has given the metadata object a new version. Without taking it over, the
            // next save would send the old one and be refused.
            foreach (var metadata in texts.Keys.OfType<IStorageMetadata>())
                metadata.Version = acks.FirstOrDefault(ack => IsFor(ack, metadata))?.Version ?? "";
        });
    }

    /// <summary>
    /// A record without an object gets its default state. If one object cannot be read, all records stay as they are.
    /// </summary>
    public virtual async Task Load<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData
    {
        if (!IsReady) return;
        await remoteServices.GetRequiredSession();
        await Guarded("Load", dataArray, ReadError, () => Call(async (session, client) =>
        {
            await Load(session, client, dataArray, settingsDeserializing, canceller);
            // Call needs a result, but nothing uses this one.
            return true;
        }));
    }

    public virtual async Task Remove<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData
    {
        if (!IsReady) return;
        await remoteServices.GetRequiredSession();
        // Cleared before the request, so a text is no longer taken as accepted by the server even
        // if the deletion fails.
        foreach (var data in dataArray) Cache.ClearCache(data);
        await Guarded("Remove", dataArray, DeleteError, async () =>
        {
            // The server refuses to delete objects that do not exist.
            var stored = await Call((session, client) => Read(session, client, dataArray, canceller));
            // Taken from the answer and not from the array: if two of five records exist on the
            // server, two ids are sent.
            NakamaStorageObjectId[] ids = [.. stored.Keys.Select(id => new NakamaStorageObjectId(id.Collection, id.Key))];
            if (ids.Length == 0) return;
            await Call(async (session, client) =>
            {
                await client.DeleteStorageObjectsAsync(session, ids, canceller: canceller);
                return ids.Length;
            });
        });
    }

    /// <summary>
    /// Has to return false for null, because Serialize passes an accepted text on as not null.
    /// </summary>
    public virtual bool Validate(string key, string? value) => StorageExtensions.Validate(key, value);

    /// <inheritdoc cref="Load{T}(T[], CancellationToken)"/>
    public static async Task Load<T>(
        NakamaSession session, GameServerClient client, T[] dataArray, JsonSerializerSettings serializerSettings,
        CancellationToken canceller) where T : IStorageData
    {
        var objects = await Read(session, client, dataArray, canceller);
        // Deserializes into separate objects away from the calling thread. ToArray forces the work
        // to finish here; a lazy query would fail in the loop below, after the first records had
        // already changed.
        var loaded = await Task.Run(
            () => dataArray.Select(data => Deserialize(data, objects, serializerSettings)).ToArray(), canceller);
        // Pairs by position, which works because Select keeps the order of the array.
        foreach (var (data, content) in dataArray.Zip(loaded)) data.Load(content);
    }

    /// <summary>
    /// Cancellations are logged and raised as failures too. The handlers are those subscribed when
    /// the operation started.
    /// </summary>
    private static async Task Guarded<T>(string operation, T[] dataArray, Action<string>? failed, Func<Task> run)
        where T : IStorageData
    {
        DevLog.Log(Tag, $"{operation}: {string.Join(", ", dataArray.Select(data => data.Key))}");
        try { await run(); }
        catch (Exception error)
        {
            DevLog.LogError(Tag, error.Message);
            failed?.Invoke(error.Message);
            throw;
        }
    }

    private static bool IsFor(NakamaStorageObjectAck ack, IStorageData data) =>
        (ack.Collection, ack.Key) == (data.Collection, data.Key);

    private static async Task<Dictionary<(string Collection, string Key), NakamaStorageObject>> Read<T>(
        NakamaSession session, GameServerClient client, T[] dataArray, CancellationToken canceller) where T : IStorageData
    {
        // A missing answer must not pass as an empty one, because Load would then reset the
        // records to their default state.
        var objects = await client.ReadStorageObjectsAsync(session,
            [.. dataArray.Select(data => new NakamaStorageReadId(data.Collection, data.Key, session.UserId))],
            canceller: canceller) ?? throw new InvalidDataException("The server has not sent the cloud save.");
        return (objects.Objects ?? []).ToDictionary(stored => (stored.Collection!, stored.Key!));
    }

    private static IStorageData Deserialize(
        IStorageData data, Dictionary<(string, string), NakamaStorageObject> objects, JsonSerializerSettings serializerSettings)
    {
        var stored = objects.GetValueOrDefault((data.Collection, data.Key));
        // Metadata that exists tolerates unreadable text. Metadata without an object takes the
        // path below and gets no version or time from the server.
        if (stored != null && data is StorageSyncMetadata) return DeserializeMetadata(data, stored, serializerSettings);
        try { return Deserialize(stored?.Value ?? "{}", data, serializerSettings); }
        catch (JsonException error) { throw new InvalidDataException($"Error loading storage object: {data.Key}.", error); }
    }

    /// <summary>
    /// Uses the runtime type, since the interface cannot be instantiated. The text "null" raises
    /// the same exception type as malformed JSON, so both callers handle it alike.
    /// </summary>
    private static IStorageData Deserialize(string text, IStorageData data, JsonSerializerSettings serializerSettings) =>
        (IStorageData?)JsonConvert.DeserializeObject(text, data.GetType(), serializerSettings)
            ?? throw new JsonException("The text is null.");

    /// <summary>Without its time, a cloud save is identified by its version, so that the player is asked about it once.</summary>
    private static StorageSyncMetadata DeserializeMetadata(
        IStorageData data, NakamaStorageObject stored, JsonSerializerSettings serializerSettings)
    {
        var metadata = new StorageSyncMetadata(data.Key, data.Collection);
        try { metadata = (StorageSyncMetadata)Deserialize(stored.Value ?? "{}", data, serializerSettings); }
        catch (JsonException error) { DevLog.LogException(error); }
        // Comes from the stored object and not from its text, because the server compares this
        // version at the next write.
        metadata.Version = stored.Version ?? "";
        if (metadata.LastSync > 0) return metadata;
        // One minute after the Unix epoch gives 60. An unreadable time gives 1 and not 0, which
        // SavedProgress shows as never uploaded.
        metadata.LastSync = DateTimeOffset.TryParse(stored.UpdateTime, CultureInfo.InvariantCulture, out var time)
            ? time.ToUnixTimeSeconds() : 1;
        metadata.LastDeviceId = metadata.Version;
        return metadata;
    }

    /// <summary>
    /// Checks the session that the request will really use, because the player can change accounts
    /// after IsReady was read.
    /// </summary>
    private Task<T> Call<T>(Func<NakamaSession, GameServerClient, Task<T>> call) => remoteServices.WithSession(session =>
        session.UserId == accountId ? call(session, remoteServices.Client!)
            : throw new OperationCanceledException("Another account is logged in."));

    /// <summary>The server refuses all records if it has another version of the metadata.</summary>
    private async Task<NakamaStorageObjectAcks?> Write(Dictionary<IStorageData, string> texts, CancellationToken canceller)
    {
        // Only metadata carries a version. It protects the other records as well, because they
        // travel in the same request.
        NakamaStorageWrite[] updates = [.. texts.Select(entry => new NakamaStorageWrite(
            entry.Key.Collection, entry.Key.Key, entry.Value, (entry.Key as IStorageMetadata)?.Version))];
        // Status 400 and an oversized request become a refusal. Other errors pass unchanged, so
        // callers can tell a refused save from an unreachable server.
        try
        {
            return await Call((session, client) => client.WriteStorageObjectsAsync(session, updates, canceller: canceller));
        }
        catch (CrvException error) when (
            error is NakamaApiException { StatusCode: 400 } || error.InnerException is ApiResponseException { IsTooLarge: true })
        {
            throw new SaveRefusedException("The server refuses the cloud save.", error);
        }
    }

    private async Task<string> Serialize(IStorageData data, bool forceSave, CancellationToken canceller)
    {
        // The text on the device is up to date and needs no serialization.
        var text = data is IStorageMetadata ? null
            : localStorageProvider?.CachedJson.GetValueOrDefault(IStorageProvider.GetCachedJsonKey(data));
        // Reached by metadata, which skips the local cache, and by records that have no cached
        // text there.
        text ??= data is IStorageMetadata
            ? await Task.Run(() => JsonConvert.SerializeObject(data, settingsSerializing), canceller)
            : await IStorageProvider.Serialize(data, forceSave, settingsSerializing, canceller, logSerializeException: true);
        // Without this record, the server would hold a mix of two saves.
        return data.Collection.Length > 0 && Validate(data.Key, text) ? text!
            : throw new SaveRefusedException($"Collection invalid. Check the collection for {data.Key}. "
                + $"Size: {(text ?? "").GetBytesCount() / 1024}Kb");
    }
}
