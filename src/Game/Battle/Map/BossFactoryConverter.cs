/*
 * Applies the strict JSON reader to IBossFactoryData, adding no behaviour of its own.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map;

public sealed class BossFactoryConverter : JsonConverterReadStrict<IBossFactoryData>;
