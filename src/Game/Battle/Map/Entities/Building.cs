using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Power;
using Skirmish.Data;

namespace Skirmish.Battle.Map.Entities;

/// <summary>A capturable building that gains power and sends squads. A facade over its other components.</summary>
public sealed class Building : Obstacle, IReachableObstacle, IOccupied, IPower, IDamageable, IDisposable
{
    public OccupiedComponent occupied = null!;
    public UnitsFactory unitFactory = null!;
    public DamageableType damageableType;

    private int maxPower;
    private bool isLevelStarted;

    public DamageableType Type => damageableType;
    public Owner Owner => occupied.Owner;
    public bool IsAlive => isLevelStarted && occupied.Power.Value > 0;
    public Hex CurrentHex => HexPosition;
    public bool CanPowerGrowth => occupied.CanPowerGrowth;
    public UnitType UnitType => unitFactory.UnitType;
    public IReadOnlyList<Unit> CreatedUnits => unitFactory.CreatedUnits;

    public IReadOnlyReactiveProperty<int> Power => occupied.Power;
    IPower IOccupied.Power => occupied;

    public bool IsReachable => true;
    public bool CanAttack => unitFactory.CanAttack;
    public Unit? GetUnitTemplate(Owner owner) => unitFactory.GetPrefab(owner);
    public Transform GetTransform() => Transform;
    public Owner GetOwner() => occupied.Owner;
    public IReadOnlyReactiveProperty<int> GetPower() => Power;
    public void Attack(IAttackPathEnumerable paths) => unitFactory.Attack(paths);

    public void Capture(IInvader invader) => occupied.Capture(invader);
    public void TakeDamage(IDamage damage, ISourceDamage? source) => occupied.TakeDamage(damage, source);
    public IDisposable Subscribe(IObserver<Owner> observer) => occupied.Subscribe(observer);
    public IDisposable Subscribe(IObserver<DamageData> observer) => occupied.Subscribe(observer);

    /// <summary>Power does not grow until <see cref="StartLevel"/>.</summary>
    public void Initialize(Tile tile, int startPower, int maxPower, string ownerId)
    {
        Initialize(tile);
        this.maxPower = maxPower;
        occupied.Initialize(new Owner(ownerId));
        occupied.Initialize(startPower);
    }

    public void StartLevel()
    {
        isLevelStarted = true;
        var settings = BuildingGlobalSettings.Current;
        occupied.Initialize(maxPower, settings.GrowthValue, settings.GrowthTimer);
    }

    public void Dispose()
    {
        isLevelStarted = false;
        occupied.Dispose();
    }

    protected override void OnDisabled() => Dispose();
}
