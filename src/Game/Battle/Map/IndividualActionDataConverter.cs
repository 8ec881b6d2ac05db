/*
 * Reads individual actions from JSON entirely through its strict base converter.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map;

public sealed class IndividualActionDataConverter : JsonConverterReadStrict<IIndividualActionData>;
