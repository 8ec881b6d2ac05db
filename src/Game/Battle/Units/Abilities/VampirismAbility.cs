using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Power;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Units.Abilities;

/// <summary>Heals the squad by a share of the damage that it deals to units. Emits the target at each healing.</summary>
public sealed class VampirismAbility(Vampirism vampirism, FighterComponent fighterComponent, ISquad squad)
    : PermanentEffect, IAbility, IObservable<IDamageable>, IDisposable
{
    private readonly Subject<IDamageable> vampire = new();
    private readonly CompositeDisposable subscriptions = [];
    private IDamageable? currentAttackTarget;

    public override void Activate()
    {
        subscriptions.Clear();
        fighterComponent.Subscribe<IDamageable>(OnFightStart).AddTo(subscriptions);
        fighterComponent.Subscribe<IDamage>(Vampire).AddTo(subscriptions);
    }

    public IDisposable Subscribe(IObserver<IDamageable> observer) => vampire.Subscribe(observer);

    public void Dispose() => subscriptions.Dispose();

    private void OnFightStart(IDamageable target) =>
        currentAttackTarget = target.Type is DamageableType.Unit or DamageableType.Boss ? target : null;

    private void Vampire(IDamage damage)
    {
        if (currentAttackTarget == null || !Host.Current.Random.Chance(vampirism.VampirismChance)) return;
        // Without the damage beyond the target's size. Otherwise, a large squad would grow by a third with every small one it meets.
        var dealt = damage.Value + (currentAttackTarget is IPower target ? Math.Min(target.Power.Value, 0) : 0);
        squad.Heal(Math.Max((int)(dealt * vampirism.VampirismMultiplier), 1));
        vampire.OnNext(currentAttackTarget);
    }
}
