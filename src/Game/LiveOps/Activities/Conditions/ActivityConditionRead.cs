/*
 * Binds the strict JSON reader to IActivityCondition, adding no behaviour.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Activities.Conditions;

public sealed class ActivityConditionRead : JsonConverterReadStrict<IActivityCondition>;
