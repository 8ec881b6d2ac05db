using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Power;

/// Who deals a blow.
public interface ISourceDamage
{
    Owner Owner { get; }
}
