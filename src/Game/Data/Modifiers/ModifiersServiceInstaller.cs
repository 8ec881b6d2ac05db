/*
 * Registers the builder service in the container under its interface, for injection.
 */
using Skirmish.Framework.Container;

namespace Skirmish.Data.Modifiers;

public static class ModifiersServiceInstaller
{
    public static void Install(IAppContainer container) =>
        container.Register<ModifiersBuilderService>().As<IModifiersBuilderService>();
}
