using Newtonsoft.Json;
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Levels;

/// The tile takes the colours of whoever owns what stands on the locker's hex.
[JsonObject(MemberSerialization.OptIn)]
public sealed record TileData(
    [property: JsonProperty("tlh", NullValueHandling = NullValueHandling.Ignore)] Hex? TileLockerHex,
    [property: JsonProperty("h")] Hex Hex);

/// Power above the maximum bleeds away; towers may need some for each shot.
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

/// An obstacle that squads can shoot down.
[JsonObject(MemberSerialization.OptIn)]
public sealed record DamageableObstacleData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("h")] Hex Hex,
    [property: JsonProperty("sp")] int StartPower,
    [property: JsonProperty("a")] float Angle);

/// A bridge or a ramp.
[JsonObject(MemberSerialization.OptIn)]
public sealed record TilesConnectorData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("ha")] Hex HexA,
    [property: JsonProperty("hb")] Hex HexB);

/// A drone that guards the squad that fetches it, and then a building.
[JsonObject(MemberSerialization.OptIn)]
public sealed record BuildingDefenderBonusData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("h")] Hex Hex,
    [property: JsonProperty("ccm")] int CanCollectMask,
    [property: JsonProperty("dv")] int DamageValue,
    [property: JsonProperty("sr")] float ShootingRange,
    [property: JsonProperty("sru")] float ShootingRangeOnUnit);

/// A squad that joins whoever fetches it.
[JsonObject(MemberSerialization.OptIn)]
public sealed record NeutralUnitBonusData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("h")] Hex Hex,
    [property: JsonProperty("ccm")] int CanCollectMask,
    [property: JsonProperty("nuv")] int NeutralUnitValue);

/// More power for the squad that fetches it.
[JsonObject(MemberSerialization.OptIn)]
public sealed record UnitPowerBonusData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("h")] Hex Hex,
    [property: JsonProperty("ccm")] int CanCollectMask,
    [property: JsonProperty("pbv")] int PowerBonusValue,
    [property: JsonProperty("op")] Operations Operation);

/// How a bonus joins a squad's power.
public enum Operations { Plus, Multiplication }
