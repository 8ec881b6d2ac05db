/*
 * Wraps a payload held under the "activities" JSON key; without that key, Activities keeps its
 * default.
 */
using Newtonsoft.Json;

namespace Skirmish.LiveOps.Activities;

public sealed record ActivitiesConfig<T>([property: JsonProperty("activities")] T? Activities);
