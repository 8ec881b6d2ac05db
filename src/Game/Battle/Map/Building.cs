/*
 * Presents a building's owner, power and squad factory, which are separate components of one
 * object, as a single obstacle. Created looks them up once and the other members forward to them,
 * so those members must not be used before it has run.
 */
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Power;
using Skirmish.Data;

namespace Skirmish.Battle.Map;

/// A place that grows power, sends squads and can be taken. Its other components do the work; this is their face.
public sealed class Building : Obstacle, IReachableObstacle
{
    private IOccupied occupied = null!;
    private IPower power = null!;
    private IUnitFactory unitFactory = null!;

    public bool IsReachable => true;
    public bool CanAttack => unitFactory.CanAttack;
    public bool CanPowerGrowth => occupied.CanPowerGrowth;
    public UnitType UnitType => unitFactory.UnitType;
    public IReadOnlyList<Unit> CreatedUnits => unitFactory.CreatedUnits;

    public Unit? GetUnitTemplate(Owner owner) => unitFactory.GetUnitTemplate(owner);
    public Transform GetTransform() => Transform;
    public Owner GetOwner() => occupied.Owner;
    public IReadOnlyReactiveProperty<int> GetPower() => power.Power;
    public void Attack(IAttackPathEnumerable paths) => unitFactory.Attack(paths);
    public IDisposable Subscribe(IObserver<Owner> observer) => occupied.Subscribe(observer);

    protected override void Created()
    {
        occupied = Sibling<IOccupied>();
        power = Sibling<IPower>();
        unitFactory = Sibling<IUnitFactory>();
    }

    /// <summary>
    /// Leaves out this component, which would otherwise forward to itself if it matched T. The
    /// first other match is taken, and a missing part throws at creation, not at first use.
    /// </summary>
    private T Sibling<T>() where T : class =>
        Object.GetAll<T>().FirstOrDefault(part => part != this)
        ?? throw new InvalidOperationException($"The building {Object.Name} has no {typeof(T).Name}.");
}
