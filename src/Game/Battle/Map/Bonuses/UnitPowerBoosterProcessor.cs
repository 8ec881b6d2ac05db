using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Units;

namespace Skirmish.Battle.Map.Bonuses;

public sealed class UnitPowerBoosterProcessor : ICollectableBonusProcessor<UnitPowerCollectableBonus>
{
    public void TryCollect(UnitPowerCollectableBonus bonus, Unit unit)
    {
        var (power, value) = (unit.Power.Value, bonus.Settings.PowerBonusValue);
        var raised = bonus.Settings.Operation switch
        {
            Operations.Plus => power + value,
            Operations.Multiplication => power * value,
            _ => throw new InvalidOperationException($"No such operation for {bonus.GetType()}"),
        };
        // A squad that is raised to 0 would never report its death, and the level could not end.
        unit.Raise(Math.Max(raised, 1) - power);
    }
}
