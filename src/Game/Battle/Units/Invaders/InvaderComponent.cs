/*
 * Watches for contact with the current end of the route and acts once the squad is close enough. A
 * building leads to Invade, which captures it, ends the fight and hides the view, with one event
 * at the start and one after the animation. A bonus leads to Collect, which makes the source
 * building the new target, so the next arrival there also delivers the bonus. The private path
 * copy is the shared state: once it is empty, Trigger ignores every contact.
 */
using System.Reactive.Subjects;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Views.Movement;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Invaders;

/// <summary>
/// Hands the squad's power to its target building on arrival. If the target is a bonus, the squad collects it and delivers it to
/// its source building.
/// </summary>
public sealed class InvaderComponent : Component, IInvader
{
    private const float InvadeDistance = 1;

    public Collider invadeTrigger = null!;
    public InvaderView invaderView = null!;
    public OwnerComponent ownerComponent = null!;
    public FighterComponent fighterComponent = null!;
    public Unit unit = null!;

    private readonly Subject<StartInvadeData> startInvade = new();
    private readonly Subject<CompleteInvadeData> completeInvade = new();
    private ICollectable? currentCollectable;
    private ISquad squad = null!;
    private bool isDisposed;

    /// <summary>A copy, whose ends change when a bonus is collected. It is empty after the arrival.</summary>
    private AttackPath currentAttackPath;

    public IOwner Owner => ownerComponent;

    public void Initialize(AttackPath attackPath, ISquad squad, EffectsContainer<IBuff> buffs)
    {
        currentAttackPath = attackPath;
        this.squad = squad;
        currentCollectable = null;
        isDisposed = false;
    }

    public IDamage GetDamage(IOccupied occupied) => new PowerDamage(squad.Amount.Value);

    public void Invade(IOccupied occupied)
    {
        occupied.Capture(this);
        // With To now null, later Stayed events cannot hand over the same squad's power again.
        currentAttackPath = default;
        fighterComponent.Dispose();
        startInvade.OnNext(new StartInvadeData(occupied));
        // Null unless a bonus was picked up on the way; it is cleared next, so it is delivered
        // only once.
        currentCollectable?.OnOwnerDestinationReach(occupied);
        currentCollectable = null;
        invaderView.Hide(Complete);
    }

    public IDisposable Subscribe(IObserver<StartInvadeData> observer) => startInvade.Subscribe(observer);
    public IDisposable Subscribe(IObserver<CompleteInvadeData> observer) => completeInvade.Subscribe(observer);

    public void Dispose()
    {
        currentAttackPath = default;
        isDisposed = true;
        fighterComponent.Dispose();
    }

    protected override void OnCreated()
    {
        invadeTrigger.Entered.Subscribe(Trigger).UntilDestroyed(this);
        // Entered alone is not enough, because first contact can happen beyond InvadeDistance;
        // Stayed repeats the check as the squad moves closer.
        invadeTrigger.Stayed.Subscribe(Trigger).UntilDestroyed(this);
    }

    private void Trigger(Collider other)
    {
        if (currentAttackPath.To is not { } target || target.GetTransform() != other.Transform) return;
        // Height is ignored: an offset of (0.6, 3, 0.6) counts as about 0.85 and is near enough.
        if ((other.Transform.Position - Transform.Position).SetY(0).Length() >= InvadeDistance) return;
        if (target is IOccupied occupied) Invade(occupied);
        else if (target is ICollectable collectable && other.Bounds.Contains(invadeTrigger.Transform.Position))
            Collect(collectable);
    }

    private void Collect(ICollectable collectable)
    {
        // A route from A to the bonus now has A as its target and no source. This comes before the
        // CanCollect check, so a squad that gets nothing also heads for A.
        currentAttackPath = currentAttackPath with { To = currentAttackPath.From, From = null };
        if (!collectable.CanCollect) return;
        currentCollectable = collectable;
        collectable.OnCollect(unit);
    }

    // The battle can end during the animation, which disposes this invader.
    private void Complete()
    {
        if (!isDisposed) completeInvade.OnNext(default);
    }
}
