/*
 * Reads prices from JSON with the strict converter base, adding no rules.
 */
using Skirmish.Data;
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Prices;

public sealed class PriceConverterRead : JsonConverterReadStrict<IPrice>;
