using Newtonsoft.Json;
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Levels;

/// <summary>The tile takes the owner colour of the building or obstacle at <c>TileLockerHex</c>.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record TileData(
    [property: JsonProperty("tlh", NullValueHandling = NullValueHandling.Ignore)] Hex? TileLockerHex,
    [property: JsonProperty("h")] Hex Hex);

/// <summary>Power above <c>MaxPower</c> decays. <c>PowerNeededToShoot</c> applies to towers only.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record BuildingData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("h")] Hex Hex,
    [property: JsonProperty("sp")] int StartPower,
    [property: JsonProperty("mp")] int MaxPower,
    [property: JsonProperty("o")] string Owner,
    [property: JsonProperty("ps")] int PowerNeededToShoot);

[JsonObject(MemberSerialization.OptIn)]
public sealed record ObstacleData([property: JsonProperty("id")] string Id, [property: JsonProperty("h")] Hex Hex);

/// <summary>An obstacle that squads can destroy.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record DamageableObstacleData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("h")] Hex Hex,
    [property: JsonProperty("sp")] int StartPower,
    [property: JsonProperty("a")] float Angle);

/// <summary>A bridge or a ramp.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record TilesConnectorData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("ha")] Hex HexA,
    [property: JsonProperty("hb")] Hex HexB);
