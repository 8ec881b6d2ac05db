using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Damage;

/// <summary>The attacker that deals the damage.</summary>
public interface ISourceDamage
{
    Owner Owner { get; }
}
