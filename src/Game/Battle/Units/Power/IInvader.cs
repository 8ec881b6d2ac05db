using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Power;

/// <summary>A squad that captures or reinforces the building it arrives at.</summary>
public interface IInvader
{
    IOwner Owner { get; }
    IDamage GetDamage(IOccupied occupied);
}
