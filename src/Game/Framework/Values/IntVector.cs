using Newtonsoft.Json;

namespace Skirmish.Framework.Values;

/// A place on a grid.
public readonly record struct IntVector([property: JsonProperty("x")] int X, [property: JsonProperty("y")] int Y);
