/*
 * Deals area damage at the moment of death. Initialize stores the strike's record, and Death reads
 * it: with a null record nothing happens. Otherwise Death plays the particle, if there is one,
 * slightly above the unit's position and sends a separate ConcreteDamage through Attack to each
 * chosen target.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.AttackRules;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Views;
using Skirmish.Data.Battles;
using Skirmish.Data.Units;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Fighters;

/// <summary>The last strike: the unit explodes when it dies and damages the units around it.</summary>
public sealed class BoomDeathRattle : Component, IDeathRattle, IFighter
{
    private const int MaxTargets = 20;

    public OwnerComponent owner = null!;
    public Particles? particle;
    public IAttackRule attackRule = null!;

    private LastStrike? lastStrike;

    public Owner Owner => owner.Owner;

    public void Initialize(LastStrike? record) => lastStrike = record;

    public void Death(KillData data)
    {
        if (lastStrike is not { } strike) return;
        if (particle != null) EffectPool.Play(particle, Transform.Position.OffsetY(0.1f));
        // The rule filters before Take, so units that cannot be attacked do not use up the 20
        // places.
        foreach (var target in UnitQueries.InSphere(Transform.Position, strike.Radius).Where(attackRule.CanAttack)
            .Take(MaxTargets))
            Attack(target, new ConcreteDamage(strike.Damage));
    }

    public void Attack(IDamageable target, IDamage damage) => target.TakeDamage(damage, this);

    /// <summary>Never emits.</summary>
    public IDisposable Subscribe(IObserver<IDamage> observer) => Disposable.Empty;

    public void Dispose() => owner.Dispose();
}
