/*
 * Holds what the fighters share: the squad, the cooldown without buffs, the stun check and a gate
 * that ties buffs and contacts to a spawn. Initialize opens that gate and Dispose closes it, while
 * the subscriptions themselves stay in place. Subclasses pass their triggers to WatchContacts,
 * filter targets with CanEngage and translate buffs in ActivateBuff and DeactivateBuff. Attack
 * first damages the target and then publishes the damage.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.AttackRules;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Fighters;

public abstract class BaseFighterComponent : Component, IInitializeFighter
{
    public OwnerComponent ownerComponent = null!;
    public IAttackRule attackRule = null!;

    protected ISquad squad = null!;
    protected bool isFight;

    /// <summary>The time between two shots without buffs, in seconds.</summary>
    protected float baseAttackCooldown;

    private readonly Subject<IDamage> dealDamage = new();
    private readonly SerialDisposable buffSubscription = new();
    private EffectsContainer<IBuff> buffs = null!;
    private bool isInitialized;

    public Owner Owner => ownerComponent.Owner;

    /// <summary>
    /// Asks the container instead of keeping a flag, so that a second stun still counts when the
    /// first one ends.
    /// </summary>
    protected bool IsStunned => buffs.Has<StunBuff>();

    public virtual void Initialize(FighterData data, ISquad squad, EffectsContainer<IBuff> buffs)
    {
        this.squad = squad;
        baseAttackCooldown = data.AttackSpeed;
        isFight = false;
        isInitialized = true;
        // The watch outlives Dispose, so a respawn with the same container needs no new one. A
        // different container gets its own watch, and the SerialDisposable then ends the old one.
        if (buffs == this.buffs) return;
        this.buffs = buffs;
        buffSubscription.Disposable = buffs.Watch(
            buff =>
            {
                if (isInitialized) ActivateBuff(buff);
            },
            buff =>
            {
                if (isInitialized) DeactivateBuff(buff);
            });
    }

    public virtual void Attack(IDamageable target, IDamage damage)
    {
        target.TakeDamage(damage, this);
        dealDamage.OnNext(damage);
    }

    /// <summary>
    /// Only lowers the flag; the subclass notices it in its next OnUpdate and cleans up the fight
    /// there.
    /// </summary>
    public void StopFight() => isFight = false;

    public IDisposable Subscribe(IObserver<IDamage> observer) => dealDamage.Subscribe(observer);

    public virtual void Dispose() => isInitialized = isFight = false;

    protected abstract void ActivateBuff(IBuff buff);
    protected abstract void DeactivateBuff(IBuff buff);

    /// <summary>The seconds that a slowing effect adds to a cooldown. Several effects add up linearly.</summary>
    protected static float CooldownPenalty(float baseCooldown, float attackSpeedCoefficient) =>
        baseCooldown * (1 - attackSpeedCoefficient);

    protected bool CanEngage(IDamageable target) => target.IsVulnerable() && attackRule.CanAttack(target);

    /// <summary>Call it once. Contacts are ignored while the unit is not spawned.</summary>
    protected void WatchContacts(Collider trigger, Action<Collider> onContact)
    {
        trigger.Entered.Subscribe(OnContact).UntilDestroyed(this);
        trigger.Stayed.Subscribe(OnContact).UntilDestroyed(this);

        void OnContact(Collider other)
        {
            if (isInitialized) onContact(other);
        }
    }
}
