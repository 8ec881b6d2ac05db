using Newtonsoft.Json;

namespace Skirmish.Debug.Workbenches;

/// <summary>Converts records that a developer has built in code to the text of their configuration section, and back.</summary>
public abstract class EditorWorkbench
{
    protected static string Serialize<T>(T[] records, params JsonConverter[] converters) =>
        JsonConvert.SerializeObject(records, Formatting.Indented, CreateSettings(converters));

    protected static T[] Deserialize<T>(string json, params JsonConverter[] converters) =>
        JsonConvert.DeserializeObject<T[]>(json, CreateSettings(converters)) ?? [];

    private static JsonSerializerSettings CreateSettings(JsonConverter[] converters) =>
        new() { Converters = converters, NullValueHandling = NullValueHandling.Ignore };
}
