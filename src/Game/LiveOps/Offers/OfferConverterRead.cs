using Skirmish.Data;
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Offers;

public sealed class OfferConverterRead : JsonConverterReadStrict<IOffer>;
