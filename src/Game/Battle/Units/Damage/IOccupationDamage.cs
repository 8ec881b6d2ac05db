using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Damage;

/// <summary>Transfers the damaged building to <see cref="Owner"/>.</summary>
public interface IOccupationDamage : IDamage
{
    Owner Owner { get; }
}
