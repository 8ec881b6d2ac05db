using Skirmish.Framework.Container;

namespace Skirmish.Economy.CommandCenter;

/// <summary>Registers nothing, because the game offers no command center upgrades.</summary>
public static class CommandCenterInstaller
{
    public static void Install(IAppContainer container)
    {
    }
}
