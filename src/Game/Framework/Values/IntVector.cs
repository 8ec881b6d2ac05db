using Newtonsoft.Json;

namespace Skirmish.Framework.Values;

/// <summary>Integer grid coordinates.</summary>
public readonly record struct IntVector([property: JsonProperty("x")] int X, [property: JsonProperty("y")] int Y);
