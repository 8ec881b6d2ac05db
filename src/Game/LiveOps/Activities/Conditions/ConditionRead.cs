/*
 * Binds the strict JSON reader to ICondition, adding no behaviour.
 */
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Activities.Conditions;

public sealed class ConditionRead : JsonConverterReadStrict<ICondition>;
