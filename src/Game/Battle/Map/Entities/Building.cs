/*
 * Delegates its work to components: occupied holds the live owner and power and takes damage,
 * while unitFactory creates and sends squads. A building goes through phases: Initialize restores
 * the start values, StartLevel applies the maximum power and growth and wakes the towers, and
 * Dispose ends all of this. After Dispose, both Initialize and StartLevel are needed again, in
 * that order. The start fields and maxPower are only stored settings, so read the current state
 * through Owner and Power.
 */
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Abilities;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Shooting;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Map.Entities;

/// <summary>A capturable building that gains power and sends squads. A facade over its other components.</summary>
public sealed class Building : Obstacle, IReachableObstacle, IOccupied, IPower, IDamageable, IPreLoadUnitFactory, IDisposable
{
    private const int DefaultMaxPower = 50;

    public OccupiedComponent occupied = null!;
    public UnitsFactory unitFactory = null!;
    public BaseShootingComponent[] shootingComponents = null!;
    public IInitializingComponent[] initializeBuildingComponents = null!;
    public DamageableType damageableType;
    public int startPower, maxPower = DefaultMaxPower;
    public Owner startOwner;

    private bool isLevelStarted;

    public DamageableType Type => damageableType;
    public Owner Owner => occupied.Owner;
    /// <summary>
    /// Stays false before StartLevel and after Dispose, even with power left. During a level, a
    /// building at exactly 0 power is not alive either.
    /// </summary>
    public bool IsAlive => isLevelStarted && occupied.Power.Value > 0;
    public Hex CurrentHex => HexPosition;
    public string Name => Object.Name;
    public bool CanPowerGrowth => occupied.CanPowerGrowth;
    /// <summary>
    /// Derived from power growth, not from shootingComponents, so a growing building that also has
    /// towers still counts as a Factory.
    /// </summary>
    public BuildingType BuildingType => CanPowerGrowth ? BuildingType.Factory : BuildingType.Shooting;
    public bool IsFortified => shootingComponents.Length > 0 || GetComponent<IncreasePowerBuff>() != null;
    public UnitType UnitType => unitFactory.UnitType;
    public IReadOnlyReactiveList<Unit> CreatedUnits => unitFactory.CreatedUnits;

    public IReadOnlyReactiveProperty<int> Power => occupied.Power;
    /// <summary>
    /// Explicit because the public Power already exposes the reactive number. Through IOccupied,
    /// the same name returns the occupied component itself.
    /// </summary>
    IPower IOccupied.Power => occupied;

    public bool IsReachable => true;
    public bool CanAttack => unitFactory.CanAttack;
    public Unit? UnitTemplate => GetUnitTemplate(default);
    public Unit? GetUnitTemplate(Owner owner) => unitFactory.GetPrefab(owner);
    public Transform GetTransform() => Transform;
    public Owner GetOwner() => occupied.Owner;
    public IReadOnlyReactiveProperty<int> GetPower() => Power;
    public void Attack(IAttackPathEnumerable paths) => unitFactory.Attack(paths);

    public void Attack(int power, Owner owner, IAttackPathEnumerable paths) => unitFactory.Attack(power, owner, paths);
    public Unit? GetPrefab(Owner owner) => unitFactory.GetPrefab(owner);
    public Task Load(IReadOnlyDictionary<Owner, UpgradedUnitData> units) => unitFactory.Load(units);
    public void Stop() => unitFactory.Stop();
    public void Return() => unitFactory.Return();
    public void Capture(IInvader invader) => occupied.Capture(invader);
    public void TakeDamage(IDamage damage, ISourceDamage? source) => occupied.TakeDamage(damage, source);
    public IDisposable Subscribe(IObserver<Owner> observer) => occupied.Subscribe(observer);
    public IDisposable Subscribe(IObserver<DamageData> observer) => occupied.Subscribe(observer);
    public IDisposable Subscribe(IObserver<Unit> observer) => unitFactory.Subscribe(observer);
    public IDisposable Subscribe(IObserver<KillData> observer) => unitFactory.Subscribe(observer);

    /// <summary>
    /// Places the building and stores cleaned settings before restoring the start state, because
    /// the parameterless overload reads those fields. For example, a start power of -5 and a
    /// maximum of 0 become 0 and 50. A start power above the maximum is not reduced here.
    /// </summary>
    public void Initialize(Tile tile, int startPower, int maxPower, string ownerId)
    {
        Initialize(tile);
        // Without a maximum, all power would decay to 0 and the level could not be won.
        this.maxPower = maxPower > 0 ? maxPower : DefaultMaxPower;
        (this.startPower, startOwner) = (Math.Max(startPower, 0), new Owner(ownerId));
        Initialize();
    }

    /// <summary>
    /// Restores the start owner and power. Power does not grow and towers do not shoot until <see cref="StartLevel"/>.
    /// </summary>
    public void Initialize()
    {
        occupied.Initialize(startOwner);
        occupied.Initialize(startPower);
        foreach (var component in initializeBuildingComponents) component.Initialize();
    }

    /// <summary>
    /// Call it after Initialize, which sets the owner and power that growth starts from. Shooting
    /// components are initialized only here, whereas initializeBuildingComponents are already
    /// running by then.
    /// </summary>
    public void StartLevel()
    {
        isLevelStarted = true;
        var settings = BuildingGlobalSettings.Current;
        occupied.Initialize(maxPower, settings.GrowthValue, settings.GrowthTimer);
        foreach (var shooter in shootingComponents) shooter.Initialize();
    }

    /// <summary>
    /// Covers the components of both phases, so it also works for a building whose level has not
    /// started. It can run twice, once by an explicit call and again when the object is disabled,
    /// so the components must tolerate repeated calls.
    /// </summary>
    public void Dispose()
    {
        isLevelStarted = false;
        unitFactory.Stop();
        occupied.Dispose();
        foreach (var shooter in shootingComponents) shooter.Dispose();
        foreach (var component in initializeBuildingComponents) component.Dispose();
    }

    protected override void OnDisabled() => Dispose();
}
