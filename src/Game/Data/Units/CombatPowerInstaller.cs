/*
 * Registers CombatPowerCalculator in the container as the implementation of
 * ICombatPowerCalculator.
 */
using Skirmish.Framework.Container;

namespace Skirmish.Data.Units;

public static class CombatPowerInstaller
{
    public static void Install(IAppContainer container) =>
        container.Register<CombatPowerCalculator>().As<ICombatPowerCalculator>();
}
