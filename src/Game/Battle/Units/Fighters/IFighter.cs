using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Units.Fighters;

/// <summary>Hits targets on behalf of an owner. Emits the damage that it deals.</summary>
public interface IFighter : IObservable<IDamage>, ISourceDamage, IDisposable
{
    void Attack(IDamageable target, IDamage damage);
}

public interface IInitializeFighter : IFighter
{
    void Initialize(FighterData data, ISquad squad, EffectsContainer<IBuff> buffs);
}
