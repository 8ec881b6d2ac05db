using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Data;
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Offers;

public sealed class OfferConverterRead : JsonConverterReadStrict<IOffer>
{
    /// <summary>
    /// In the saved progress, one damaged member makes the whole offer unreadable, because without one of its rewards it would be
    /// worth less than its price.
    /// </summary>
    protected override object? ReadContent(JObject record, Type type, JsonSerializer serializer)
    {
        if (serializer.ContractResolver is not SavedContractResolver saved) return base.ReadContent(record, type, serializer);

        // Without the caller's error handlers, which would skip the member.
        var strict = JsonSerializer.Create(new JsonSerializerSettings
        {
            ContractResolver = serializer.ContractResolver,
            Converters = serializer.Converters,
        });
        return base.ReadContent(record, type, strict) is IOffer { Price: not null, Rewards: not null } offer
            && (saved.IsFromNewerVersion || !offer.Rewards.Contains(null))
                ? offer : throw new JsonSerializationException("The offer has no price or lacks a reward.");
    }
}
