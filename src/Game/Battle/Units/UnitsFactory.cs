/*
 * Turns a building's power, or a given amount, into a squad that follows a path. Load stores a
 * template and record for each owner; both Attack methods rent a unit from that template's pool in
 * Spawn, initialize it and announce it to observers. When the unit's object is disabled,
 * OnUnitDisabled puts it back into the pool and takes it off the list of created units. Return
 * undoes a Load and must come before the next one, so Load calls it first.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units.Power;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Units;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units;

/// <summary>Spawns the squads of a building or bonus from pools that all factories share, one per template.</summary>
public sealed class UnitsFactory : Component, IPreLoadUnitFactory, IDisposable
{
    private static readonly HostLocal<Dictionary<Unit, Pool<Unit>>> pools = new(() => []);

    /// <summary>The building's power and owner. Null on a bonus; a building's is found on the same object.</summary>
    public OccupiedComponent? ownerComponent;

    public AudioKey spawnUnitAudio = "squad_sent";

    private readonly OrderedDictionary<Owner, OwnerUnit> units = [];
    private readonly ReactiveList<Unit> createdUnits = [];
    private readonly Subject<Unit> createdUnit = new();
    private readonly Subject<KillData> kill = new();

    public UnitType UnitType { get; init; }
    public IReadOnlyReactiveList<Unit> CreatedUnits => createdUnits;
    public bool CanAttack => ownerComponent is { CanSpent: true };

    public async Task Load(IReadOnlyDictionary<Owner, UpgradedUnitData> data)
    {
        Return();
        foreach (var (owner, record) in data)
        {
            var template = await Host.Current.Assets.Load<Unit>(TemplateKey(record.Id));
            units[owner] = new OwnerUnit(template.Value, record);
        }
    }

    /// <summary>An owner without a record, such as the neutral one, gets the basic template of the unit type.</summary>
    public Unit GetPrefab(Owner owner)
    {
        // The default owner stands for the building's owner or, on a bonus, the first owner
        // loaded.
        if (owner == default) owner = ownerComponent?.Owner ?? units.Keys.FirstOrDefault();
        return units.TryGetValue(owner, out var unit) ? unit.Template : Host.Current.Assets.Get<Unit>(TemplateKey($"{UnitType}"));
    }

    public void Attack(IAttackPathEnumerable path)
    {
        // A path with fewer than two points sends nothing and spends nothing.
        if (ownerComponent is not { CanSpent: true } building || path.Current.VectorPath is not { Length: >= 2 }) return;
        // The squad gets the building's whole power, so it is spawned before Spent is called.
        var unit = Spawn(building.Power.Value, building.Owner, path);
        building.Spent(building.Power.Value);
        Announce(unit);
    }

    public void Attack(int power, Owner owner, IAttackPathEnumerable path) => Announce(Spawn(power, owner, path));

    public void Stop()
    {
        // Loops over a copy, because a unit that becomes disabled is removed from the list.
        foreach (var unit in createdUnits.ToArray()) unit.Dispose();
    }

    /// <summary>Also destroys the pooled squads, because the next battle can have other units.</summary>
    public void Return()
    {
        // Must come first: disabling returns the units to their pools while their entries still
        // exist, and the pools are cleared next.
        foreach (var unit in createdUnits.ToArray()) unit.Object.SetActive(false);
        foreach (var unit in units.Values) unit.Pool.Clear();
        units.Clear();
    }

    public void Dispose() => Return();

    public IDisposable Subscribe(IObserver<Unit> observer) => createdUnit.Subscribe(observer);
    public IDisposable Subscribe(IObserver<KillData> observer) => kill.Subscribe(observer);

    protected override void OnCreated() => ownerComponent ??= GetComponent<OccupiedComponent>();

    private string TemplateKey(string unitId) => $"Units/{UnitType}/{unitId}.prefab";

    private Unit Spawn(int power, Owner owner, IAttackPathEnumerable path)
    {
        // The new entry has no record, so the unit falls back on the values of its own fields.
        if (!units.TryGetValue(owner, out var source)) units[owner] = source = new OwnerUnit(GetPrefab(owner), null);
        var unit = source.Pool.Rent();
        // Starts halfway along the first segment at the first point's height: (0, 1, 0) and (4, 3,
        // 0) give (2, 1, 0).
        unit.Transform.Position = path.Current.VectorPath is [var first, var second, ..]
            ? ((first + second) / 2).SetY(first.Y)
            : Transform.Position;
        unit.Initialize(power, owner, path, source.Record?.Parameters, source.Record?.AdditionalParameters, $"{UnitType}");
        unit.Subscribe(kill).UntilDisabled(unit);
        Disposable.Create((Factory: this, unit, source), static spawn => spawn.Factory.OnUnitDisabled(spawn.unit, spawn.source))
            .UntilDisabled(unit);
        return unit;
    }

    private void Announce(Unit unit)
    {
        createdUnit.OnNext(unit);
        createdUnits.Add(unit);
        if (ownerComponent?.Owner.Id == PlayersSettings.Current.PlayerId) spawnUnitAudio.Play();
    }

    private void OnUnitDisabled(Unit unit, OwnerUnit source)
    {
        // A unit whose entry is gone is destroyed, not pooled. Records compare by value, so an
        // equal entry from a later Load also counts.
        if (units.ContainsValue(source)) source.Pool.Return(unit);
        else unit.Object.Destroy();
        createdUnits.Remove(unit);
    }

    private sealed record OwnerUnit(Unit Template, UpgradedUnitData? Record)
    {
        /// <summary>
        /// Looked up once per entry, so owners with the same template share one pool.
        /// </summary>
        public Pool<Unit> Pool { get; } = pools.Value.GetOrAdd(Template,
            template => new Pool<Unit>(() => template.Instantiate()));
    }
}
