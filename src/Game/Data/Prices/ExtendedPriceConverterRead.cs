using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Serialization;

namespace Skirmish.Data.Prices;

/// <summary>Reads prices, including the older form of the store price.</summary>
public sealed class ExtendedPriceConverterRead : JsonConverterReadStrict<IPrice>
{
    private readonly IJsonObjectPreReadProcessor[] preReadProcessors =
    [
        new PropertyValueMapperPreReadProcessor(PriceMappingData.PropertyValueMapping, PriceMappingData.OldInAppKey),
        new PropertyNameMapperPreReadProcessor(PriceMappingData.PropertyNameMapping, PriceMappingData.NewInAppKey),
    ];

    public override IPrice? ReadJson(
        JsonReader reader, Type objectType, IPrice? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var element = JToken.Load(reader);
        try
        {
            foreach (var processor in preReadProcessors)
                if (element is JObject record && (string?)record["key"] == processor.TargetKey)
                    element = processor.Process(record, objectType, existingValue, hasExistingValue, serializer);
        }
        catch (ArgumentException error)
        {
            DevLog.LogException(error);
            return null;
        }

        return base.ReadJson(element.CreateReader(), objectType, existingValue, hasExistingValue, serializer);
    }
}

public static class PriceMappingData
{
    public const string OldInAppKey = "inapp";
    public const string NewInAppKey = "in-app";

    public static IReadOnlyDictionary<string, (string From, object To)> PropertyValueMapping { get; } =
        new Dictionary<string, (string, object)> { ["key"] = (OldInAppKey, NewInAppKey) };

    public static IReadOnlyDictionary<string, string> PropertyNameMapping { get; } =
        new Dictionary<string, string> { ["id"] = "productId" };
}
