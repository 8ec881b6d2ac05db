using System.Reactive.Subjects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

public enum BattleEventType
{
    /// <summary>The target lost <see cref="BattleEvent.Value"/> health.</summary>
    Hit,

    /// <summary>The target gained <see cref="BattleEvent.Value"/> health.</summary>
    Heal,

    /// <summary>The target is dead. Its last pose can still be read.</summary>
    Death,

    /// <summary>The source fired <see cref="BattleEvent.Projectile"/>.</summary>
    ProjectileFired,

    /// <summary>The source used an ability.</summary>
    AbilityUsed,
}

/// <summary>An event of a unit, for damage numbers and statistics. The simulation never reads events.</summary>
/// <param name="Source">Null if the source has died.</param>
public readonly record struct BattleEvent(BattleEventType Type, UnitWrapper? Source, UnitWrapper Target)
{
    public float Value { get; init; }

    /// <summary>Whether an ability caused it, not an attack.</summary>
    public bool IsAbility { get; init; }

    public PackedEntity Projectile { get; init; }
}

internal sealed class BattleEvents : IObservable<BattleEvent>
{
    private readonly Subject<BattleEvent> published = new();

    public void Publish(BattleEvent battleEvent) => published.OnNext(battleEvent);

    public IDisposable Subscribe(IObserver<BattleEvent> observer) => published.Subscribe(observer);
}
