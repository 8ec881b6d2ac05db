using Newtonsoft.Json;

namespace Skirmish.Data.Battles;

/// <summary>Published when a squad gains members.</summary>
public readonly record struct RaisePowerData([property: JsonProperty("delta")] int Delta);
