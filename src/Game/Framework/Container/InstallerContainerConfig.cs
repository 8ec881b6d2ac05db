namespace Skirmish.Framework.Container;

/// <summary>Groups of installers that run in the given order.</summary>
public sealed class InstallerContainerConfig(params InstallersGroupConfig[] installersGroups)
{
    public void InstallBindings(IAppContainer container)
    {
        foreach (var group in installersGroups)
            foreach (var installer in group.Installers) installer.InstallBindings(container);
    }
}

public sealed record InstallersGroupConfig(params IAppInstaller[] Installers);
