using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Publisher.Tools;

/// <summary>JSON parsing that returns the default value instead of throwing.</summary>
public static class JsonExtensions
{
    public static JObject? ParseSafe(string? json) => DeserializeSafe<JObject>(json);

    public static T? DeserializeSafe<T>(string? json)
    {
        try { return JsonConvert.DeserializeObject<T>(json ?? ""); }
        catch (Exception) { return default; }
    }
}
