using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Backend.Services;

public static class CrvUtil
{
    public static string BuildBasicAuthHeader(string? username, string? password) =>
        $"Basic {Convert.ToBase64String(Encoding.UTF8.GetBytes($"{username}:{password}"))}";

    /// <summary>
    /// Accepts JSON text or any object. Null or blank text becomes null, or an empty object if null is not allowed.
    /// </summary>
    /// <exception cref="FormatException">The text is no JSON object.</exception>
    public static JObject? ConvertToJsonObject(object? value, bool allowNull = true)
    {
        if (value is not (null or string)) return JObject.FromObject(value);
        if (string.IsNullOrWhiteSpace((string?)value)) return allowNull ? null : [];
        try { return JObject.Parse((string)value); }
        catch (JsonException error) { throw new FormatException("Failed to convert string to json object.", error); }
    }

    /// <summary>Changes when the record or list changes. It is no protection against manipulation.</summary>
    public static string CalculateHash(object value) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(value, WireRecord.Settings))));
}
