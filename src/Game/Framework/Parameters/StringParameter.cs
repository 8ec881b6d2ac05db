/*
 * Carries one string as a parameter; being a record, instances with equal text are equal.
 */
using Newtonsoft.Json;

namespace Skirmish.Framework.Parameters;

public sealed record StringParameter([property: JsonProperty("value")] string Value) : IParameter;
