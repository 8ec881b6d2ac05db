/*
 * Converts the JSON of boss entries through the strict read converter.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map.Levels;

public sealed class BossFactoryConverter : JsonConverterReadStrict<IBossFactoryData>;
