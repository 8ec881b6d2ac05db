using Newtonsoft.Json;

namespace Skirmish.Data;

/// A squad has grown by so much.
public readonly record struct RaisePowerData([property: JsonProperty("delta")] int Delta);
