using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Damage;

/// Hands a building to somebody.
public interface IOccupationDamage : IDamage
{
    Owner Owner { get; }
}
