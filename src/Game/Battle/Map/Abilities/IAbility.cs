using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Data.Commanders;

namespace Skirmish.Battle.Map.Abilities;

/// <summary>An ability of the player's commander.</summary>
public interface IAbility : ISourceDamage
{
    AbilityData Data { get; }
    bool CanUse();
    Task Use();
}

/// <param name="LevelToken">Cancelled when the battle ends.</param>
public readonly record struct AbilityLevelData(UnitsObserver UnitsObserver, CancellationToken LevelToken);
