using System.Text;
using Newtonsoft.Json;

namespace Skirmish.Framework.Serialization;

/// JSON as the game's own records want it: nothing is written for null, and what a record held before is replaced.
public static class Json
{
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

    public static T? FromJson<T>(string jsonString) => JsonConvert.DeserializeObject<T>(jsonString, defaultSettings);
}
