using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Publisher.Tools;

/// Reads JSON that may be broken: nothing comes of it then.
public static class JsonExtensions
{
    public static JObject? ParseSafe(string? json) => DeserializeSafe<JObject>(json);

    public static T? DeserializeSafe<T>(string? json)
    {
        try { return JsonConvert.DeserializeObject<T>(json ?? ""); }
        catch (Exception) { return default; }
    }
}
