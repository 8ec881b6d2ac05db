using Skirmish.Data.Battles;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Units.Fighters;

/// <summary>An action that runs once when a unit dies, while the unit is still in place.</summary>
public interface IDeathRattle
{
    void Initialize(LastStrike? record);
    void Death(KillData data);
}
