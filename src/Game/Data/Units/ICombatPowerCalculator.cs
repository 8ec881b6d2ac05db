/*
 * Defines the combat power of a single unit and sums it over collections; the sum adds whole
 * numbers per unit, and an empty collection gives 0.
 */
using Skirmish.Data.Users;

namespace Skirmish.Data.Units;

public interface ICombatPowerCalculator
{
    int Calculate(UpgradedUnitData unit);
    int Calculate(string id, int level);
}

public static class CombatPowerCalculatorExtensions
{
    public static int Calculate(this ICombatPowerCalculator calculator, IEnumerable<UserUnit> units) =>
        units.Sum(unit => calculator.Calculate(unit.Id, unit.Level));

    public static int Calculate(this ICombatPowerCalculator calculator, IEnumerable<UpgradedUnitData> units) =>
        units.Sum(calculator.Calculate);
}
