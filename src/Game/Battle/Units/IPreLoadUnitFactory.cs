using Skirmish.Battle.Map;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Units;

public interface IPreLoadUnitFactory : IUnitFactory
{
    /// <summary>Loads the template of each owner's unit. Call it before every battle.</summary>
    Task Load(IReadOnlyDictionary<Owner, UpgradedUnitData> units);
}
