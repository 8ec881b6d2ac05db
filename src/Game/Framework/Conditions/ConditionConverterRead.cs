/*
 * Closes the strict read converter over conditions; all behaviour comes from the base class.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Framework.Conditions;

public sealed class ConditionConverterRead : JsonConverterReadStrict<ICondition>;
