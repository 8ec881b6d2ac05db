/*
 * Reads ICycleData values from JSON through the shared strict converter.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Cycles;

public sealed class CycleDataConverter : JsonConverterReadStrict<ICycleData>;
