/*
 * Binds the strict JSON reader to IActivity, adding no behaviour.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Activities;

public sealed class ActivityConvertRead : JsonConverterReadStrict<IActivity>;
