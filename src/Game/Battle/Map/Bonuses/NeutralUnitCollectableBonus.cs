/*
 * Provides a bonus that releases a new squad for whoever collects it. Its level data places it on
 * the map and hands over the settings; at collection the processor chooses a path and attacks
 * through the bonus's units factory. OnCollect has to run before TryCollect, because it stores the
 * owner from which the squad's template is taken.
 */
using Newtonsoft.Json;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Map.Views.Bonuses;
using Skirmish.Battle.Units;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Units;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;

namespace Skirmish.Battle.Map.Bonuses;

/// <summary>
/// Values are bound by the short keys, not by the property names, so a property can be renamed
/// freely, but a changed key no longer matches existing level data.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record NeutralUnitBonusData(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("h")] Hex Hex,
    [property: JsonProperty("ccm")] int CanCollectMask,
    [property: JsonProperty("nuv")] int NeutralUnitValue) : ICollectableBonusData
{
    /// <summary>
    /// Nothing is initialized if PlaceBonus returns null.
    /// </summary>
    public void Place(MapBehaviour map) => map.PlaceBonus<NeutralUnitCollectableBonus>(this)
        ?.Initialize(new NeutralUnitBonusSettings(NeutralUnitValue, CanCollectMask));
}

public sealed record NeutralUnitBonusSettings(int NeutralUnitValue, int CanCollectMask)
    : CollectableBonusSettings(CanCollectMask);

/// <summary>Releases a squad of fixed power for the owner who collects it.</summary>
public sealed class NeutralUnitCollectableBonus : CollectableBonus, IPreLoadUnitFactory
{
    public NeutralUnitCollectableBonusView view = null!;
    public UnitsFactory unitFactory = null!;
    public AudioKey captureAudio;

    /// <summary>
    /// Default until a squad collects the bonus. Initialize clears it, so that a bonus set up again
    /// does not keep its last collector.
    /// </summary>
    private Owner currentOwner;

    public NeutralUnitBonusSettings Settings { get; private set; } = new(0, 0);
    public UnitType UnitType => unitFactory.UnitType;
    public IReadOnlyReactiveList<Unit> CreatedUnits => unitFactory.CreatedUnits;

    public void Initialize(NeutralUnitBonusSettings settings)
    {
        (Settings, currentOwner) = (settings, default);
        view.UpdateView(settings);
    }

    public override ICollectableBonusProcessor CreateProcessor(Pathfinding pathfinding, IReadOnlyList<Building> buildings) =>
        new NeutralUnitCollectableBonusProcessor(pathfinding, buildings);

    public override void OnCollect(Unit unit)
    {
        // Set before the base call, so that anything there that asks for the owner gets the
        // collector's.
        currentOwner = unit.Owner;
        base.OnCollect(unit);
        HapticFeedback.Play(HapticPreset.MediumImpact);
        captureAudio.Play();
        view.OnCollect();
    }

    /// <summary>The collector's owner, so that the released squad's path may lead through that owner's buildings.</summary>
    public override Owner GetOwner() => currentOwner;

    /// <summary>Returns the collector's template, whatever the argument.</summary>
    public override Unit? GetUnitTemplate(Owner owner) => GetPrefab(owner);

    /// <inheritdoc cref="GetUnitTemplate"/>
    public Unit? GetPrefab(Owner owner) => unitFactory.GetPrefab(currentOwner);

    public Task Load(IReadOnlyDictionary<Owner, UpgradedUnitData> units) => unitFactory.Load(units);
    public override void Attack(IAttackPathEnumerable paths) => unitFactory.Attack(paths);
    public void Attack(int power, Owner owner, IAttackPathEnumerable paths) => unitFactory.Attack(power, owner, paths);
    public void Stop() => unitFactory.Stop();
    public void Return() => unitFactory.Return();
    public override void Dispose() => Stop();
    public IDisposable Subscribe(IObserver<Unit> observer) => unitFactory.Subscribe(observer);
    public IDisposable Subscribe(IObserver<KillData> observer) => unitFactory.Subscribe(observer);
}

/// <summary>Sends the released squad after its collector, or by its own route if it cannot pass there.</summary>
public sealed class NeutralUnitCollectableBonusProcessor(Pathfinding pathfinding, IReadOnlyList<IReachableObstacle> buildings)
    : ICollectableBonusProcessor<NeutralUnitCollectableBonus>
{
    public void TryCollect(NeutralUnitCollectableBonus bonus, Unit unit)
    {
        var paths = new ReadyPathEnumerable(FindPath(bonus, unit.CurrentPath.Current, unit.Owner), pathfinding);
        // A value of 0 or less still releases a squad, with power 1.
        bonus.Attack(Math.Max(bonus.Settings.NeutralUnitValue, 1), unit.Owner, paths);
    }

    /// <summary>
    /// Prefers the rest of the collector's own route, then a route found separately to the same
    /// end, and last the nearest building that can be reached. The collector's path supplies the
    /// end point through its From.
    /// </summary>
    private AttackPath FindPath(NeutralUnitCollectableBonus bonus, AttackPath collectorPath, Owner owner)
    {
        // A squad spawns halfway between its first two points, so the repeated point puts it on the bonus.
        var start = Pathfinding.HexPositionToVector(bonus.HexPosition);
        // Only the second half is kept, which leads from the bonus back to From. With 7 points, 7
        // / 2 is 3, so points 3 to 6 remain, and the two start points make 6 in all.
        var roundTrip = collectorPath.VectorPath!;
        Vector3[] points = [start, start, .. roundTrip[(roundTrip.Length / 2)..]];
        // The route is tested for the squad about to be released, since the collector's passage
        // proves nothing for another template.
        if (pathfinding.IsPathValid(points, bonus.GetUnitTemplate(owner)!, owner))
            return new AttackPath(collectorPath.Path, bonus, collectorPath.From, points);
        if (pathfinding.TryGetPath(bonus, collectorPath.From, out var ownPath)) return ownPath;
        // Tries the owner's buildings, then neutral ones, then all of them. MinBy gives null when
        // no building passes the filters, which lets the next search run; if the last one also
        // finds none, this throws.
        var target = FindNearest(bonus, owner) ?? FindNearest(bonus, new Owner(PlayersSettings.Current.NeutralId))
            ?? FindNearest(bonus, default)
            ?? throw new InvalidOperationException($"No available buildings for {bonus.GetType()} in {bonus.HexPosition}");
        // FindNearest discards the paths it tests, so the path to the chosen building is requested
        // again.
        return pathfinding.GetPath(bonus, target);
    }

    // The default owner matches every building.
    private IReachableObstacle? FindNearest(CollectableBonus bonus, Owner owner) => buildings
        .Where(building => (owner == default || building.GetOwner() == owner) && building.IsReachable)
        .Where(building => pathfinding.TryGetPath(bonus, building, out _))
        .MinBy(building => Vector3.Distance(building.GetTransform().Position, bonus.Transform.Position));
}
