using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Power;

/// Arrives at buildings, to take them or to stay.
public interface IInvader
{
    IOwner Owner { get; }
    IDamage GetDamage(IOccupied occupied);
}
