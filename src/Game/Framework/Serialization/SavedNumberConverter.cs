using System.Globalization;
using Newtonsoft.Json;

namespace Skirmish.Framework.Serialization;

/// <summary>
/// Refuses a number that the game cannot have saved, such as a negative count. It is then replaced like any unreadable value.
/// </summary>
public class SavedNumberConverter : JsonConverter
{
    public const long SecondsPerYear = 366 * 24 * 60 * 60;

    /// <summary>For amounts that the configuration chooses. The sum of two fits an int.</summary>
    public const long MaxAmount = 1_000_000_000;

    // Most long numbers are times in seconds since 1970, which may not leave the calendar. Float numbers can be durations.
    private static readonly (long Min, long Max) times =
        (DateTimeOffset.MinValue.ToUnixTimeSeconds(), DateTimeOffset.MaxValue.ToUnixTimeSeconds());

    private readonly (long Min, long Max)? range;

    public SavedNumberConverter()
    {
    }

    public SavedNumberConverter(long min, long max) => range = (min, max);

    public sealed override bool CanWrite => false;

    /// <summary>In a scope, a range of int numbers does not apply to its times.</summary>
    public sealed override bool CanConvert(Type objectType) =>
        (Nullable.GetUnderlyingType(objectType) ?? objectType) is var type
        && (type == typeof(int) || type == typeof(float) || type == typeof(double)
            || type == typeof(long) && range is not { Max: <= int.MaxValue });

    public sealed override object? ReadJson(
        JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var type = Nullable.GetUnderlyingType(objectType);
        if (reader.TokenType == JsonToken.Null && type != null) return null;
        type ??= objectType;
        var value = Convert.ChangeType(reader.Value, type, CultureInfo.InvariantCulture)!;
        var number = Convert.ToDouble(value, CultureInfo.InvariantCulture);
        var (min, max) = range ?? (type == typeof(long) ? times : (0, type == typeof(int) ? int.MaxValue : times.Max));
        return number >= min && number <= max ? value
            : throw new JsonSerializationException($"The number {reader.Value} is out of range. Path '{reader.Path}'.");
    }

    public sealed override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotSupportedException();
}

/// <summary>For levels, steps and days: more than anyone can reach is refused, because the game counts through them.</summary>
public sealed class SavedCountConverter() : SavedNumberConverter(0, 100_000);
