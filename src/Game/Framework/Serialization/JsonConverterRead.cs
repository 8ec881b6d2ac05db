/*
 * Adapts the untyped converter interface of Newtonsoft.Json to a typed ReadJson that subclasses
 * implement. The serializer calls the untyped overload, which handles null and checks the existing
 * value before it passes control on.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Skirmish.Framework.Serialization;

/// <summary>Base class of read-only converters; writing uses the default serialization.</summary>
public abstract class JsonConverterRead<T> : JsonConverter where T : class
{
    /// <summary>
    /// Makes the serializer bypass WriteJson, so the exception there is met only on a direct call.
    /// </summary>
    public override bool CanWrite => false;

    /// <summary>
    /// Accepts subclasses and implementations of T as well.
    /// </summary>
    public override bool CanConvert(Type objectType) => objectType.IsAssignableTo(typeof(T));

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotSupportedException("JsonConverterRead should only be used while deserializing.");

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;
        // Ensures that the cast to T below cannot fail.
        if (existingValue is not (null or T))
            throw new JsonSerializationException(string.Format(CultureInfo.InvariantCulture,
                "Converter cannot read JSON with the specified existing value. {0} is required.", typeof(T)));
        return ReadJson(reader, objectType, (T?)existingValue, existingValue != null, serializer);
    }

    public abstract T? ReadJson(
        JsonReader reader, Type objectType, T? existingValue, bool hasExistingValue, JsonSerializer serializer);
}
