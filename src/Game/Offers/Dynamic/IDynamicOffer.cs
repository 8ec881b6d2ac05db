using Skirmish.Data;
using Skirmish.Framework.Serialization;

namespace Skirmish.Offers.Dynamic;

/// <summary>Marks an offer template that is converted into a concrete offer for the player when it is looked up.</summary>
public interface IDynamicOffer : IOffer;

public sealed class DynamicOfferConverter : JsonConverterReadStrict<IDynamicOffer>;
