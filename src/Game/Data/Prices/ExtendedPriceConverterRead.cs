/*
 * Deserializes prices after rewriting the older store price to the current form. ReadJson loads
 * the whole token, runs the processors in order on an object whose key matches, and hands the
 * result to the strict base converter. The processors take their keys and replacements from
 * PriceMappingData.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Serialization;

namespace Skirmish.Data.Prices;

/// <summary>Reads prices, including the older form of the store price.</summary>
public sealed class ExtendedPriceConverterRead : JsonConverterReadStrict<IPrice>
{
    /// <summary>
    /// Order matters: the second processor targets the key that the first one maps to, so an old
    /// price needs both in this sequence.
    /// </summary>
    private readonly IJsonObjectPreReadProcessor[] preReadProcessors =
    [
        new PropertyValueMapperPreReadProcessor(PriceMappingData.PROPERTY_VALUE_MAPPING, PriceMappingData.OLD_IN_APP_KEY),
        new PropertyNameMapperPreReadProcessor(PriceMappingData.PROPERTY_NAME_MAPPING, PriceMappingData.NEW_IN_APP_KEY),
    ];

    public override IPrice? ReadJson(
        JsonReader reader, Type objectType, IPrice? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        // Loading consumes the reader, so the base converter later gets a new reader over the
        // token.
        var element = JToken.Load(reader);
        try
        {
            // The key is read again for each processor, so the first one's change decides whether
            // the second runs. Tokens that are not objects, such as null, pass through untouched.
            foreach (var processor in preReadProcessors)
                if (element is JObject record && (string?)record["key"] == processor.TargetKey)
                    element = processor.Process(record, objectType, existingValue, hasExistingValue, serializer);
        }
        catch (ArgumentException error) when (serializer.ContractResolver is not SavedContractResolver)
        {
            // A price that cannot be rewritten is logged and becomes null. Under
            // SavedContractResolver the filter does not match, and the exception reaches the
            // caller.
            DevLog.LogException(error);
            return null;
        }

        return base.ReadJson(element.CreateReader(), objectType, existingValue, hasExistingValue, serializer);
    }
}

public static class PriceMappingData
{
    public const string OLD_IN_APP_KEY = "inapp";
    public const string NEW_IN_APP_KEY = "in-app";

    public static IReadOnlyDictionary<string, (string From, object To)> PROPERTY_VALUE_MAPPING { get; } =
        new Dictionary<string, (string, object)> { ["key"] = (OLD_IN_APP_KEY, NEW_IN_APP_KEY) };

    public static IReadOnlyDictionary<string, string> PROPERTY_NAME_MAPPING { get; } =
        new Dictionary<string, string> { ["id"] = "productId" };
}
