/*
 * Models a chain as an ordered list of offers, with a converter that reads it from JSON. Bought
 * steps are recorded by their position in Offers, so reordering the list changes which offers
 * count as bought.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Serialization;

namespace Skirmish.Offers.Progressive;

/// <summary>A chain of offers that are bought in order.</summary>
public interface IProgressiveOffer : IJsonConvertable
{
    IReadOnlyList<IOffer> Offers { get; }
}

public sealed record ProgressiveOffer([property: JsonProperty("offers")] IReadOnlyList<IOffer> Offers) : IProgressiveOffer
{
    public string Key => "progressive_offer";
}

public sealed class ProgressiveOfferConverter : JsonConverterReadStrict<IProgressiveOffer>;
