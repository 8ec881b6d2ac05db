using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Engine.Device;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Data.Migration;

/// <summary>The preferences that one migration step reads and writes.</summary>
internal sealed class MigrationContext(Preferences preferences)
{
    public const string ChunkPrefix = LocalStorageProvider.DefaultPrefix;

    private static readonly JsonSerializerSettings keepDatesAsText = new() { DateParseHandling = DateParseHandling.None };

    public Preferences Preferences => preferences;

    /// <summary>The texts that the step read and wrote, for analytics.</summary>
    public Dictionary<string, object?> Payload { get; } = [];

    /// <summary>Returns null if the preference is missing or empty.</summary>
    public JObject? Read(string key, string? payloadKey = null)
    {
        var text = preferences.GetString(key);
        if (text.Length == 0) return null;
        if (payloadKey != null) Payload[payloadKey] = text;
        return JsonConvert.DeserializeObject<JObject>(text, keepDatesAsText);
    }

    /// <summary>Logs an exception instead of throwing it, so that a damaged record does not stop the migration.</summary>
    public static void Isolate(string record, Action convert)
    {
        try { convert(); }
        catch (Exception error) { Host.Current.Log.Exception(error, $"\"{record}\" cannot be migrated"); }
    }

    public void Write(string key, JToken json, string? payloadKey = null)
    {
        var text = json.ToString(Formatting.None);
        preferences.SetString(key, text);
        if (payloadKey != null) Payload[payloadKey] = text;
    }

    public static long TicksToTimestamp(JToken? ticks) => new DateTime((long)ticks!).ToTimestamp();
}
