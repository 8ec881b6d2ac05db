using Newtonsoft.Json;
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Levels;

/// <summary>The tile takes the owner colour of the building at <c>TileLockerHex</c>.</summary>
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

/// <summary>A drone bonus. It guards the squad that collects it, and later a building.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record BuildingDefenderBonusData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("h")] Hex Hex,
    [property: JsonProperty("ccm")] int CanCollectMask,
    [property: JsonProperty("dv")] int DamageValue,
    [property: JsonProperty("sr")] float ShootingRange,
    [property: JsonProperty("sru")] float ShootingRangeOnUnit);

/// <summary>A bonus squad that joins the owner who collects it.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record NeutralUnitBonusData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("h")] Hex Hex,
    [property: JsonProperty("ccm")] int CanCollectMask,
    [property: JsonProperty("nuv")] int NeutralUnitValue);

/// <summary>A bonus that increases the power of the squad that collects it.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record UnitPowerBonusData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("h")] Hex Hex,
    [property: JsonProperty("ccm")] int CanCollectMask,
    [property: JsonProperty("pbv")] int PowerBonusValue,
    [property: JsonProperty("op")] Operations Operation);

/// <summary>How a bonus value is applied to a squad's power.</summary>
public enum Operations { Plus, Multiplication }
