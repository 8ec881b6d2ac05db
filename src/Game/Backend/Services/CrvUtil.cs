using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Backend.Services;

public static class CrvUtil
{
    private static readonly ThreadLocal<MD5> digest = new(System.Security.Cryptography.MD5.Create);

    /// <summary>Each thread has its own, because a digest keeps the state of its calculation.</summary>
    public static MD5 MD5 => digest.Value!;

    public static string BuildBasicAuthHeader(string? basicAuthUsername, string? basicAuthPassword) =>
        $"Basic {Convert.ToBase64String(Encoding.UTF8.GetBytes($"{basicAuthUsername}:{basicAuthPassword}"))}";

    /// <summary>
    /// Accepts JSON text or any object. Null or blank text becomes null, or an empty object if null is not allowed.
    /// </summary>
    /// <exception cref="FormatException">The text is no JSON object.</exception>
    public static JObject? ConvertToJsonObject(object? obj, bool allowNull = true)
    {
        if (obj is not (null or string)) return JObject.FromObject(obj);
        if (string.IsNullOrWhiteSpace((string?)obj)) return allowNull ? null : [];
        try { return ParseJsonObject((string)obj); }
        catch (JsonException error) { throw new FormatException("Failed to convert string to json object.", error); }
    }

    /// <summary>Unlike <see cref="JObject.Parse(string)"/>, keeps texts that look like dates as they are.</summary>
    internal static JObject ParseJsonObject(string json) =>
        JsonConvert.DeserializeObject<JObject>(json, WireRecord.Settings)
            ?? throw new JsonSerializationException("The JSON is null.");

    /// <summary>A checksum, not a signature. Empty for an empty text.</summary>
    public static string CalculateHash(string? data) =>
        string.IsNullOrEmpty(data) ? "" : GetHexString(MD5.ComputeHash(Encoding.UTF8.GetBytes(data)));

    public static string GetHexString(byte[] bytes) => Convert.ToHexStringLower(bytes);
}
