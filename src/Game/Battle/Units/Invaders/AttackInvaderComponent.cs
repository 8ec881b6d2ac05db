/*
 * Captures foreign buildings from a distance while the squad stays on the map. Each contact
 * reported by the collider goes through Trigger to Invade, which starts ShootAndCapture if the
 * owner and the state manager permit it. That task holds the invade state while the view shoots,
 * captures the building and then returns to the default state. Initialize must run first, because
 * it supplies the buffs, the token and the collider subscription.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.States;
using Skirmish.Battle.Units.Views.Movement;

namespace Skirmish.Battle.Units.Invaders;

/// <summary>Stops near a foreign building, shoots at it, captures it and resumes its route.</summary>
public sealed class AttackInvaderComponent : Component, IInvader
{
    private const int PowerAfterCapture = 5;

    public IUnitState invadeState = null!;
    public Collider invadeCollider = null!;
    public AttackInvaderView view = null!;

    /// <summary>An <see cref="OwnerComponent"/> or an <see cref="OccupiedComponent"/>.</summary>
    public IOwner ownerComponent = null!;

    public IUnitStateManager stateManager = null!;

    private readonly CompositeDisposable subscriptions = [];
    private CancellationToken token;
    private EffectsContainer<IBuff> buffs = null!;

    public IOwner Owner => ownerComponent;

    private bool CanInvade => !buffs.Has<StunBuff>();

    public void Initialize(AttackPath attackPath, ISquad squad, EffectsContainer<IBuff> buffs)
    {
        // Ends the previous start's collider subscription and cancels its token, so a shot still
        // in progress captures nothing.
        Dispose();
        (this.buffs, token) = (buffs, new CancellationDisposable().AddTo(subscriptions).Token);
        invadeCollider.Stayed.Subscribe(Trigger).AddTo(subscriptions);
    }

    /// <summary>
    /// Depends on the building, not on the squad's size: a power of 12 gives 12 + 5 = 17.
    /// </summary>
    public IDamage GetDamage(IOccupied occupied) => new ConcreteDamage(occupied.Power.Power.Value + PowerAfterCapture);

    public void Invade(IOccupied occupied)
    {
        if (occupied.Owner != Owner.Owner && stateManager.CanTransitionTo(invadeState)) ShootAndCapture(occupied, token).Forget();
    }

    /// <summary>
    /// Observers receive nothing from this invader, neither a start nor a completion.
    /// </summary>
    public IDisposable Subscribe(IObserver<StartInvadeData> observer) => Disposable.Empty;
    public IDisposable Subscribe(IObserver<CompleteInvadeData> observer) => Disposable.Empty;

    /// <summary>
    /// Clear leaves the container usable for the next Initialize; a disposed one would dispose each
    /// later addition at once.
    /// </summary>
    public void Dispose() => subscriptions.Clear();

    private void Trigger(Collider other)
    {
        if (CanInvade && invadeCollider.Bounds.Contains(other.Transform.Position)
            && other.GetComponent<IOccupied>() is { } occupied)
            Invade(occupied);
    }

    private async Task ShootAndCapture(IOccupied occupied, CancellationToken cancellation)
    {
        stateManager.TransitionTo(invadeState);
        await view.Shoot(occupied.Transform, cancellation);
        if (cancellation.IsCancellationRequested) return;

        // An ally may have captured the building during the shot, and a reinforcement would double its power.
        if (occupied.Owner != Owner.Owner) occupied.Capture(this);
        // A stun that lands during the shot keeps the unit in the invade state until it wears off.
        if (!CanInvade) await Frames.Until(() => CanInvade, cancellation);
        // Another state may have taken over during the waits, and it must not be replaced.
        if (stateManager.Current == invadeState) stateManager.TransitionDefault();
    }
}
