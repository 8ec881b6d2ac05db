using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Damage;

/// Who deals a blow.
public interface ISourceDamage
{
    Owner Owner { get; }
}
