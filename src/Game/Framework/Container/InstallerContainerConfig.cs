namespace Skirmish.Framework.Container;

/// The installers of the game, in groups, in their order.
public sealed class InstallerContainerConfig(params InstallersGroupConfig[] installersGroups)
{
    public void InstallBindings(IAppContainer container)
    {
        foreach (var group in installersGroups)
            foreach (var installer in group.Installers) installer.InstallBindings(container);
    }
}

public sealed record InstallersGroupConfig(params IAppInstaller[] Installers);
