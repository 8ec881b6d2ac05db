/*
 * Converts between objects and JSON text or bytes. Writing ends in AsJsonStringUnsafe, and reading
 * uses the same settings, so both directions follow the same rules.
 */
using System.Text;
using Newtonsoft.Json;

namespace Skirmish.Framework.Serialization;

/// <summary>JSON helpers that ignore null values and replace existing collections instead of appending to them.</summary>
public static class Json
{
    /// <summary>
    /// With Replace, a member that starts as [1, 2] and reads [3] ends as [3].
    /// </summary>
    private static readonly JsonSerializerSettings defaultSettings = new()
    {
        NullValueHandling = NullValueHandling.Ignore,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        ConstructorHandling = ConstructorHandling.AllowNonPublicDefaultConstructor,
    };

    public static string AsJson<T>(T value) => AsJsonStringUnsafe(value, Formatting.None);
    public static byte[] AsJsonByte<T>(T value) => Encoding.UTF8.GetBytes(AsJson(value));

    public static string AsJsonStringUnsafe(object? value, Formatting formatting) =>
        JsonConvert.SerializeObject(value, formatting, defaultSettings);

    /// <summary>
    /// Malformed text throws a JsonException.
    /// </summary>
    public static T? FromJson<T>(string jsonString) => JsonConvert.DeserializeObject<T>(jsonString, defaultSettings);
}
