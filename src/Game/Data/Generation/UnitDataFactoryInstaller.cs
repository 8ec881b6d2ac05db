/*
 * Registers both squad factories under their interfaces, so consumers can depend on those instead
 * of the classes.
 */
using Skirmish.Framework.Container;

namespace Skirmish.Data.Generation;

public static class UnitDataFactoryInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<UserUnitDataFactory>().As<IUserUnitDataFactory>();
        container.Register<UnitDataFactory>().As<IUnitDataFactory>();
    }
}
