using Newtonsoft.Json;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Map.Views.Bonuses;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Map.Bonuses;

[JsonObject(MemberSerialization.OptIn)]
public sealed record BuildingDefenderBonusData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("h")] Hex Hex,
    [property: JsonProperty("ccm")] int CanCollectMask,
    [property: JsonProperty("dv")] int DamageValue,
    [property: JsonProperty("sr")] float ShootingRange,
    [property: JsonProperty("sru")] float ShootingRangeOnUnit) : ICollectableBonusData
{
    public void Place(MapBehaviour map) => map.PlaceBonus<BuildingDefenderCollectableBonus>(this)
        ?.Initialize(new BuildingDefenderSettings(DamageValue, ShootingRange, ShootingRangeOnUnit, CanCollectMask));
}

/// <param name="ShootingRange">The drone's range at a building.</param>
/// <param name="ShootingRangeOnUnit">The drone's range while it escorts a squad.</param>
public sealed record BuildingDefenderSettings(int DamageValue, float ShootingRange, float ShootingRangeOnUnit, int CanCollectMask)
    : CollectableBonusSettings(CanCollectMask);

/// <summary>The base of a drone. It can be collected again if the drone's squad dies on its way home.</summary>
public sealed class BuildingDefenderCollectableBonus : CollectableBonus
{
    public BuildingDefenderCollectableBonusView view = null!;
    public DefenderDrone defenderDrone = null!;

    public BuildingDefenderSettings Settings { get; private set; } = new(0, 0, 0, 0);
    public override bool CanCollect => defenderDrone.IsOnBase;

    // The drone may have left it.
    public override bool CanBePooled => false;

    public void Initialize(BuildingDefenderSettings settings) => Settings = settings;

    public override void OnCollect(Unit unit)
    {
        base.OnCollect(unit);
        view.OnCollect();
    }

    public override ICollectableBonusProcessor CreateProcessor(Pathfinding pathfinding, IReadOnlyList<Building> buildings) =>
        new BuildingDefenderProcessor();

    public override void Dispose() => defenderDrone.Dispose();

    protected override void OnCreated() => defenderDrone.Subscribe(_ => view.OnReset()).UntilDestroyed(this);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        defenderDrone.Reset();
    }

    // A drone that guards a building is no longer a child of its base.
    protected override void OnDestroyed() => defenderDrone.Object.Destroy();
}

public sealed class BuildingDefenderProcessor : ICollectableBonusProcessor<BuildingDefenderCollectableBonus>
{
    public void TryCollect(BuildingDefenderCollectableBonus bonus, Unit unit) =>
        bonus.defenderDrone.Escort(unit, bonus.Settings.ShootingRangeOnUnit);

    public void TryReachDestination(BuildingDefenderCollectableBonus bonus, IOccupied occupied) =>
        bonus.defenderDrone.Guard(occupied, bonus.Settings.ShootingRange);
}
