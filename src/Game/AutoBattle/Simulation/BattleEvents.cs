using System.Reactive.Subjects;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

public enum BattleEventType
{
    /// <summary>The target lost <see cref="BattleEvent.Value"/> health.</summary>
    Hit,

    /// <summary>The target gained <see cref="BattleEvent.Value"/> health.</summary>
    Heal,

    Dodge,
    Block,

    /// <summary>The target is dead. Its last pose can still be read.</summary>
    Death,

    /// <summary>
    /// The source fired <see cref="BattleEvent.Projectile"/>, which carries <see cref="BattleEvent.Ability"/> if set.
    /// </summary>
    ProjectileFired,

    /// <summary>The source used <see cref="BattleEvent.AbilityWrapper"/>.</summary>
    AbilityUsed,

    /// <summary>Show <see cref="BattleEvent.ViewEffect"/> of <see cref="BattleEvent.Ability"/> at the target.</summary>
    AbilityView,

    /// <summary>The target's <see cref="BattleEvent.Status"/> began.</summary>
    StatusBegan,

    StatusEnded,
}

/// <summary>Something to show or to play. The rules never read events.</summary>
/// <param name="Source">Null if the source has died.</param>
public readonly record struct BattleEvent(BattleEventType Type, UnitWrapper? Source, UnitWrapper Target)
{
    public float Value { get; init; }

    /// <summary>Whether an ability caused the hit or the healing.</summary>
    public bool IsAbility { get; init; }

    public PackedEntity Projectile { get; init; }
    public AbilityWrapper? AbilityWrapper { get; init; }
    public InternalAbility? Ability { get; init; }
    public ViewEffect? ViewEffect { get; init; }
    public UnitStatus Status { get; init; }
}

internal sealed class BattleEvents : IObservable<BattleEvent>
{
    private readonly Subject<BattleEvent> published = new();

    public void Publish(BattleEvent battleEvent) => published.OnNext(battleEvent);

    public IDisposable Subscribe(IObserver<BattleEvent> observer) => published.Subscribe(observer);
}
