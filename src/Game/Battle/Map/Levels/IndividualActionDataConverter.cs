/*
 * Converts the JSON of individual enemy actions through the strict read converter.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map.Levels;

public sealed class IndividualActionDataConverter : JsonConverterReadStrict<IIndividualActionData>;
