/*
 * Moves a drone between three states: at or returning to its base, escorting a squad, and guarding
 * a building. Each state is set through Follow, ObserveOwner and SetShootingEnabled together, and
 * the fixed update then chases whatever transform Follow stored. OnCreated has to run first,
 * because it records the base that the return and IsOnBase depend on. The death of an escorted
 * squad sends the drone home and is passed on to subscribers.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Map.Views.Bonuses;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Movement;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Shooting;
using Skirmish.Data.Battles;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;

namespace Skirmish.Battle.Map.Bonuses;

/// <summary>Escorts the squad that collected it, then guards that squad's building. Emits the death of its squad.</summary>
public sealed class DefenderDrone : Component, IObservable<KillData>, IDisposable
{
    private const float EscortDistance = 1, MinSpeed = 2, TurnRate = 4;

    public DefenderDroneView defenderDroneView = null!;
    public GunComponent gunComponent = null!;
    public OwnerComponent ownerComponent = null!;
    public Body body = null!;
    public AudioKey activationAudio;

    private readonly Subject<KillData> onUnitKill = new();
    /// <summary>
    /// Assigning to a SerialDisposable disposes what it held, so at most one owner and one squad
    /// are observed at a time, and null just ends the observation.
    /// </summary>
    private readonly SerialDisposable ownerDisposable = new(), unitDisposable = new();
    private Transform initialParent = null!, observableTransform = null!;
    private Quaternion initialRotation;
    private IMutableMovement? escorted;
    private float currentFollowingDistance;

    /// <summary>
    /// Tells what the drone follows, not where it is: this is already true while it is still flying
    /// home.
    /// </summary>
    public bool IsOnBase => observableTransform == initialParent;

    public void Escort(Unit unit, float range)
    {
        ObserveUnit(unit);
        Follow(unit.Transform, EscortDistance, unit.movement);
        ObserveOwner(unit.GetComponent<IInitializedOwner>(), unit.Owner);
        SetShootingEnabled(true, range);
    }

    /// <summary>From now on the drone serves whoever owns the building.</summary>
    public void Guard(IOccupied building, float range)
    {
        // Ended on arrival, so that a later death of the squad cannot call the drone away from the
        // building.
        unitDisposable.Disposable = null;
        defenderDroneView.OnUnitDestinationReach();
        Follow(building.Transform, 0);
        ObserveOwner(building, building.Owner);
        Object.SetParent(null);
        SetShootingEnabled(true, range);
    }

    /// <summary>Puts the drone back on its base, for a new battle on the same map.</summary>
    public void Reset()
    {
        // This only makes the base the target, and the drone would still have to fly there; the
        // teleport below puts it there at once.
        ReturnToBase();
        Object.SetParent(initialParent.Object);
        body.Teleport(initialParent.Position, initialRotation);
        defenderDroneView.OnReset();
    }

    public IDisposable Subscribe(IObserver<KillData> observer) => onUnitKill.Subscribe(observer);

    /// <summary>
    /// Can run more than once, from the bonus and from OnDestroyed. It empties the serial
    /// disposables but does not dispose them, since a disposed one would at once end every
    /// subscription assigned to it later, and the drone may be used again after Reset.
    /// </summary>
    public void Dispose()
    {
        (ownerDisposable.Disposable, unitDisposable.Disposable) = (null, null);
        gunComponent.Dispose();
    }

    protected override void OnCreated()
    {
        (initialParent, initialRotation) = (Transform.Parent!, Transform.Rotation);
        gunComponent.Subscribe<TargetFoundData>(_ => defenderDroneView.OnTargetFound()).UntilDestroyed(this);
        gunComponent.Subscribe<AllTargetsLostData>(_ => defenderDroneView.OnTargetLost()).UntilDestroyed(this);
        ReturnToBase();
    }

    protected override void OnFixedUpdate()
    {
        var offset = observableTransform.Position - Transform.Position;
        // The squad can get faster, and can start while the drone is still on its way back to the base.
        var speed = Math.Max(escorted?.Speed ?? 0, MinSpeed);
        var distance = offset.Length();
        var step = speed * Clock.FixedDelta;
        // Within two steps of the target the drone moves right onto it and turns back to its
        // initial rotation, whatever the following distance. At speed 2 and a FixedDelta of 0.02 a
        // step is 0.04, so this starts below 0.08.
        var isArriving = distance < 2 * step;
        var rotation = isArriving ? initialRotation : Rotations.LookAlong(offset with { Y = 0 });
        if (distance > 0 || Transform.Rotation != rotation)
            body.RotateTo(Quaternion.Slerp(Transform.Rotation, rotation, TurnRate * Clock.FixedDelta));
        // Otherwise the drone stands still inside the following distance, and its last step is cut
        // to end at that distance: 1.03 away, with a distance of 1 and a step of 0.04, it moves
        // 0.03.
        if (isArriving) body.MoveTo(observableTransform.Position);
        else if (distance > currentFollowingDistance)
            body.MoveTo(Transform.Position + offset / distance * Math.Min(step, distance - currentFollowingDistance));
    }

    protected override void OnDestroyed() => Dispose();

    private void ObserveUnit(Unit unit)
    {
        unitDisposable.Disposable = unit.Subscribe<KillData>(OnUnitDestroyed);
        HapticFeedback.Play(HapticPreset.MediumImpact);
        activationAudio.Play();
        defenderDroneView.OnUnitFollow();
    }

    private void OnUnitDestroyed(KillData kill)
    {
        // Comes before the notification, so that subscribers already find IsOnBase true.
        ReturnToBase();
        defenderDroneView.OnUnitKilled();
        onUnitKill.OnNext(kill);
    }

    private void ReturnToBase()
    {
        unitDisposable.Disposable = null;
        Follow(initialParent, 0);
        ObserveOwner(null, new Owner(PlayersSettings.Current.NeutralId));
        SetShootingEnabled(false, 0);
    }

    private void Follow(Transform target, float distance, IMutableMovement? movement = null) =>
        (observableTransform, currentFollowingDistance, escorted) = (target, distance, movement);

    /// <summary>
    /// Sets the current owner explicitly, so the result does not depend on the source replaying it
    /// to new subscribers. With null for changes, the given owner stays until the next call.
    /// </summary>
    private void ObserveOwner(IObservable<Owner>? changes, Owner current)
    {
        ownerDisposable.Disposable = changes?.Subscribe(ownerComponent.Initialize);
        ownerComponent.Initialize(current);
    }

    /// <summary>
    /// The same gun is switched on again by the next escort or guard, so its Dispose has to leave
    /// it fit for another Initialize.
    /// </summary>
    private void SetShootingEnabled(bool canShoot, float range)
    {
        gunComponent.IsAttackingEnabled = canShoot;
        gunComponent.Initialize(range);
        if (canShoot) gunComponent.Initialize();
        else gunComponent.Dispose();
    }
}
