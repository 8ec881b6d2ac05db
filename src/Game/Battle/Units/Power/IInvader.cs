/*
 * Describes how a squad enters a building: the building's Capture takes the invader, reads its
 * damage and owner, and so tells reinforcement from attack.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;

namespace Skirmish.Battle.Units.Power;

public readonly record struct StartInvadeData(IOccupied Occupied);

public readonly record struct CompleteInvadeData;

/// <summary>The part of a unit that captures or reinforces buildings.</summary>
public interface IInvader : IObservable<StartInvadeData>, IObservable<CompleteInvadeData>, ISourceDamage, IDisposable
{
    new IOwner Owner { get; }

    /// <summary>
    /// Read through ISourceDamage, the owner is the default value; Capture uses the IOwner above.
    /// </summary>
    Owner ISourceDamage.Owner => default;

    void Initialize(AttackPath attackPath, ISquad squad, EffectsContainer<IBuff> buffs);
    void Invade(IOccupied occupied);
    IDamage GetDamage(IOccupied occupied);
}
